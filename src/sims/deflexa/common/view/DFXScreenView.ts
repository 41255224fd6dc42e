// What the three screens share: the apparatus at the left, the window in the middle, and at the right the slider, the
// readout and the legend. A screen brings its picture of the atom.
import alphaImage from 'image!DEFLEXA/alphaParticle.png';
import alphaParticleString from 'string!DEFLEXA/alphaParticle';
import calciumString from 'string!DEFLEXA/calcium';
import goldString from 'string!DEFLEXA/gold';
import largestDeflectionString from 'string!DEFLEXA/largestDeflection';
import legendString from 'string!DEFLEXA/legend';
import mostDeflectedString from 'string!DEFLEXA/mostDeflected';
import noneYetString from 'string!DEFLEXA/noneYet';
import pathString from 'string!DEFLEXA/path';
import silverString from 'string!DEFLEXA/silver';
import Bounds2 from '#mox/Bounds2';
import Vector2 from '#mox/Vector2';
import DerivedProperty from '#pulvo/DerivedProperty';
import Shape from '#quask/Shape';
import ControlPanel from '#sims/common/ControlPanel';
import format, { type NumberFormat } from '#sims/common/format';
import palette from '#sims/common/palette';
import Readout from '#sims/common/Readout';
import SimScreenView from '#sims/common/SimScreenView';
import verticalFade from '#sims/common/verticalFade';
import DFXConstants from '#sims/deflexa/common/DFXConstants';
import type DFXBaseModel from '#sims/deflexa/common/model/DFXBaseModel';
import ApparatusNode from '#sims/deflexa/common/view/ApparatusNode';
import colors from '#sims/deflexa/common/view/colors';
import look from '#sims/deflexa/common/view/look';
import ParticlesNode from '#sims/deflexa/common/view/ParticlesNode';
import deflexa from '#sims/deflexa/deflexa';
import Image from '#vellar/nodes/Image';
import Line from '#vellar/nodes/Line';
import Node from '#vellar/nodes/Node';
import Path from '#vellar/nodes/Path';
import Rectangle from '#vellar/nodes/Rectangle';
import Text from '#vellar/nodes/Text';
import QorvFont from '#vellar-qorv/QorvFont';

type LegendEntry = readonly [icon: Node, label: string];

export interface DFXScreenViewOptions {
  summary: string;
  /** Behind the particles. Its origin, and that of the `label`, is the middle of the window. */
  atom: Node;
  /** In front of them. */
  label?: Node;
  /**
   * They stand above the three entries that all screens share.
   */
  legend: readonly LegendEntry[];
  /** Of the scale bar. */
  unit: keyof typeof FEMTOMETERS;
}

const { WINDOW_SIZE } = DFXConstants;
/**
 * In the coordinates of the play area. The apparatus gets the same bounds, so that its dashed
 * lines end at the corners of the window.
 */
const WINDOW = Bounds2.rect(190, palette.margin, WINDOW_SIZE, WINDOW_SIZE);

// The gun and the window stand on the bench.
const BENCH_TOP = 536;
/**
 * From 536 to 566 the top of the bench is seen as a gradient, and below that its front in one flat
 * color.
 */
const BENCH_EDGE = 566;

/**
 * How many femtometers, the model's unit of length, go into each unit that a scale bar can have.
 * The keys are also the values that `unit` allows.
 */
const FEMTOMETERS = { fm: 1, pm: 1000 };
const SCALE_BAR_LENGTH = 100;
/**
 * Has to be even, or no tick falls on the middle of the bar.
 */
const SCALE_BAR_PARTS = 10;

/**
 * Deflections are in radians, and `scale` turns them into degrees: 0.5 becomes about 28.6.
 */
const ANGLE_FORMAT: NumberFormat = { unit: '°', scale: 180 / Math.PI, digits: 3 };
const ELEMENT_MARKS = [
  { value: 20, label: calciumString, reach: 2 },
  { value: 47, label: silverString, reach: 2 },
  { value: DFXConstants.GOLD_PROTON_COUNT, label: goldString, reach: 2 },
];

