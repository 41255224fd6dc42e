// Crosshairs in a ring, and a meter beside it: with the volts at that point, a pencil that draws the line of those
// volts, and an eraser for all lines. The crosshairs stay where they are let go, and the meter swings round them to a
// side where it covers nothing. While the ring is dragged, the meter swings only to stay in the window.
import meterImage from 'image!VOXEN/potentialMeter.svg';
import ringImage from 'image!VOXEN/potentialRing.svg';
import drawString from 'string!VOXEN/drawLine';
import eraseString from 'string!VOXEN/eraseLines';
import potentialString from 'string!VOXEN/potential';
import nameString from 'string!VOXEN/potentialSensor';
import Bounds2 from '#mox/Bounds2';
import Vector2 from '#mox/Vector2';
import DerivedProperty from '#pulvo/DerivedProperty';
import Property from '#pulvo/Property';
import type { ReadOnlyProperty } from '#pulvo/ReadOnlyProperty';
import cylinderFade from '#sims/common/cylinderFade';
import type Draggable from '#sims/common/drag/Draggable';
import palette from '#sims/common/palette';
import Readout from '#sims/common/Readout';
import type VoxenModel from '#sims/voxen/model/VoxenModel';
import VoxenConstants from '#sims/voxen/VoxenConstants';
import look from '#sims/voxen/view/look';
import PencilButton from '#sims/voxen/view/PencilButton';
import type Stage from '#sims/voxen/view/Stage';
import RectangularPushButton from '#trell/buttons/RectangularPushButton';
import Image from '#vellar/nodes/Image';
import Node from '#vellar/nodes/Node';
import Path from '#vellar/nodes/Path';
import EraserButton from '#vellar-qorv/buttons/EraserButton';

// The meter, round its middle, and what stays free round it.
const METER = new Bounds2(-62, -51.5, 62, 51.5);
const METER_MARGIN = 6;

// From the crosshairs to the meter. The long one leads out of the corners beside the panels.
const NECK_LENGTH = 37;
const LONG_NECK_LENGTH = 100;

// From the crosshairs to the middle of the meter, the first choice first.
const METER_OFFSETS = [
  new Vector2(0, NECK_LENGTH + METER.maxY),
  new Vector2(NECK_LENGTH + METER.maxX, 0),
  new Vector2(-NECK_LENGTH - METER.maxX, 0),
  new Vector2(0, -NECK_LENGTH - METER.maxY),
  new Vector2(0, -LONG_NECK_LENGTH - METER.maxY),
];

// View units from the middle of a charge or a field sensor that stay free as well.
const THING_RADIUS = 12;

// Meters from the edge of the stage, which has room for a charge, to the crosshairs. Less: the ring or the neck is cut off.
const RING_INSET = 0.025;

const BUTTON = {
  buttonAppearanceStrategy: RectangularPushButton.FlatAppearanceStrategy,
  baseColor: palette.light.button,
  disabledBaseColor: '#8f86c4',
  stroke: null,
  cornerRadius: 10,
  minWidth: 50,
  minHeight: palette.touchSize,
  centerY: 20.5,
};

class ElectricPotentialSensorNode extends Node {
  readonly draggable: Draggable<Vector2>;
  /** Where the reading and the buttons are. Empty while it is in the toolbox. */
  readonly meterProperty: ReadOnlyProperty<Bounds2>;

  private readonly model: VoxenModel;
  private readonly stage: Stage;
  /** From the crosshairs to the middle of the meter. */
  private readonly meterOffsetProperty = new Property(METER_OFFSETS[0]);
  /** Not by the meter, which would swing away from under the hand. */
  private isHeldByRing = false;

  constructor(model: VoxenModel, stage: Stage) {
    super();
    this.model = model;
    this.stage = stage;
    const { transform, boundsProperty } = stage;
    const { positionProperty, isActiveProperty } = model.electricPotentialSensor;
    const neck = createNeck();
    const meter = createMeter(model);
    const ring = createRing();
    this.children = [neck, ring, meter];
    this.meterOffsetProperty.link((offset) => {
      meter.translation = offset;
      const foot = METER.shifted(offset.x, offset.y).closestPointTo(Vector2.ZERO);
      neck.shape = drawNeck(foot.magnitude());
      neck.rotation = foot.angle() - Math.PI / 2;
    });

    const roomProperty = new DerivedProperty([boundsProperty], (bounds) => bounds.eroded(RING_INSET));
    this.draggable = stage.place(this, nameString, positionProperty, { bounds: roomProperty, outline: ring });
    ring.addInputListener({
      down: (event) => {
        this.isHeldByRing ||= this.draggable.press(event);
      },
    });
    this.draggable.isHeldProperty.lazyLink((isHeld) => {
      if (!isHeld) {
        this.isHeldByRing = false;
        this.swingMeter();
      }
    });
    roomProperty.lazyLink((room) => {
      positionProperty.value = room.closestPointTo(positionProperty.value);
      if (!this.draggable.isHeldProperty.value) {
        this.swingMeter();
      }
    });

    this.meterProperty = new DerivedProperty(
      [positionProperty, this.meterOffsetProperty, isActiveProperty],
      (position, offset, isActive) => {
        const { x, y } = transform.modelToViewPosition(position).plus(offset);
        return isActive ? METER.shifted(x, y) : Bounds2.NOTHING;
      },
    );
    positionProperty.lazyLink(() => {
      if (this.isHeldByRing && !this.windowBounds.containsBounds(this.meterProperty.value.dilated(METER_MARGIN))) {
        this.swingMeter();
      }
    });
    isActiveProperty.link((isActive) => {
      this.visible = isActive;
      this.meterOffsetProperty.reset();
    });
  }

