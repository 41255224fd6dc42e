// The equation on the wall, the wire under it, a meter of its resistance on the bench, and the three sliders below.
import standImage from 'image!WIRREL/stand.svg';
import resistanceString from 'string!WIRREL/resistance';
import summaryString from 'string!WIRREL/summary';
import type Fennick from '#fennick/Fennick';
import Bounds2 from '#mox/Bounds2';
import Vector2 from '#mox/Vector2';
import addWorkbench from '#sims/common/addWorkbench';
import BarChart from '#sims/common/BarChart';
import ControlPanel from '#sims/common/ControlPanel';
import EquationNode from '#sims/common/EquationNode';
import palette from '#sims/common/palette';
import SimScreenView from '#sims/common/SimScreenView';
import verticalFade from '#sims/common/verticalFade';
import WirrelModel from '#sims/wirrel/model/WirrelModel';
import colors from '#sims/wirrel/view/colors';
import WireNode from '#sims/wirrel/view/WireNode';
import wirrel from '#sims/wirrel/wirrel';
import Image from '#vellar/nodes/Image';
import Node from '#vellar/nodes/Node';
import Rectangle from '#vellar/nodes/Rectangle';

/**
 * Lays out the play area and the control panels around one model. Equation, wire, meter and panels
 * are handed the model or its properties, and no code here copies a value from one to another. The
 * constants are in the view's coordinates and tie the parts together: the stand is placed from the
 * bench's front edge, and bar, case and shadow are all derived from the meter's window.
 */
const WIRE_ORIGIN = new Vector2(132, 238);
const BENCH = { back: 446, front: 514 };
const WINDOW = new Bounds2(144, 416, 980, 494);
const PANEL_WIDTH = 305;

class WirrelScreenView extends SimScreenView {
  constructor(model: WirrelModel, fennick: Fennick) {
    super(model, { summary: summaryString, fennick });

    addWorkbench(this, BENCH.back, BENCH.front);
    // The wire comes after the stand, and so is drawn over it. The stand's bottom is at 514 - 8 =
    // 506, a little behind the front edge of the bench.
    this.playArea.children = [
      createEquation(model),
      new Image(standImage, { centerX: 56, bottom: BENCH.front - 8 }),
      new WireNode(model, { translation: WIRE_ORIGIN }),
      createMeter(model),
    ];

    const rows = [
      { quantity: model.resistivityProperty, color: colors.resistivity },
      { quantity: model.lengthProperty, color: colors.length },
      { quantity: model.areaProperty, color: colors.area },
    ];
    // Each row gets a panel of its own, hence the one-element array. A single panel given all of
    // the rows would hold the three sliders together.
    this.addPanels('leftBottom', ...rows.map((row) => new ControlPanel([row], { panelWidth: PANEL_WIDTH })));
  }
}

/** The law in letters, then with the values, then the result. */
function createEquation(model: WirrelModel): EquationNode {
  const letters = {
    numerator: [
      { symbol: 'ρ', fill: colors.resistivity },
      { symbol: 'L', fill: colors.length },
    ],
    denominator: [{ symbol: 'A', fill: colors.area }],
  };
  // Same shape as the letters, so that each value stands where its symbol does. The entries are
  // the properties themselves, not numbers read once.
  const values = {
    numerator: [
      { value: model.resistivityProperty, fill: colors.resistivity },
      '×',
      { value: model.lengthProperty, fill: colors.length },
    ],
    denominator: [{ value: model.areaProperty, fill: colors.area }],
  };
  // Without "as const" the type of align would widen from 'left' to string.
  const result = {
    value: model.resistanceProperty,
    format: WirrelModel.RESISTANCE_FORMAT,
    range: model.resistanceRange,
    align: 'left',
    fill: colors.resistance,
  } as const;
  const terms = [{ symbol: 'R', fill: colors.resistance }, '=', letters, '=', values, '=', result];
  return new EquationNode(terms, { fontSize: 40, x: 124, y: 75 });
}

/** The bar in an instrument's case. */
function createMeter(model: WirrelModel): Node {
  // The bar starts 24 inside the window and is 836 - 48 = 788 long, so it runs from x = 168 to 956
  // and leaves 24 free at the other end too.
  const bar = new BarChart(
    [{ label: resistanceString, valueProperty: model.resistanceProperty, color: colors.litResistance }],
    {
      range: [0, model.resistanceRange.max],
      tickSpacing: 2,
      format: WirrelModel.RESISTANCE_FORMAT,
      isLevel: true,
      length: WINDOW.width - 48,
      barWidth: 22,
      look: palette.dark,
      x: WINDOW.minX + 24,
      y: WINDOW.minY + 50,
    },
  );
  // The case extends 12 past the window at the sides and 7 above and below: x from 132 to 992, y
  // from 409 to 501.
  const body = WINDOW.dilatedXY(12, 7);
  // Drawn from back to front. The shadow is a strip 14 high, 8 wider than the case on either side;
  // moved down by 6 it spans y from 493 to 507, so only its lowest 6 units and its ends show
  // around the case.
  const children = [
    new Rectangle(
      body
        .dilatedX(8)
        .withMinY(body.maxY - 14)
        .shifted(0, 6),
      { fill: palette.shadow, cornerRadius: 7 },
    ),
    new Rectangle(body, { fill: verticalFade(body.minY, body.maxY, '#a868e0', '#5c2a9c'), cornerRadius: 16 }),
    new Rectangle(WINDOW, { fill: colors.meterWindow, cornerRadius: 10 }),
    bar,
  ];
  return new Node({ children });
}

wirrel.register('WirrelScreenView', WirrelScreenView);
export default WirrelScreenView;
