// An instrument while it is out of the toolbox: its case, and probes on wires. Each part is dragged by itself.
import Bounds2 from '#mox/Bounds2';
import type Vector2 from '#mox/Vector2';
import Property from '#pulvo/Property';
import type Draggable from '#sims/common/drag/Draggable';
import palette from '#sims/common/palette';
import type { SingleItem } from '#sims/common/Toolbox';
import verticalFade from '#sims/common/verticalFade';
import type Stage from '#sims/lumbrel/view/Stage';
import WireNode from '#sims/lumbrel/view/WireNode';
import Node from '#vellar/nodes/Node';
import Rectangle from '#vellar/nodes/Rectangle';
import Color from '#vellar/util/Color';
import ProbeNode from '#vellar-qorv/ProbeNode';

/**
 * Places an instrument's case and its probes on the stage, each bound to a position property of
 * its own, and joins every probe to the case with a wire. Moving either end reshapes the wire
 * between them. The whole node is shown only while the instrument is out, and the toolbox gets an
 * item with the same property, the draggable parts and a way to put them back in their starting
 * places.
 */
export interface Meter {
  readonly isOutProperty: Property<boolean>;
  /** Of the case's upper left corner. */
  readonly bodyPositionProperty: Property<Vector2>;
}

export interface MeterNodeOptions {
  name: string;
  width: number;
  height: number;
  color: string;
  /** What stands on the case, measured from its upper left corner. */
  face: Node[];
  /**
   * The order counts: it sets the order of the draggable parts after the case, and the shape value
   * of each wire.
   */
  probes: readonly { name: string; color: string; positionProperty: Property<Vector2> }[];
}

const PROBE_LOOK = {
  radius: 22,
  innerRadius: 15,
  handleWidth: 18,
  handleHeight: 22,
  handleCornerRadius: 6,
  sensorTypeFunction: ProbeNode.crosshairs({ stroke: 'white', lineWidth: 1.5, intersectionRadius: 4 }),
};

class MeterNode extends Node {
  /**
   * Everything the toolbox needs except the icon, which the caller supplies to `toToolboxItem`.
   */
  private readonly item: Omit<SingleItem, 'icon'>;

  constructor(meter: Meter, stage: Stage, options: MeterNodeOptions) {
    super();
    const { isOutProperty, bodyPositionProperty } = meter;
    const { name, probes } = options;
    const body = createCase(options);
    // The case comes first, then the probes. Its full bounds are kept in sight: in a window that
    // ends at x = 1000, a case 200 wide can have its left edge at 800 at most.
    const parts: Draggable<Vector2>[] = [
      stage.place(body, bodyPositionProperty, { name, keptInSight: body.localBounds }),
    ];
    this.addChild(body);

    for (const [index, { name, color, positionProperty }] of probes.entries()) {
      const probe = new ProbeNode({ ...PROBE_LOOK, color });
      parts.push(stage.place(probe, positionProperty, { name }));
      // The last argument rises with the index, 0.65, 0.8 and so on, so no two wires of an
      // instrument share a value.
      const wire = new WireNode(probe, body, color, 0.65 + 0.15 * index);
      // The wire is given nodes, not positions, so this link must come after those that
      // `stage.place` made to move the nodes.
      Property.lazyMultilink([bodyPositionProperty, positionProperty], () => wire.updateWireShape());
      // Wires go in at the bottom, so that they run beneath the case and the probes.
      this.insertChild(0, wire);
      this.addChild(probe);
    }
    isOutProperty.link((isOut) => this.setVisible(isOut));

    const prepare = () => {
      bodyPositionProperty.reset();
      for (const { positionProperty } of probes) {
        positionProperty.reset();
      }
    };
    this.item = { name, isOutProperty, parts, prepare };
  }

  toToolboxItem(icon: Node): SingleItem {
    return { ...this.item, icon };
  }
}

function createCase({ width, height, color, face }: MeterNodeOptions): Node {
  // With these as local bounds, the shadow and the outline do not count when the case is kept in
  // sight.
  const bounds = new Bounds2(0, 0, width, height);
  const shade = (brightness: number) => new Color(color).colorUtilsBrightness(brightness);
  const fill = verticalFade(0, height, shade(0.15), shade(-0.25));
  const { cornerRadius } = palette;
  return new Node({
    localBounds: bounds,
    children: [
      new Rectangle(bounds, { cornerRadius, fill: 'rgba(0, 0, 0, 0.28)', y: 4 }),
      new Rectangle(bounds, { cornerRadius, fill, stroke: shade(0.4), lineWidth: 1.5 }),
      ...face,
    ],
  });
}

export default MeterNode;
