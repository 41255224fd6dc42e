// The bench: two spheres over a ruler, the force on each above them, and under them a panel for each one's quantity.
import distanceString from 'string!QUADRIX/distance';
import Bounds2 from '#mox/Bounds2';
import Property from '#pulvo/Property';
import addWorkbench, { type WorkbenchColors } from '#sims/common/addWorkbench';
import ControlPanel from '#sims/common/ControlPanel';
import format from '#sims/common/format';
import palette, { type Look } from '#sims/common/palette';
import Readout from '#sims/common/Readout';
import SimScreenView, { type SimScreenViewOptions } from '#sims/common/SimScreenView';
import verticalFade from '#sims/common/verticalFade';
import type BenchModel from '#sims/quadrix/model/BenchModel';
import type { LengthUnit, Pair } from '#sims/quadrix/model/BenchModel';
import QDRXConstants from '#sims/quadrix/QDRXConstants';
import type BallNode from '#sims/quadrix/view/BallNode';
import ForceNode, { type ForceColors } from '#sims/quadrix/view/ForceNode';
import layout from '#sims/quadrix/view/layout';
import QDRXGridNode from '#sims/quadrix/view/QDRXGridNode';
import SphereNode from '#sims/quadrix/view/SphereNode';
import Node from '#vellar/nodes/Node';
import Rectangle from '#vellar/nodes/Rectangle';
import type { PaintValue } from '#vellar/util/PaintDef';
import ArrowNode from '#vellar-qorv/ArrowNode';
import RulerNode from '#vellar-qorv/RulerNode';

export interface BenchScreenViewOptions extends SimScreenViewOptions {
  balls: Pair<BallNode>;
  /** View units a newton. */
  arrowScale: number;
  colors: ForceColors;
  /** Under the ruler. Without one, the spheres have no posts either. */
  hasTable: boolean;
  /** Wood by default. */
  tableColors?: WorkbenchColors;
  /** Behind everything, over the screen's own color. */
  backdrop?: PaintValue;
  look?: Look;
}

const { transform, rulerTop, rulerBottom } = layout;
const { LEFT_OBJECT_BOUNDARY: LEFT_END, RIGHT_OBJECT_BOUNDARY: RIGHT_END } = QDRXConstants;
const SIDES = [0, 1] as const;

const PANEL_WIDTH = 464;
const RULER_INK = '#6b3c0c';

// From the middle of a post to the distance's label. Under a large sphere the drag cue comes down to the label's height.
const POST_CLEARANCE = 6;
const CUE_CLEARANCE = 22;

class BenchScreenView extends SimScreenView {
  constructor(
    model: BenchModel,
    {
      balls,
      arrowScale,
      colors,
      hasTable,
      tableColors,
      backdrop,
      look = palette.light,
      ...options
    }: BenchScreenViewOptions,
  ) {
    super(model, options);

    if (backdrop) {
      this.addBackground(backdrop);
    }
    if (hasTable) {
      // On a warmed wall the backings of the texts would show as patches.
      addWorkbench(this, rulerBottom - 22, rulerBottom + 12, { warmsWall: false, colors: tableColors });
    }
    this.playArea.children = [
      createGrid(),
      createRuler(model.unit),
      ...SIDES.map((side) => new SphereNode(model, side, balls[side], { hasPost: hasTable, look })),
      createDistanceArrow(model, colors),
      ...SIDES.map((side) => new ForceNode(model, side, arrowScale, colors)),
    ];

    const panels = model.spheres.map(
      ({ quantity }, side) =>
        new ControlPanel([{ quantity, color: balls[side].color }], { panelWidth: PANEL_WIDTH, look }),
    );
    this.addPanels('leftBottom', ...panels);
  }
}

function createGrid(): Node {
  // The first line lies one unit left of the bounds.
  const [left, right] = [LEFT_END, RIGHT_END].map((end) => transform.modelToViewX(end) + 1);
  const bounds = new Bounds2(left, layout.gridTop, right, rulerTop);
  return new QDRXGridNode(1, bounds, transform, { stroke: 'rgba(128, 128, 128, 0.35)' });
}

function createRuler({ format: { scale, unit = '' } }: LengthUnit): Node {
  const length = RIGHT_END - LEFT_END;
  const height = rulerBottom - rulerTop;
  const labels = Array.from({ length: length + 1 }, (_, index) => format.number(LEFT_END + index, { scale }));
  const ruler = new RulerNode(length * layout.unitWidth, height, layout.unitWidth, labels, unit, {
    insetsWidth: 30,
    minorTicksPerMajorTick: 9,
    unitsMajorTickIndex: -LEFT_END,
    unitsSpacing: 5,
    tickMarksOnBottom: false,
    majorTickHeight: 14,
    minorTickHeight: 8,
    majorTickLineWidth: 2,
    majorTickStroke: RULER_INK,
    minorTickStroke: RULER_INK,
    backgroundFill: verticalFade(0, height, '#ffeb99', '#f7b53b'),
    backgroundStroke: '#d9961f',
    centerX: transform.modelToViewX(0),
    y: rulerTop,
  });
  const shadow = new Rectangle(ruler.bounds.shifted(3, 4), { fill: palette.shadow, cornerRadius: 4 });
  return new Node({ children: [shadow, ruler] });
}

/** From center to center, with the distance above it, or beside it where it would cover the posts. */
function createDistanceArrow({ spheres, distanceProperty, unit }: BenchModel, { text, backing }: ForceColors): Node {
  const arrow = new ArrowNode(0, 0, 0, 0, { doubleHead: true, tailWidth: 3, fill: text, stroke: null });
  const label = new Readout(distanceProperty, {
    symbol: '<i>r</i>',
    spokenLabel: distanceString,
    format: unit.format,
    align: 'center',
    font: palette.boldFont.copy({ size: 24 }),
    fill: text,
    backing,
    y: -12,
  });
  const [left, right] = spheres;
  const geometry = [left.positionProperty, right.positionProperty, left.radiusProperty, right.radiusProperty] as const;
  // The label's width follows the distance, which is told last.
  Property.multilink([...geometry, distanceProperty], (leftPosition, rightPosition, leftRadius, rightRadius, _) => {
    // Not from the arrow's bounds: a reset tells of one sphere first, and the arrow may then have no length.
    const [leftX, rightX] = [transform.modelToViewX(leftPosition), transform.modelToViewX(rightPosition)];
    arrow.setTailAndTip(leftX, 0, rightX, 0);

    const hasLargeSphere = Math.max(leftRadius, rightRadius) > QDRXConstants.CONSTANT_RADIUS;
    const reach = label.width / 2 + (hasLargeSphere ? CUE_CLEARANCE : POST_CLEARANCE);
    if (2 * reach <= rightX - leftX) {
      label.x = (leftX + rightX) / 2;
    } else {
      label.x = leftX - 2 * reach > palette.margin ? leftX - reach : rightX + reach;
    }
  });
  return new Node({ children: [label, arrow], y: layout.distanceY, pickable: false });
}

export default BenchScreenView;
