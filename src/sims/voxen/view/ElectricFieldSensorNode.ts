// A small probe with the field's arrow on it, and a label with the strength and the direction.
import probeImage from 'image!VOXEN/fieldProbe.svg';
import directionString from 'string!VOXEN/fieldDirection';
import strengthString from 'string!VOXEN/fieldStrength';
import type Bounds2 from '#mox/Bounds2';
import { moduloBetweenDown, toDegrees } from '#mox/scalars';
import Vector2 from '#mox/Vector2';
import DerivedProperty from '#pulvo/DerivedProperty';
import Property from '#pulvo/Property';
import type { ReadOnlyProperty } from '#pulvo/ReadOnlyProperty';
import type Draggable from '#sims/common/drag/Draggable';
import palette from '#sims/common/palette';
import Readout from '#sims/common/Readout';
import type Sensor from '#sims/voxen/model/Sensor';
import colors from '#sims/voxen/view/colors';
import look from '#sims/voxen/view/look';
import type Stage from '#sims/voxen/view/Stage';
import Image from '#vellar/nodes/Image';
import Node from '#vellar/nodes/Node';
import Rectangle from '#vellar/nodes/Rectangle';
import ArrowNode from '#vellar-qorv/ArrowNode';

// View units for each volt per meter, and the most of them.
const ARROW_SCALE = 2;
const LONGEST_ARROW = 250;

// A field that reads "0.0 V/m" has no direction.
const LEAST_FIELD = 0.05;

const LABEL_WIDTH = 112;
const LABEL_HEIGHT = 48;

// Between the probe's center and its label, which thus clears a fingertip.
const LABEL_GAP = 26;

// Of the middle of a label beside its probe: high enough to show a charge that is level with the probe, or so low that
// it fits between the toolbox and a meter over the probe.
const BESIDE_Y = -42;
const LOW_BESIDE_Y = -12;

class ElectricFieldSensorNode extends Node {
  readonly draggable: Draggable<Vector2>;
  /** It belongs under the charges, which it may cross. */
  readonly arrow = createArrow(0);

  /** Its label keeps off the meter, if it can. */
  constructor(
    { positionProperty, readingProperty, isActiveProperty }: Sensor<Vector2>,
    name: string,
    stage: Stage,
    meterProperty: ReadOnlyProperty<Bounds2>,
  ) {
    super();
    const { transform, boundsProperty } = stage;
    const probe = new Node({ children: [new Image(probeImage, { center: Vector2.ZERO })] });
    const label = createLabel(readingProperty);
    this.children = [probe, label];
    this.draggable = stage.place(probe, name, positionProperty);

    isActiveProperty.link((isActive) => {
      this.visible = isActive;
      this.arrow.visible = isActive;
    });
    const inputs = [positionProperty, readingProperty, boundsProperty, meterProperty] as const;
    Property.multilink(inputs, (position, reading, bounds, meter) => {
      const center = transform.modelToViewPosition(position);
      const field = reading ?? Vector2.ZERO;
      const scale = Math.min(ARROW_SCALE, LONGEST_ARROW / field.magnitude());
      this.arrow.setTailAndTip(center.x, center.y, center.x + scale * field.x, center.y - scale * field.y);

      label.translation = stage.findPlaceBeside(center, {
        width: LABEL_WIDTH,
        height: LABEL_HEIGHT,
        offsets: listLabelOffsets(field),
        gap: LABEL_GAP / 2,
        room: transform.modelToViewBounds(bounds),
        isTaken: (place) => place.intersectsBounds(meter),
      });
    });
  }

  static createIcon(): Node {
    return new Node({ children: [createArrow(46), new Image(probeImage, { center: Vector2.ZERO })], rotation: -0.4 });
  }
}

/** From the probe to the middle of its label: above it if possible, and never on the arrow. The best comes first. */
function listLabelOffsets(field: Vector2): Vector2[] {
  const [above, below] = [-1, 1].map((side) => new Vector2(0, side * (LABEL_GAP + LABEL_HEIGHT / 2)));
  const sides = field.x > 0 ? [-1, 1] : [1, -1];
  const beside = [BESIDE_Y, LOW_BESIDE_Y].flatMap((y) =>
    sides.map((side) => new Vector2(side * (LABEL_GAP + LABEL_WIDTH / 2), y)),
  );
  if (Math.abs(field.y) <= Math.abs(field.x) / 3) {
    return [above, below, ...beside];
  }
  return [field.y > 0 ? below : above, ...beside];
}

function createArrow(length: number): ArrowNode {
  return new ArrowNode(0, 0, length, 0, {
    fill: palette.force,
    stroke: colors.fieldSensorRimProperty,
    lineWidth: 1.5,
    lineJoin: 'round',
    tailWidth: 8,
    headWidth: 22,
    headHeight: 18,
    isHeadDynamic: true,
    pickable: false,
  });
}

/** Centered on its origin. */
function createLabel(fieldProperty: Property<Vector2 | null>): Node {
  const strengthProperty = new DerivedProperty([fieldProperty], (field) => field?.magnitude() ?? null);
  const directionProperty = new DerivedProperty([fieldProperty], (field) =>
    field && field.magnitude() >= LEAST_FIELD ? moduloBetweenDown(Math.round(toDegrees(field.angle())), 0, 360) : null,
  );
  const style = { align: 'center', look, maxWidth: LABEL_WIDTH - 8 } as const;
  return new Node({
    pickable: false,
    children: [
      new Rectangle(-LABEL_WIDTH / 2, -LABEL_HEIGHT / 2, LABEL_WIDTH, LABEL_HEIGHT, {
        fill: look.panel,
        stroke: palette.force,
        cornerRadius: 10,
      }),
      new Readout(strengthProperty, {
        ...style,
        format: { unit: 'V/m', decimals: 1 },
        spokenLabel: strengthString,
        y: -4,
      }),
      new Readout(directionProperty, {
        ...style,
        format: { unit: '°' },
        spokenLabel: directionString,
        font: palette.font,
        y: 17,
      }),
    ],
  });
}

export default ElectricFieldSensorNode;
