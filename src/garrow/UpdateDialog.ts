// Tells whether the simulation is up to date, and offers the newer version if there is one. Its views lie on top of one
// another, so it keeps its size while the state changes.
import followUpdateState from '#garrow/followUpdateState';
import garrow from '#garrow/garrow';
import UpdateCheck from '#garrow/UpdateCheck';
import UpdateNodes from '#garrow/UpdateNodes';
import Dialog from '#trell/Dialog';
import Node from '#vellar/nodes/Node';

const VIEW_OPTIONS = { big: true, centerX: 0, centerY: 0 };

class UpdateDialog extends Dialog {
  constructor(focusOnCloseNode: Node | null) {
    const views = {
      checking: UpdateNodes.createCheckingNode(VIEW_OPTIONS),
      'up-to-date': UpdateNodes.createUpToDateNode(VIEW_OPTIONS),
      'out-of-date': new Node({ tagName: 'div' }),
      offline: UpdateNodes.createOfflineNode(VIEW_OPTIONS),
    };
    super(new Node({ children: Object.values(views), tagName: 'div' }), { focusOnCloseNode });

    const showVersions = () => {
      const ours = UpdateCheck.ourVersion.toString();
      const latest = UpdateCheck.latestVersion?.toString() ?? 'x.x.xx';
      views['out-of-date'].children = [UpdateNodes.createOutOfDateDialogNode(this, ours, latest, VIEW_OPTIONS)];
      this.updateLayout();
    };
    showVersions();
    followUpdateState(this, views, showVersions);
  }
}

garrow.register('UpdateDialog', UpdateDialog);
export default UpdateDialog;