class DFXScreenView extends SimScreenView {
  constructor(model: DFXBaseModel, { summary, atom, label, legend, unit }: DFXScreenViewOptions) {
    super(model, { summary });

    this.addBackground(verticalFade(0, BENCH_TOP, colors.backgroundProperty, colors.lowerWallProperty));
    this.addBackground(verticalFade(BENCH_TOP, BENCH_EDGE, '#d9a566', '#f6d9a8'), { top: BENCH_TOP });
    this.addBackground('#e2b478', { top: BENCH_EDGE });

    // The order is the stacking. The window's fill hides what the apparatus has behind it, then
    // come the atom, the particles and the label, and the frame goes over the cut ends of the
    // traces: its line of 6, centered 2 outside the window, covers from 1 inside the edge to 5
    // outside.
    this.playArea.children = [
      new ApparatusNode(model, WINDOW),
      new Rectangle(WINDOW, { fill: colors.windowProperty }),
      new Node({
        translation: WINDOW.center,
        pickable: false,
        children: [atom, new ParticlesNode(model), ...(label ? [label] : [])],
      }),
      new Rectangle(WINDOW.dilated(2), { stroke: colors.bezelProperty, lineWidth: 6, cornerRadius: 8 }),
      createScaleBar(model, unit),
    ];

    const entries: LegendEntry[] = [
      ...legend,
      [new Image(alphaImage, { maxWidth: 20 }), alphaParticleString],
      [new Line(0, 0, 26, 0, { stroke: colors.traceProperty, lineWidth: 1.5 }), pathString],
      [new Line(0, 0, 26, 0, { stroke: colors.litTraceProperty, lineWidth: 3.5 }), mostDeflectedString],
    ];
    this.addPanels(
      'rightTop',
      new ControlPanel([{ quantity: model.protonCountProperty, marks: ELEMENT_MARKS }], { look }),
      new ControlPanel([{ heading: largestDeflectionString }, createDeflectionRow(model)], { look }),
      new ControlPanel([{ heading: legendString }, ...entries.map(createLegendRow)], { look }),
    );
  }
}

function createScaleBar(model: DFXBaseModel, unit: keyof typeof FEMTOMETERS): Node {
  // Half the bar in view units: its length in femtometers times the view units per femtometer,
  // halved. In a window 400 pm wide, a bar of 100 pm would take up a quarter of the width.
  const half = (SCALE_BAR_LENGTH * FEMTOMETERS[unit] * WINDOW_SIZE) / model.bounds.width / 2;
  const lines = Shape.lineSegment(-half, 0, half, 0);
  for (let tick = 0; tick <= SCALE_BAR_PARTS; tick++) {
    // Runs evenly from one end to the other: tick 0 is at −half, tick 5 at 0 and tick 10 at half.
    const x = half * ((2 * tick) / SCALE_BAR_PARTS - 1);
    // Ticks 0, 5 and 10 are the long ones. They point up, as y grows downward here.
    lines.moveTo(x, 0).lineTo(x, tick % (SCALE_BAR_PARTS / 2) === 0 ? -11 : -6);
  }
  const bar = new Path(lines, { lineCap: 'round', stroke: palette.light.text, lineWidth: 2 });
  const length = new Text(format.text(SCALE_BAR_LENGTH, { unit }), {
    font: palette.boldFont,
    fill: palette.light.text,
    centerTop: new Vector2(0, 6),
  });
  return new Node({ children: [bar, length], translation: WINDOW.centerBottom.plusXY(0, 32) });
}

function createDeflectionRow({ mostDeflectedProperty }: DFXBaseModel): Node {
  // Without a record the chain gives undefined. It has to become null, because the listener below
  // compares with null alone.
  const angleProperty = new DerivedProperty([mostDeflectedProperty], (most) => most?.trajectory.deflection ?? null);
  const readout = new Readout(angleProperty, {
    format: ANGLE_FORMAT,
    spokenLabel: largestDeflectionString,
    font: new QorvFont({ size: 40, weight: 'bold' }),
    fill: colors.litTraceProperty,
    align: 'center',
    x: palette.rowWidth / 2,
    y: 44,
  });
  const note = new Text(noneYetString, {
    font: palette.font,
    fill: look.mutedText,
    maxWidth: palette.rowWidth,
    y: 32,
  });
  // The readout stays in the parallel document.
  angleProperty.link((angle) => {
    // An angle of 0 is a result and shows as a number; the note stands only for having no record.
    note.visible = angle === null;
    readout.opacity = angle === null ? 0 : 1;
  });
  // Fixed bounds keep the panel at one size, whichever of the two shows and however wide the
  // number is.
  return new Node({ children: [readout, note], localBounds: new Bounds2(0, 0, palette.rowWidth, 58) });
}

/**
 * Moves the icon itself instead of a copy, so an entry needs a node of its own that is not shown
 * elsewhere. Icons are centered at x = 16 and texts start at 42, so an icon 28 wide ends at 30 and
 * leaves a gap of 12. The fixed height keeps the rows even, whatever the icon.
 */
function createLegendRow([icon, label]: LegendEntry): Node {
  const text = new Text(label, { font: palette.font, fill: look.text, maxWidth: palette.rowWidth - 42 });
  return new Node({
    children: [icon.setCenter(new Vector2(16, 18)), text.setLeftCenter(new Vector2(42, 18))],
    localBounds: new Bounds2(0, 0, palette.rowWidth, 36),
    tagName: 'p',
    innerContent: label,
  });
}

deflexa.register('DFXScreenView', DFXScreenView);
export default DFXScreenView;