  static createIcon(): Node {
    const meter = new Image(meterImage, { leftTop: METER.leftTop.plus(METER_OFFSETS[0]) });
    return new Node({ children: [createNeck(), createRing(), meter] });
  }

  /** In the view. The stage itself has room for the middle of a charge. */
  private get windowBounds(): Bounds2 {
    const { transform, boundsProperty } = this.stage;
    return transform.modelToViewBounds(boundsProperty.value.dilated(VoxenConstants.CHARGE_RADIUS));
  }

  /** To the first side where it covers nothing. If there is none, it rather covers a charge than a control. */
  private swingMeter(): void {
    const { activeChargedParticles, electricFieldSensors, electricPotentialSensor } = this.model;
    const { transform } = this.stage;
    const things = [
      ...activeChargedParticles.getArray(),
      ...electricFieldSensors.filter(({ isActiveProperty }) => isActiveProperty.value),
    ].map(({ position }) => transform.modelToViewPosition(position));
    const center = transform.modelToViewPosition(electricPotentialSensor.position);
    // A sensor that slides off a control is let go anew in each frame: the meter swings once, at the end.
    if (!this.isHeldByRing && this.stage.isOnControl(new Bounds2(center.x, center.y, center.x, center.y))) {
      return;
    }
    const middle = this.stage.findPlaceBeside(center, {
      width: METER.width + 2 * METER_MARGIN,
      height: METER.height + 2 * METER_MARGIN,
      // In the hand it keeps to its side if it can. Else an unsteady one makes it swing to and fro in a corner.
      offsets: this.isHeldByRing ? [this.meterOffsetProperty.value, ...METER_OFFSETS] : METER_OFFSETS,
      gap: NECK_LENGTH - METER_MARGIN - 1,
      room: this.windowBounds,
      isTaken: (place) => things.some((thing) => place.dilated(THING_RADIUS).containsPoint(thing)),
    });
    this.meterOffsetProperty.value = middle.minus(center);
  }
}

function createRing(): Node {
  const crosshairs = new Path('M-14 0H-4M4 0H14M0 -14V-4M0 4V14', { stroke: look.text, lineWidth: 2 });
  return new Node({ children: [crosshairs, new Image(ringImage, { center: Vector2.ZERO })], pickable: true });
}

function createNeck(): Path {
  return new Path(drawNeck(NECK_LENGTH), { fill: cylinderFade(8, '#b4bfdc', 'white', '#7683ad') });
}

/** Down from the ring to the edge of the meter, and a little under it, where that is round. */
function drawNeck(length: number): string {
  return `M-4 18H4V${length - 9}q1 7 6 9v4h-20v-4q5-2 6-9z`;
}

function createMeter(model: VoxenModel): Node {
  const { electricPotentialLines, electricPotentialSensor, isPlayAreaChargedProperty } = model;
  const { readingProperty } = electricPotentialSensor;
  const pencil = new PencilButton({
    ...BUTTON,
    iconWidth: 36,
    iconHeight: 28,
    centerX: -28,
    innerContent: drawString,
    listener: () => {
      // A second tap at one place would lay the same line, with one more label, on the first.
      if (!electricPotentialLines.some(({ position }) => position.equals(electricPotentialSensor.position))) {
        model.addElectricPotentialLine();
      }
    },
  });
  const eraser = new EraserButton({
    ...BUTTON,
    iconWidth: 32,
    centerX: 28,
    innerContent: eraseString,
    listener: () => electricPotentialLines.clear(),
  });
  const readout = new Readout(readingProperty, {
    format: VoxenConstants.POTENTIAL_FORMAT,
    spokenLabel: potentialString,
    align: 'center',
    font: palette.largeFont,
    maxWidth: 98,
    y: -16.5,
  });
  Property.multilink([readingProperty, isPlayAreaChargedProperty], (reading, isCharged) => {
    pencil.enabled = isCharged && reading !== null;
  });
  return new Node({ children: [new Image(meterImage, { leftTop: METER.leftTop }), readout, pencil, eraser] });
}

export default ElectricPotentialSensorNode;
