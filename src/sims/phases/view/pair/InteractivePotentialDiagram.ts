// The potential energy over the distance, with σ and ε marked, and a marker where the atoms are now. A dashed line at
// the height where the atom was let go shows between which distances it swings. The origin is the left end of the zero
// line, so that an x here is the same as among the atoms.
import distanceAxisString from 'string!PHASES/distanceAxis';
import Bounds2 from '#mox/Bounds2';
import { clamp } from '#mox/scalars';
import Shape from '#quask/Shape';
import format from '#sims/common/format';
import palette from '#sims/common/palette';
import withBacking from '#sims/common/withBacking';
import atomPairs from '#sims/phases/model/atomPairs';
import type DualAtomModel from '#sims/phases/model/DualAtomModel';
import phases from '#sims/phases/phases';
import CNDColorProfile from '#sims/phases/view/CNDColorProfile';
import look from '#sims/phases/view/look';
import PositionMarker from '#sims/phases/view/pair/PositionMarker';
import prefixedFormat from '#sims/phases/view/pair/prefixedFormat';
import ZoomableGridNode, { type ZoomableDiagram } from '#sims/phases/view/pair/ZoomableGridNode';
import Line from '#vellar/nodes/Line';
import Node, { type NodeOptions } from '#vellar/nodes/Node';
import Path from '#vellar/nodes/Path';
import Rectangle from '#vellar/nodes/Rectangle';
import Text from '#vellar/nodes/Text';
import ArrowNode from '#vellar-qorv/ArrowNode';
import QorvFont from '#vellar-qorv/QorvFont';

const MAX_DISTANCE = 1200;
const UNITS_PER_PICOMETER = 0.5;
const GRID = new Bounds2(0, -100, MAX_DISTANCE * UNITS_PER_PICOMETER, 100);

// Electron volts at the grid's top when fully zoomed in. Oxygen starts higher, or its well would never fit.
const CLOSEST_SPAN = 0.012;
const CLOSEST_SPAN_OF_OXYGEN = 0.048;

// The factor from one point of the curve to the next, and the first point in σ. The points crowd where it is steep.
const CURVE_STEP = 1.005;
const CURVE_START = 0.6;

// The zoom buttons share one capsule, left of the energies.
const ZOOM_X = -124;
const ZOOM_CAPSULE = Bounds2.point(ZOOM_X, 0).dilatedXY(palette.touchSize / 2, palette.touchSize);

const MARKER_RADIUS = 10;
const SYMBOL_STYLE = { font: new QorvFont({ size: 22, style: 'italic' }), fill: look.text };
const TICK_STYLE = { font: palette.tickFont, fill: look.mutedText };
const MEASURE_STYLE = { doubleHead: true, tailWidth: 1.5, headWidth: 8, headHeight: 8, fill: look.text, stroke: null };

class InteractivePotentialDiagram extends Node implements ZoomableDiagram {
  static readonly MAX_DISTANCE = MAX_DISTANCE;
  static readonly UNITS_PER_PICOMETER = UNITS_PER_PICOMETER;
  static readonly GRID = GRID;

  horizontalLineCount = 0;
  verticalScalingFactor = 1;

  readonly positionMarker = new PositionMarker(MARKER_RADIUS, 'white');

  private readonly model: DualAtomModel;
  private readonly grid: ZoomableGridNode;
  private readonly curve = new Path(null, { stroke: CNDColorProfile.curveProperty, lineWidth: 3.5, lineJoin: 'round' });
  private readonly well = new Path(null, { fill: CNDColorProfile.wellProperty });
  private readonly levelLine = new Line(0, 0, 0, 0, {
    stroke: look.text,
    lineWidth: 2,
    lineDash: [7, 5],
    visible: false,
  });
  private readonly sigmaArrow = new ArrowNode(0, 0, 0, 0, MEASURE_STYLE);
  private readonly epsilonArrow = new ArrowNode(0, 0, 0, 0, MEASURE_STYLE);
  private readonly sigmaLabel = new Text('σ', SYMBOL_STYLE);
  private readonly epsilonLabel = new Text('ε', SYMBOL_STYLE);
  private readonly energyLabels = [1, 0, -1].map((sign) => ({ sign, label: new Text('', TICK_STYLE) }));

  private markerDistance = 0;

