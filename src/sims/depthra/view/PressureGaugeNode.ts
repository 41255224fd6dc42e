// A gauge that is dragged about: a dial, under it pressure and depth in figures, and the pointed tip at which it measures.
import housingImage from 'image!DEPTHRA/gauge.svg';
import depthString from 'string!DEPTHRA/depth';
import airPattern from 'string!DEPTHRA/place.air';
import fluidPattern from 'string!DEPTHRA/place.fluid';
import rockString from 'string!DEPTHRA/place.rock';
import pressureString from 'string!DEPTHRA/pressure';
import Bounds2 from '#mox/Bounds2';
import Vector2 from '#mox/Vector2';
import DerivedProperty from '#pulvo/DerivedProperty';
import type { ReadOnlyProperty } from '#pulvo/ReadOnlyProperty';
import StringUtils from '#qorvcommon/StringUtils';
import Shape from '#quask/Shape';
import DragCue from '#sims/common/DragCue';
import type Draggable from '#sims/common/drag/Draggable';
import format from '#sims/common/format';
import makeDraggable from '#sims/common/makeDraggable';
import palette from '#sims/common/palette';
import Readout from '#sims/common/Readout';
import type Gauge from '#sims/depthra/model/Gauge';
import Pool from '#sims/depthra/model/Pool';
import scene from '#sims/depthra/view/scene';
import Constants from '#sims/hydrel/common/Constants';
import Image from '#vellar/nodes/Image';
import Node from '#vellar/nodes/Node';
import Path from '#vellar/nodes/Path';
import Text from '#vellar/nodes/Text';
import GaugeNode from '#vellar-qorv/GaugeNode';
import QorvFont from '#vellar-qorv/QorvFont';

// Around the tip, as the picture is drawn.
const HOUSING = new Bounds2(-56, -144, 56, 0);
/**
 * The center of the dial, over the tip, which is the origin of the picture.
 */
const DIAL_Y = -90;
const DIAL_RADIUS = 49;

// The needle's way, in three bands from low to high.
const SWEEP = 1.25 * Math.PI;
const BAND_COLORS = ['#27b877', '#ffd34e', '#f4505a'];

// In pascals from one long tick to the next. Between two lies a short one.
const TICK_STEP = 50000;
/**
 * Well inside the dial's radius, so that the numbers keep clear of the colored bands.
 */
const NUMBER_RADIUS = 28;
const NUMBER_FONT = new QorvFont(12);

const DEPTH_FONT = new QorvFont(15);
const METERS = { unit: 'm', decimals: 2 };

/**
 * A drag or a key goes to gauge.moveTo, the model measures at the new place, and the node and its
 * figures follow the gauge's properties. The node never sets its own place from the pointer.
 */
class PressureGaugeNode extends Node {
  private readonly draggable: Draggable<Vector2>;

  /** It stays whole inside the area, which is in view units. */
  constructor(gauge: Gauge, name: string, areaProperty: ReadOnlyProperty<Bounds2>) {
    super();
    const { transform } = scene;
    // Stands to the right of the housing, which ends at x = 56.
    const cue = new DragCue({ along: 'y', length: 17, x: 66, y: DIAL_Y - 6 });
    const body = new Node({
      children: [new Image(housingImage, { leftTop: HOUSING.leftTop }), createDial(gauge), cue],
    });
    // From pascals to kilopascals: 120937 Pa is shown as 120.9.
    const pressure = new Readout(gauge.pressureProperty, {
      format: { unit: 'kPa', scale: 0.001, decimals: 1 },
      spokenLabel: `${name}, ${pressureString}`,
      align: 'center',
      y: -44,
    });
    // The depth is null in air and in rock, so this readout has to cope with having no value.
    const depth = new Readout(gauge.depthProperty, {
      label: depthString,
      format: METERS,
      spokenLabel: `${name}, ${depthString}`,
      font: DEPTH_FONT,
      align: 'center',
      y: -27,
    });
    // The figures are read after the thing that is dragged, not as a part of it.
    const figures = new Node({ children: [pressure, depth] });
    this.children = [body, figures];

    // Body and figures are siblings, so both must be moved. Each is drawn around the tip at its
    // origin, and one translation fits both.
    gauge.positionProperty.link((tip) => {
      body.translation = figures.translation = transform.modelToViewPosition(tip);
    });
    // The places open to the tip, not to the picture: the area less what the housing takes up
    // around the tip. In a window of 1000 by 600 the tip may go from 56 to 944 across and from 144
    // to 600 down.
    const bounds = new DerivedProperty([areaProperty], ({ minX, minY, maxX, maxY }) =>
      transform.viewToModelBounds(new Bounds2(minX - HOUSING.minX, minY - HOUSING.minY, maxX - HOUSING.maxX, maxY)),
    );
    // When the window shrinks, a gauge left outside is brought to the nearest place that still
    // fits. Being lazy, it does not move a gauge while the view is being built.
    bounds.lazyLink((places) => gauge.moveTo(places.closestPointTo(gauge.positionProperty.value)));
    // The body alone is dragged. The bounds are in model units, like the position.
    this.draggable = makeDraggable(body, {
      name,
      transform,
      bounds,
      positionProperty: gauge.positionProperty,
      // Gauges may overlap, and the one in hand should be on top.
      start: () => this.moveToFront(),
      // Setting the position directly would skip the rounding to centimeters and the grip of the
      // floor.
      moveTo: (tip) => gauge.moveTo(tip),
      keyStep: 0.1,
      shiftKeyStep: 0.01,
      spokenPlace: () => describePlace(gauge),
      cue,
    });
  }

