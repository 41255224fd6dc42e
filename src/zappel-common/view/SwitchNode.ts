// The view of a knife switch, which a tap opens and closes: a bar, a blade that is hinged to it, and a second bar
// whose notch takes the blade's tongue.
import type Fennick from '#fennick/Fennick';
import Matrix3 from '#mox/Matrix3';
import Vector2 from '#mox/Vector2';
import type { ReadOnlyProperty } from '#pulvo/ReadOnlyProperty';
import Shape from '#quask/Shape';
import ButtonListener from '#vellar/input/ButtonListener';
import type Event from '#vellar/input/Event';
import Circle from '#vellar/nodes/Circle';
import Node from '#vellar/nodes/Node';
import Path from '#vellar/nodes/Path';
import LinearGradient from '#vellar/util/LinearGradient';
import type CircuitElementViewType from '#zappel-common/model/CircuitElementViewType';
import Switch from '#zappel-common/model/Switch';
import type CircuitLayerNode from '#zappel-common/view/CircuitLayerNode';
import type { CircuitScreen } from '#zappel-common/view/CircuitScreen';
import FixedCircuitElementNode, {
  type FixedCircuitElementNodeOptions,
} from '#zappel-common/view/FixedCircuitElementNode';
import once from '#zappel-common/view/once';
import toSprite from '#zappel-common/view/toSprite';
import ZAPKCConstants from '#zappel-common/ZAPKCConstants';
import zappelCommon from '#zappel-common/zappelCommon';

/** One state of the switch in one view. The outlines are in the frame of the picture. */
interface Drawing {
  /**
   * For a probe the start bar and the blade together are the start side and the end bar is the end
   * side, so an open blade still counts as start.
   */
  startBar: Shape;
  blade: Shape;
  endBar: Shape;
  picture: Node;
}

const { SWITCH_LENGTH, SWITCH_START, SWITCH_END, SCHEMATIC_LINE_WIDTH, TAP_THRESHOLD } = ZAPKCConstants;
/**
 * The switch starts at x = 0 and its middle line is y = 0. HINGE is where the blade turns, CONTACT
 * where it meets the end bar when closed.
 */
const HINGE = SWITCH_LENGTH * SWITCH_START;
const CONTACT = SWITCH_LENGTH * SWITCH_END;

/**
 * The stops span y from -4 to 4, while the lifelike bars reach from -8 to 8, so the outer quarter
 * on each side keeps the plain end color.
 */
const COPPER = new LinearGradient(0, -4, 0, 4)
  .addColorStop(0, '#d48270')
  .addColorStop(0.3, '#e39b8c')
  .addColorStop(1, '#b56351');

/**
 * The view type picks the row. A notch of 0 makes the joint a straight line, and marksContact adds
 * a second rivet at the contact.
 */
const STYLES = {
  LIFELIKE: { fill: COPPER, thickness: 16, notch: 6, bladeStroke: 'black', marksContact: false },
  SCHEMATIC: { fill: 'black', thickness: SCHEMATIC_LINE_WIDTH, notch: 0, bladeStroke: null, marksContact: true },
};

/**
 * A drawing depends on the view and the blade's angle but on no particular switch, so switches in
 * the same state can share it.
 */
const getOpenDrawings = once(() => drawInBothViews(Switch.OPEN_ANGLE));
const getClosedDrawings = once(() => drawInBothViews(0));

class SwitchNode extends FixedCircuitElementNode<Switch> {
  readonly circuitSwitch: Switch;

  /**
   * Without a screen view or a layer the switch still shows its state, but gets no tap listener.
   */
  constructor(
    screenView: CircuitScreen | null,
    layer: CircuitLayerNode | null,
    circuitSwitch: Switch,
    viewTypeProperty: ReadOnlyProperty<CircuitElementViewType>,
    fennick: Fennick,
    options?: FixedCircuitElementNodeOptions,
  ) {
    const lifelike = new Node();
    const schematic = new Node();
    // Uses the constructor's parameter and two local nodes, because it has to run before super(),
    // when there is no instance to read from.
    const showState = () => {
      const { LIFELIKE, SCHEMATIC } = drawingsOf(circuitSwitch);
      lifelike.children = [LIFELIKE.picture];
      schematic.children = [SCHEMATIC.picture];
    };
    // Before the highlight takes its size.
    showState();
    super(screenView, layer, circuitSwitch, viewTypeProperty, lifelike, schematic, fennick, options);
    this.circuitSwitch = circuitSwitch;
    this.disposeActions.own(lifelike);
    this.disposeActions.own(schematic);
    // Lazy, because showState has already run above. A change swaps the pictures of both views,
    // whichever is on display.
    this.disposeActions.lazyLink(circuitSwitch.closedProperty, showState);
    if (screenView && layer) {
      this.toggleAtTap(layer);
    }
  }