  constructor(model: DualAtomModel, options?: NodeOptions) {
    super();
    this.model = model;
    this.grid = new ZoomableGridNode(this, GRID.x, GRID.y, GRID.width, GRID.height);
    this.grid.zoomInButton.mutate({ centerX: ZOOM_X, centerY: -palette.touchSize / 2 });
    this.grid.zoomOutButton.mutate({ centerX: ZOOM_X, centerY: palette.touchSize / 2 });
    this.positionMarker.touchArea = Shape.circle(0, 0, palette.touchSize / 2);

    const distanceLabels = [0, 400, 800, 1200].map((distance) => {
      const label = new Text(format.text(distance, { unit: distance ? 'pm' : '' }), TICK_STYLE);
      return label.mutate({ centerX: Math.min(distance * UNITS_PER_PICOMETER, GRID.maxX - 25), top: GRID.maxY + 5 });
    });
    const axisTitle = new Text(distanceAxisString, {
      ...TICK_STYLE,
      maxWidth: 188,
      right: GRID.maxX - 6,
      bottom: GRID.maxY - 4,
    });
    const { well, curve, levelLine, sigmaArrow, epsilonArrow, sigmaLabel, epsilonLabel } = this;
    this.children = [
      new Rectangle(GRID, { fill: CNDColorProfile.backgroundProperty }),
      new Rectangle(ZOOM_CAPSULE, { fill: look.button, cornerRadius: palette.cornerRadius }),
      this.grid,
      ...distanceLabels,
      withBacking(axisTitle, CNDColorProfile.backgroundProperty),
      ...this.energyLabels.map(({ label }) => label),
      new Node({ clipArea: Shape.bounds(GRID), pickable: false, children: [well, epsilonArrow, curve, levelLine] }),
      new Node({ pickable: false, children: [sigmaArrow, sigmaLabel, epsilonLabel] }),
      this.positionMarker,
    ];
    model.restDistanceProperty.lazyLink(() => this.drawLevel());
    this.mutate(options);
  }

  /** Shows the model's present pair, as close as its whole well allows. */
  showPair(): void {
    const { pairProperty, ljPotentialCalculator, movableAtom } = this.model;
    const span = pairProperty.value === atomPairs.oxygen ? CLOSEST_SPAN_OF_OXYGEN : CLOSEST_SPAN;
    this.positionMarker.changeColor(movableAtom.color);
    this.grid.zoomToShow(ljPotentialCalculator.getWellDepth(), GRID.maxY / span);
  }

  drawPotentialCurve(): void {
    const calculator = this.model.ljPotentialCalculator;
    const sigma = calculator.getSigma();
    const follow = (shape: Shape, from: number) => {
      for (let distance = from; distance < MAX_DISTANCE * CURVE_STEP; distance *= CURVE_STEP) {
        shape.lineTo(distance * UNITS_PER_PICOMETER, this.yAt(distance, 2));
      }
      return shape;
    };
    this.curve.shape = follow(new Shape(), CURVE_START * sigma);
    this.well.shape = follow(new Shape(), sigma).lineTo(GRID.maxX, 0).close();

    const sigmaX = sigma * UNITS_PER_PICOMETER;
    this.sigmaArrow.setTailAndTip(0, 0, sigmaX, 0);
    this.sigmaLabel.mutate({ centerX: sigmaX / 2, bottom: -1 });

    const bottom = calculator.calculateMinimumForceDistance();
    const bottomX = bottom * UNITS_PER_PICOMETER;
    this.epsilonArrow.setTailAndTip(bottomX, 0, bottomX, this.yAt(bottom, 2));
    this.epsilonLabel.mutate({ left: bottomX + 1, bottom: -1 });

    const span = GRID.maxY / this.verticalScalingFactor;
    for (const { sign, label } of this.energyLabels) {
      label.text = format.text(sign * span, sign === 0 ? {} : prefixedFormat.energy(span));
      label.mutate({ right: -8, centerY: -sign * GRID.maxY });
    }
    this.placeMarker();
    this.drawLevel();
  }

  setMarkerEnabled(isEnabled: boolean): void {
    this.positionMarker.visible = isEnabled;
  }

  setMarkerPosition(distance: number): void {
    this.markerDistance = distance;
    this.placeMarker();
  }

  /** A marker that would leave the grid waits faintly at its edge, where it can still be reached. */
  private placeMarker(): void {
    const { markerDistance: distance, positionMarker } = this;
    const x = Math.min(distance, MAX_DISTANCE) * UNITS_PER_PICOMETER;
    const y = this.yAt(distance, 1);
    positionMarker.setTranslation(x, y);
    positionMarker.opacity = distance > MAX_DISTANCE || Math.abs(y) === GRID.maxY ? 0.5 : 1;
  }

  /** At the bottom of the well there is no way to go, and no line. */
  private drawLevel(): void {
    const { ljPotentialCalculator: calculator, restDistanceProperty } = this.model;
    const start = restDistanceProperty.value;
    const bottom = calculator.calculateMinimumForceDistance();
    this.levelLine.visible = start !== bottom;
    if (this.levelLine.visible) {
      const end =
        start > bottom
          ? this.model.approximateEquivalentPotentialDistance(start)
          : Math.min(calculator.calculateOuterTurningDistance(start), MAX_DISTANCE);
      const y = this.yAt(start, 2);
      this.levelLine.setLine(start * UNITS_PER_PICOMETER, y, end * UNITS_PER_PICOMETER, y);
    }
  }

  /** Held within so many times the grid's half height: a browser draws a line to a far point slowly, or not at all. */
  private yAt(distance: number, reach: number): number {
    const y = -this.model.ljPotentialCalculator.calculateLjPotential(distance) * this.verticalScalingFactor;
    return clamp(y, reach * GRID.minY, reach * GRID.maxY);
  }
}

phases.register('InteractivePotentialDiagram', InteractivePotentialDiagram);
export default InteractivePotentialDiagram;
