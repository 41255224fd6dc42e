// How dialogs and menu items reach the simulation frame, which is a higher library. The `Sim` puts itself here.
import type Bounds2 from '#mox/Bounds2';
import type Emitter from '#pulvo/Emitter';
import type { ReadOnlyProperty } from '#pulvo/ReadOnlyProperty';
import trell from '#trell/trell';
import type Display from '#vellar/display/Display';
import type Node from '#vellar/nodes/Node';

/** A click on the barrier hides the topmost modal one. */
export type Popup = Node & {
  hide(): void;
  /** Hides it for a key, and puts the focus where it belongs then. */
  closeByKey?(): void;
};

export interface PopupHost {
  readonly display: Display;
  /** Null until the first layout, like `screenBoundsProperty`. */
  readonly boundsProperty: ReadOnlyProperty<Bounds2 | null>;
  readonly screenBoundsProperty: ReadOnlyProperty<Bounds2 | null>;
  readonly scaleProperty: ReadOnlyProperty<number>;
  /** Emits after the three above are set. */
  readonly resizedEmitter: Emitter<[width: number, height: number]>;
  showPopup(popup: Popup, isModal: boolean): void;
  hidePopup(popup: Popup, isModal: boolean): void;
  setAccessibleViewsVisible(visible: boolean): void;
}

const popupHost: { current: PopupHost | null } = { current: null };

trell.register('popupHost', popupHost);
export default popupHost;