  /**
   * Does not bring the gauge back. The model resets its position, and the link above moves the
   * node.
   */
  reset(): void {
    this.draggable.reset();
  }
}

function describePlace({ positionProperty, depthProperty, pressureProperty }: Gauge): string {
  const { x, y } = positionProperty.value;
  const isInRock = pressureProperty.value === null;
  // Rock is tested first, as the depth is null there too and would pass for air. All three values
  // are filled in, whichever pattern is chosen. The height counts from the pool's floor, the
  // distance from its left wall.
  return StringUtils.fillIn(isInRock ? rockString : depthProperty.value === null ? airPattern : fluidPattern, {
    depth: format.spoken(depthProperty.value, METERS),
    height: format.spoken(y - Pool.FLOOR, METERS),
    distance: format.spoken(Math.abs(x), METERS),
  });
}

function createDial({ pressureProperty }: Gauge): Node {
  const [min, max] = [Constants.MIN_PRESSURE, Constants.MAX_PRESSURE];
  // Turns a share of the range into an angle, with 0.5 straight up. The sweep is 225°, so shares 0
  // and 1 lie 22.5° under the horizontal, at left and right.
  const angleAt = (share: number) => -Math.PI / 2 + SWEEP * (share - 0.5);
  const bands = BAND_COLORS.map((stroke, index, { length }) => {
    const arc = Shape.arc(0, 0, DIAL_RADIUS - 3, angleAt(index / length), angleAt((index + 1) / length), false);
    return new Path(arc, { stroke, lineWidth: 6 });
  });
  // The number of long steps. A range of 200000 Pa would give 4, and so 9 ticks with 8 gaps. The
  // range should be a multiple of TICK_STEP, or the ticks miss its upper end.
  const steps = (max - min) / TICK_STEP;
  // The needle passes under them. One at 100 kPa would lie on it in air and in shallow water.
  const numbers = [0, 0.5, 1].map((share) => {
    const kilopascals = format.number((min + share * (max - min)) / 1000);
    const center = Vector2.createPolar(NUMBER_RADIUS, angleAt(share));
    return new Text(kilopascals, { font: NUMBER_FONT, fill: palette.light.text, center });
  });
  // The gaps between the ticks add up to SWEEP, the same angle that the bands and numbers use.
  // Change one without the other and the needle points at the wrong color.
  const dial = new GaugeNode(
    pressureProperty,
    '',
    { min, max },
    {
      radius: DIAL_RADIUS,
      numTicks: 2 * steps + 1,
      anglePerTick: SWEEP / (2 * steps),
      backgroundFill: null,
      backgroundStroke: null,
    },
  );
  // The order puts the needle over the bands and under the numbers. Presses pass through to the
  // housing, which is what is dragged.
  return new Node({ children: [...bands, dial, ...numbers], y: DIAL_Y, pickable: false });
}

export default PressureGaugeNode;
