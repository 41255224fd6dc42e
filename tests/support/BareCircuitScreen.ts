// A circuit layer on a display of its own, without toolboxes or panels: circuit units are the display's pixels.
import Fennick from '#fennick/Fennick';
import garrow from '#garrow/garrow';
import Bounds2 from '#mox/Bounds2';
import Vector2 from '#mox/Vector2';
import Property from '#pulvo/Property';
import Display from '#vellar/display/Display';
import Node from '#vellar/nodes/Node';
import Rectangle from '#vellar/nodes/Rectangle';
import type CircuitElement from '#zappel-common/model/CircuitElement';
import type ElementKind from '#zappel-common/model/ElementKind';
import ZappelModel from '#zappel-common/model/ZappelModel';
import type CircuitElementNode from '#zappel-common/view/CircuitElementNode';
import CircuitLayerNode from '#zappel-common/view/CircuitLayerNode';
import type { CircuitScreen } from '#zappel-common/view/CircuitScreen';
import ZAPKCConstants from '#zappel-common/ZAPKCConstants';

/**
 * Sets up a circuit model, its layer and a display that fills a fixed area, and puts the display
 * into the page. A test adds elements and then calls for frames itself, as no clock runs here. The
 * object is also the screen that the layer is given, so it supplies the bounds, the back layer,
 * the edit container and the toolbox test.
 */
const SIZE = { width: 1024, height: 618 };

export default class BareCircuitScreen implements CircuitScreen {
  /** A single element that is dropped with its middle in here is removed. */
  static readonly TOOLBOX = new Bounds2(0, 0, 80, 80);
  static readonly EDIT_AREA = new Bounds2(900, 570, 1000, 610);

  /**
   * Field initializers run from top to bottom, and their order matters: the circuit comes from the
   * model, and the layer receives this screen while it is still being built. The fields above the
   * layer are set by then, but `display` is not.
   */
  readonly model = new ZappelModel(Fennick.optional);
  readonly circuit = this.model.circuit;
  readonly visibleBoundsProperty = new Property(new Bounds2(0, 0, SIZE.width, SIZE.height));
  readonly circuitLayerNodeBackLayer = new Node();
  readonly circuitElementEditContainerNode = new Rectangle(BareCircuitScreen.EDIT_AREA, {
    fill: 'white',
    pickable: true,
  });
  readonly layer = new CircuitLayerNode(this.circuit, this, Fennick.optional);
  readonly display: Display;

  constructor() {
    // From back to front: the edit container covers the circuit where they overlap.
    const children = [this.circuitLayerNodeBackLayer, this.layer, this.circuitElementEditContainerNode];
    this.display = new Display(new Node({ renderer: 'svg', children }), {
      ...SIZE,
      backgroundColor: ZAPKCConstants.BACKGROUND_COLOR,
      accessibility: true,
    });
    document.body.append(this.display.domElement);
    this.display.initializeEvents();
    // Shared by the whole program, so the screen built last is the one whose display is found
    // there.
    garrow.display = this.display;
    this.visibleBoundsProperty.link((bounds) => this.layer.updateTransform(bounds));
  }

  canNodeDropInToolbox({ circuitElement }: CircuitElementNode): boolean {
    // Both must hold: with the middle at (40, 40) a single element can be dropped, at (100, 40) it
    // can't, and one that isn't single can't be dropped anywhere.
    return (
      this.circuit.isSingle(circuitElement) && BareCircuitScreen.TOOLBOX.containsPoint(circuitElement.getMidpoint())
    );
  }

  /** A new element, level and centered on the point. */
  add<E extends CircuitElement>(kind: ElementKind<E>, x: number, y: number): E {
    const element = kind.createAt(new Vector2(x, y), this.circuit, this.model.viewTypeProperty);
    this.circuit.circuitElements.add(element);
    this.layer.step();
    return element;
  }

  frame(): void {
    // The model moves first, then the layer takes up its new state, and the display draws last. In
    // another order the picture would lag behind the model.
    this.model.step(1 / 60);
    this.layer.step();
    this.display.updateDisplay();
  }
}
