// The least that dialogs and menu items need of a simulation's frame: a view, a barrier over it, and a layer of popups.
import Bounds2 from '#mox/Bounds2';
import Emitter from '#pulvo/Emitter';
import Property from '#pulvo/Property';
import type { Popup, PopupHost } from '#trell/popupHost';
import Display from '#vellar/display/Display';
import FireListener from '#vellar/listeners/FireListener';
import Node from '#vellar/nodes/Node';
import Plane from '#vellar/nodes/Plane';

export default class PlainPopupHost implements PopupHost {
  readonly view = new Node();
  readonly popupLayer = new Node();
  readonly modalPopups: Popup[] = [];

  private readonly barrier = new Plane({ fill: 'rgba(0,0,0,0.3)', pickable: true, visible: false });

  readonly display = new Display(new Node({ children: [this.view, this.popupLayer] }), { backgroundColor: '#f5f7fb' });
  readonly boundsProperty = new Property<Bounds2 | null>(null);
  readonly screenBoundsProperty = this.boundsProperty;
  readonly scaleProperty = new Property(1);
  readonly resizedEmitter = new Emitter<[width: number, height: number]>();

  constructor() {
    const hideTopmost = () => this.modalPopups[this.modalPopups.length - 1]?.hide();
    this.barrier.addInputListener(new FireListener({ fire: hideTopmost }));
    this.popupLayer.addChild(this.barrier);
  }

  resize(width: number, height: number, scale = 1): void {
    this.display.setWidthHeight(width, height);
    this.display.rootNode.setScaleMagnitude(scale);
    this.boundsProperty.value = new Bounds2(0, 0, width, height);
    this.scaleProperty.value = scale;
    this.resizedEmitter.emit(width, height);
  }

  showPopup(popup: Popup, isModal: boolean): void {
    if (isModal) {
      this.modalPopups.push(popup);
      this.barrier.visible = true;
    }
    this.popupLayer.addChild(popup);
  }

  hidePopup(popup: Popup, isModal: boolean): void {
    if (isModal) {
      this.modalPopups.splice(this.modalPopups.indexOf(popup), 1);
      this.barrier.visible = this.modalPopups.length > 0;
    }
    this.popupLayer.removeChild(popup);
  }

  setAccessibleViewsVisible(visible: boolean): void {
    this.view.accessibleVisible = visible;
  }
}
