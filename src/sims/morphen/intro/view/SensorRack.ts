// The thermometers, and the rack in which they hang behind each other. One that is dropped on the rack goes back.
import Animation from '#glidra/Animation';
import Easing from '#glidra/Easing';
import type Bounds2 from '#mox/Bounds2';
import type Vector2 from '#mox/Vector2';
import StringUtils from '#qorvcommon/StringUtils';
import makeDraggable from '#sims/common/makeDraggable';
import palette from '#sims/common/palette';
import MRPHA11yStrings from '#sims/morphen/common/MRPHA11yStrings';
import MRPHIntroModel from '#sims/morphen/intro/model/MRPHIntroModel';
import type TemperatureAndColorSensor from '#sims/morphen/intro/model/TemperatureAndColorSensor';
import introLayout from '#sims/morphen/intro/view/introLayout';
import SensorNode from '#sims/morphen/intro/view/SensorNode';
import Node from '#vellar/nodes/Node';
import Rectangle from '#vellar/nodes/Rectangle';
import Text from '#vellar/nodes/Text';
import MathSymbols from '#vellar-qorv/MathSymbols';

const { transform, TABLE_Y } = introLayout;
const { STORAGE_POSITION } = MRPHIntroModel;

// In m/s, and in seconds.
const RETURN_SPEED = 0.3;
/**
 * Distances from 0.3 m up take this long. A return over 0.15 m takes 0.5 s, one over 0.6 m still
 * takes 1 s.
 */
const LONGEST_RETURN = 1;

/**
 * Within this class a sensor counts as hanging in the rack when it is not active: the start of a
 * drag sets the flag, and returnToStorage clears it.
 */
class SensorRack {
  readonly rackNode: Node;
  readonly sensorLayer = new Node();

  /**
   * Keeps the order of the sensors, on which reset relies for the stacking.
   */
  private readonly nodes = new Map<TemperatureAndColorSensor, Node>();
  /**
   * The latest return of each sensor. An entry stays after its animation has ended, until the next
   * return replaces it.
   */
  private readonly returns = new Map<TemperatureAndColorSensor, Animation<Vector2>>();

  constructor(sensors: readonly TemperatureAndColorSensor[], layoutBounds: Bounds2) {
    const { x, y } = transform.modelToViewPosition(STORAGE_POSITION);
    // What a stored thermometer covers, with a margin. It is both the board that is drawn and the
    // area in which a dropped one goes back.
    const rackBounds = SensorNode.BOUNDS.shifted(x, y).dilated(palette.margin);
    const count = new Text('', { font: palette.boldFont, fill: 'white', x: x + 50, y: y - 50 });
    const board = new Rectangle(rackBounds, { fill: '#2c2356', stroke: '#8b7cc0', cornerRadius: palette.cornerRadius });
    this.rackNode = new Node({ children: [board, count], pickable: false });

    const { minX, minY, maxX } = SensorNode.BOUNDS;
    // The range of the tip, in model coordinates. It is the layout narrowed by what the node
    // covers around its tip: 17 on the left, 142 at the top and 79 on the right. Below, the tip
    // stops at the table.
    const bounds = transform.viewToModelBounds(layoutBounds.withOffsets(minX, minY, -maxX, 0).withMaxY(TABLE_Y));
    const nodes = sensors.map((sensor, index) => {
      const name = StringUtils.fillIn(MRPHA11yStrings.thermometerPattern.value, { number: index + 1 });
      const node: SensorNode = new SensorNode(sensor, name);
      makeDraggable(node, {
        name,
        transform,
        bounds,
        positionProperty: sensor.positionProperty,
        isHeldProperty: sensor.userControlledProperty,
        keepHeld: true,
        spokenPlace: () => node.spokenReading.innerContent!,
        start: () => {
          // A return that is still running would go on writing the same position as the drag.
          this.returns.get(sensor)?.stop();
          sensor.activeProperty.value = true;
          node.moveToFront();
        },
        // The middle of the node decides, not its tip. The node is passed along so that it can be
        // made unpickable on its way back.
        end: () => rackBounds.containsPoint(node.center) && this.returnToStorage(sensor, true, node),
      });
      sensor.activeProperty.link(() => {
        // Counted anew at each change. Three in the rack give "× 3", while one or none leaves the
        // text empty.
        const left = sensors.filter(({ activeProperty }) => !activeProperty.value).length;
        count.text = left > 1 ? `${MathSymbols.TIMES} ${left}` : '';
      });
      this.nodes.set(sensor, node);
      return node;
    });
    const readings = nodes.map(({ spokenReading }) => spokenReading);
    // Later children are drawn on top, so the reversed order puts the first thermometer in front.
    // The copy is needed because reverse works in place, and the next line wants the original
    // order.
    this.sensorLayer.children = [...readings, ...[...nodes].reverse()];
    this.sensorLayer.accessibleOrder = [...nodes, ...readings];
  }

  /** All hang in the rack at once, the first in front. */
  reset(): void {
    // Each node goes behind those before it. With three sensors the order from back to front ends
    // as 3, 2, 1.
    for (const [sensor, node] of this.nodes) {
      this.returnToStorage(sensor, false);
      node.moveToBack();
    }
  }

  private returnToStorage(sensor: TemperatureAndColorSensor, animate: boolean, node?: Node): void {
    const property = sensor.positionProperty;
    const distance = property.value.distance(STORAGE_POSITION);
    // This comes before either branch, so that an old animation cannot overwrite the new position.
    this.returns.get(sensor)?.stop();
    if (distance > 0 && animate) {
      const duration = Math.min(distance / RETURN_SPEED, LONGEST_RETURN);
      const animation = new Animation({ property, to: STORAGE_POSITION, duration, easing: Easing.CUBIC_IN_OUT });
      // Linked before the start, so that the change to animating is seen. Null gives the node back
      // its default pickability.
      animation.animatingProperty.lazyLink((isAnimating) => node?.setPickable(isAnimating ? false : null));
      this.returns.set(sensor, animation.start());
    } else {
      property.value = STORAGE_POSITION;
    }
    // Cleared when the return begins, not when it ends: the count and the spoken reading change at
    // once.
    sensor.activeProperty.value = false;
  }
}

export default SensorRack;
