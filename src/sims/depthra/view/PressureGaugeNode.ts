// A gauge that is dragged about: a dial, under it pressure and depth in figures, and the pointed tip at which it measures.
import housingImage from 'image!DEPTHRA/gauge.svg';
import depthString from 'string!DEPTHRA/depth';
import pressureString from 'string!DEPTHRA/pressure';
import Bounds2 from '#mox/Bounds2';
import type Vector2 from '#mox/Vector2';
import DerivedProperty from '#pulvo/DerivedProperty';
import type { ReadOnlyProperty } from '#pulvo/ReadOnlyProperty';
import Shape from '#quask/Shape';
import DragCue from '#sims/common/DragCue';
import type Draggable from '#sims/common/drag/Draggable';
import makeDraggable from '#sims/common/makeDraggable';
import Readout from '#sims/common/Readout';
import type Gauge from '#sims/depthra/model/Gauge';
import scene from '#sims/depthra/view/scene';
import Constants from '#sims/hydrel/common/Constants';
import Image from '#vellar/nodes/Image';
import Node from '#vellar/nodes/Node';
import Path from '#vellar/nodes/Path';
import GaugeNode from '#vellar-qorv/GaugeNode';
import QorvFont from '#vellar-qorv/QorvFont';

// Around the tip, as the picture is drawn.
const HOUSING = new Bounds2(-56, -120, 56, 0);
const DIAL_Y = -84;
const DIAL_SCALE = 0.6;
const DIAL_RADIUS = 50;

// The needle's way, in three bands from low to high.
const SWEEP = 1.25 * Math.PI;
const BAND_COLORS = ['#27b877', '#ffd34e', '#f4505a'];

const DEPTH_FONT = new QorvFont(15);

class PressureGaugeNode extends Node {
  private readonly draggable: Draggable<Vector2>;

  /** It stays whole inside the area, which is in view units. */
  constructor(gauge: Gauge, name: string, areaProperty: ReadOnlyProperty<Bounds2>) {
    super();
    const { transform } = scene;
    const cue = new DragCue({ along: 'y', length: 17, x: 48, y: DIAL_Y - 6 });
    const body = new Node({
      children: [new Image(housingImage, { leftTop: HOUSING.leftTop }), createDial(gauge), cue],
    });
    const pressure = new Readout(gauge.pressureProperty, {
      format: { unit: 'kPa', scale: 0.001, decimals: 1 },
      spokenLabel: `${name}, ${pressureString}`,
      align: 'center',
      y: -44,
    });
    const depth = new Readout(gauge.depthProperty, {
      label: depthString,
      format: { unit: 'm', decimals: 2 },
      spokenLabel: `${name}, ${depthString}`,
      font: DEPTH_FONT,
      align: 'center',
      y: -27,
    });
    // The figures are read after the thing that is dragged, not as a part of it.
    const figures = new Node({ children: [pressure, depth] });
    this.children = [body, figures];

    gauge.positionProperty.link((tip) => {
      body.translation = figures.translation = transform.modelToViewPosition(tip);
    });
    const bounds = new DerivedProperty([areaProperty], ({ minX, minY, maxX, maxY }) =>
      transform.viewToModelBounds(new Bounds2(minX - HOUSING.minX, minY - HOUSING.minY, maxX - HOUSING.maxX, maxY)),
    );
    bounds.lazyLink((places) => gauge.moveTo(places.closestPointTo(gauge.positionProperty.value)));
    this.draggable = makeDraggable(body, {
      name,
      transform,
      bounds,
      positionProperty: gauge.positionProperty,
      moveTo: (tip) => gauge.moveTo(tip),
      keyStep: 0.1,
      shiftKeyStep: 0.01,
      cue,
    });
  }

  reset(): void {
    this.draggable.reset();
  }
}

function createDial({ pressureProperty }: Gauge): Node {
  const range = { min: Constants.MIN_PRESSURE, max: Constants.MAX_PRESSURE };
  const bands = BAND_COLORS.map((stroke, index) => {
    const angleAt = (band: number) => -Math.PI / 2 + SWEEP * (band / BAND_COLORS.length - 0.5);
    return new Path(Shape.arc(0, 0, DIAL_RADIUS - 5, angleAt(index), angleAt(index + 1), false), {
      stroke,
      lineWidth: 10,
    });
  });
  const dial = new GaugeNode(pressureProperty, '', range, {
    radius: DIAL_RADIUS,
    backgroundFill: null,
    backgroundStroke: null,
  });
  return new Node({ children: [...bands, dial], scale: DIAL_SCALE, y: DIAL_Y, pickable: false });
}

export default PressureGaugeNode;
