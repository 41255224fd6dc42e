// The plane between a simulation and its modal popups. It shows while there is one, takes the pointer events meant for
// what lies behind, and hides the topmost popup when it is clicked. Its fill is the creator's to choose.
import Fennick from '#fennick/Fennick';
import type { QorvioObjectOptions } from '#fennick/QorvioObject';
import type ObservableArray from '#pulvo/ObservableArray';
import type { Popup } from '#trell/popupHost';
import FireListener from '#vellar/listeners/FireListener';
import Plane from '#vellar/nodes/Plane';
import type { RectangleOptions } from '#vellar/nodes/Rectangle';
import vellarQorv from '#vellar-qorv/vellarQorv';
import { BarrierRectangleIO } from '#vellar-qorv/wrapperTypes';

type ModalStack = Pick<ObservableArray<Popup>, 'length' | 'lengthProperty' | 'get'>;

class BarrierRectangle extends Plane {
  protected static override readonly qorvioDefaults: QorvioObjectOptions = {
    qorvioDocumentation: BarrierRectangleIO.documentation,
    qorvioReadOnly: true,
    qorvioState: false,
    qorvioEventType: 'user',
  };

  private readonly modalStack: ModalStack;

  /** The popup that was shown last is the last of the stack. */
  constructor(modalStack: ModalStack, options?: RectangleOptions) {
    super();
    const fennick = options?.fennick ?? Fennick.required;
    this.modalStack = modalStack;
    this.cleanup.link(modalStack.lengthProperty, (length) => this.setVisible(length > 0));
    const fireListener = new FireListener({
      fennick: fennick.createFennick('inputListener'),
      fire: () => this.hideTopPopup(),
    });
    this.addInputListener(this.cleanup.own(fireListener));
    this.mutate({ ...options, fennick });
  }

  /** A key may have closed the last popup while the barrier was pressed. */
  private hideTopPopup(): void {
    if (this.modalStack.length > 0) {
      this.modalStack.get(this.modalStack.length - 1).hide();
    }
  }
}

vellarQorv.register('BarrierRectangle', BarrierRectangle);
export default BarrierRectangle;
