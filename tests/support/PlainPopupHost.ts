// The least that dialogs and menu items need of a simulation's frame: a view, a barrier over it, and a layer of popups.
import Bounds2 from '#mox/Bounds2';
import Emitter from '#pulvo/Emitter';
import ObservableArray from '#pulvo/ObservableArray';
import Property from '#pulvo/Property';
import type { Popup, PopupHost } from '#trell/popupHost';
import Display from '#vellar/display/Display';
import Node from '#vellar/nodes/Node';
import BarrierRectangle from '#vellar-qorv/BarrierRectangle';

/**
 * Keeps a view and a layer of popups on one display, the popups in front. Modal popups are also
 * entered in a list that the barrier watches, while others go into the layer alone. The bounds are
 * null until the first `resize`.
 */
export default class PlainPopupHost implements PopupHost {
  readonly view = new Node();
  readonly modalPopups = new ObservableArray<Popup>();
  /**
   * The barrier is the first child, so popups added later lie in front of it.
   */
  readonly popupLayer = new Node({ children: [new BarrierRectangle(this.modalPopups, { fill: 'rgba(0,0,0,0.3)' })] });

  readonly display = new Display(new Node({ children: [this.view, this.popupLayer] }), { backgroundColor: '#f5f7fb' });
  readonly boundsProperty = new Property<Bounds2 | null>(null);
  readonly screenBoundsProperty = this.boundsProperty;
  readonly scaleProperty = new Property(1);
  readonly resizedEmitter = new Emitter<[width: number, height: number]>();

  resize(width: number, height: number, scale = 1): void {
    this.display.setWidthHeight(width, height);
    this.display.rootNode.setScaleMagnitude(scale);
    this.boundsProperty.value = new Bounds2(0, 0, width, height);
    this.scaleProperty.value = scale;
    // Sent last, so that listeners find the new size, bounds and scale in place.
    this.resizedEmitter.emit(width, height);
  }

  showPopup(popup: Popup, isModal: boolean): void {
    if (isModal) {
      this.modalPopups.push(popup);
    }
    this.popupLayer.addChild(popup);
  }

  hidePopup(popup: Popup, isModal: boolean): void {
    // Needs the same `isModal` as `showPopup` got; with false, a modal popup would leave the layer
    // but stay in the barrier's list.
    if (isModal) {
      this.modalPopups.remove(popup);
    }
    this.popupLayer.removeChild(popup);
  }

  setAccessibleViewsVisible(visible: boolean): void {
    this.view.accessibleVisible = visible;
  }
}