  /** A probe feels the lifelike outlines in both views: the lines of the symbol are too thin to be hit. */
  override containsSensorPoint(point: Vector2): boolean {
    // The two side tests convert the point through contentNode's transform and do not call step()
    // themselves. Whoever calls one of them directly has to see to that first.
    this.step();
    return this.startSideContainsSensorPoint(point) || this.endSideContainsSensorPoint(point);
  }

  startSideContainsSensorPoint(point: Vector2): boolean {
    const { startBar, blade } = drawingsOf(this.circuitSwitch).LIFELIKE;
    return this.isInside(startBar, point) || this.isInside(blade, point);
  }

  endSideContainsSensorPoint(point: Vector2): boolean {
    return this.isInside(drawingsOf(this.circuitSwitch).LIFELIKE.endBar, point);
  }

  private isInside(outline: Shape, point: Vector2): boolean {
    // Outlines are in the frame of the picture, so the point is converted first. The bounds reject
    // most far points before the exact test of the outline.
    const localPoint = this.contentNode.parentToLocalPoint(point);
    return outline.bounds.containsPoint(localPoint) && outline.containsPoint(localPoint);
  }

  private toggleAtTap(layer: CircuitLayerNode): void {
    const { closedProperty } = this.circuitSwitch;
    // Press and release are both converted to the layer's frame, so TAP_THRESHOLD is a distance in
    // the circuit's units.
    const pointOf = (event: Event) => layer.globalToLocalPoint(event.pointer.point!);
    let pressPoint = Vector2.ZERO;
    const listener = new ButtonListener({
      // A fast drag leaves the switch behind, and is "down" again whenever that has caught up.
      down: (event, oldState) => {
        if (oldState !== 'out') {
          pressPoint = pointOf(event);
        }
      },
      fire: (event) => {
        // A drag that ends over the switch fires as well. Only a release closer to the press than
        // the threshold toggles, and one exactly at it does not.
        if (pointOf(event).distance(pressPoint) < TAP_THRESHOLD) {
          closedProperty.set(!closedProperty.value);
        }
      },
    });
    this.contentNode.addInputListener(this.disposeActions.own(listener));
  }
}

function drawingsOf(circuitSwitch: Switch): Record<CircuitElementViewType, Drawing> {
  return circuitSwitch.closedProperty.value ? getClosedDrawings() : getOpenDrawings();
}

function drawInBothViews(bladeAngle: number): Record<CircuitElementViewType, Drawing> {
  return { LIFELIKE: draw('LIFELIKE', bladeAngle), SCHEMATIC: draw('SCHEMATIC', bladeAngle) };
}

function draw(viewType: CircuitElementViewType, bladeAngle: number): Drawing {
  const { fill, thickness, notch, bladeStroke, marksContact } = STYLES[viewType];
  const half = thickness / 2;

  const startBar = Shape.roundRect(0, -half, HINGE, thickness, half, half);
  // Traced with the hinge at the origin, then turned and moved to HINGE. At angle 0 the joint
  // lands on CONTACT, where its edge coincides with that of the end bar.
  const blade = traceJoint(CONTACT - HINGE, half, notch)
    .lineTo(0, -half)
    .lineTo(0, half)
    .close()
    .transformed(new Matrix3().setToTranslationRotation(HINGE, 0, bladeAngle));
  // The joint ends on the upper side. The arc rounds the far end, and closing returns along the
  // lower side.
  const endBar = traceJoint(CONTACT, half, notch)
    .arc(SWITCH_LENGTH - half, 0, half, -Math.PI / 2, Math.PI / 2)
    .close();

  // With a thickness of 16 the radius is 9.6. The blade's square corners lie 8 from the hinge, so
  // the rivet hides them at whatever angle.
  const rivet = (x: number, fill: string) => new Circle(0.6 * thickness, { x, fill, stroke: 'black', lineWidth: 4 });
  const children = [
    new Path(startBar, { fill, stroke: 'black' }),
    new Path(blade, { fill, stroke: bladeStroke }),
    new Path(endBar, { fill, stroke: 'black' }),
    rivet(HINGE, '#a7a8ab'),
    ...(marksContact ? [rivet(CONTACT, 'black')] : []),
  ];
  // The outlines are returned beside the picture because the probe tests need shapes and not
  // pixels.
  return { startBar, blade, endBar, picture: toSprite(new Node({ children })) };
}

/** The S-shaped edge around x along which blade and bar meet, from the lower side of the switch to the upper. */
function traceJoint(x: number, half: number, notch: number): Shape {
  // With half 8 and notch 6 the edge runs from (x - 6, 8) to (x - 6, 0), by two half circles of
  // radius 3 through (x, 0) to (x + 6, 0), and on to (x + 6, -8).
  const edge = new Shape().moveTo(x - notch, half);
  if (notch > 0) {
    edge.arc(x - notch / 2, 0, notch / 2, Math.PI, 0).arc(x + notch / 2, 0, notch / 2, Math.PI, 0, true);
  }
  return edge.lineTo(x + notch, -half);
}

zappelCommon.register('SwitchNode', SwitchNode);
export default SwitchNode;
