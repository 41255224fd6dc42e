// Ties a dialog to the update check for as long as it shows. A hidden dialog listens to nothing.
import UpdateCheck, { type UpdateState } from '#garrow/UpdateCheck';
import type { CheckingNode } from '#garrow/UpdateNodes';
import Cleanup from '#pulvo/Cleanup';
import timer from '#qorv-core/timer';
import type BaseDialog from '#trell/BaseDialog';
import type Node from '#vellar/nodes/Node';

/** A dialog's node for each state. "unchecked" shows nothing. */
export type UpdateViews = Record<Exclude<UpdateState, 'unchecked'>, Node> & { checking: CheckingNode };

/** Showing the dialog tries a failed check again. `onOutOfDate` is called just before that state's view shows. */
export default function followUpdateState(dialog: BaseDialog, views: UpdateViews, onOutOfDate?: () => void): void {
  if (!UpdateCheck.areUpdatesChecked) {
    return;
  }
  const showState = (state: UpdateState) => {
    if (state === 'out-of-date') {
      onOutOfDate?.();
    }
    for (const [viewState, view] of Object.entries(views)) {
      view.visible = viewState === state;
    }
  };

  const whileShowing = new Cleanup();
  dialog.isShowingProperty.lazyLink((isShowing) => {
    if (isShowing) {
      UpdateCheck.resetTimeout();
      UpdateCheck.check();
      whileShowing.listen(timer, views.checking.stepListener);
      whileShowing.link(UpdateCheck.stateProperty, showState);
    } else {
      whileShowing.dispose();
    }
  });
}
