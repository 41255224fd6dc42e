// The equation on top, the wire under it, then the bar of its resistance, and the three sliders at the bottom.
import resistanceString from 'string!WIRREL/resistance';
import summaryString from 'string!WIRREL/summary';
import type Fennick from '#fennick/Fennick';
import BarChart from '#sims/common/BarChart';
import ControlPanel from '#sims/common/ControlPanel';
import EquationNode from '#sims/common/EquationNode';
import palette from '#sims/common/palette';
import SimScreenView from '#sims/common/SimScreenView';
import WirrelModel from '#sims/wirrel/model/WirrelModel';
import colors from '#sims/wirrel/view/colors';
import WireNode from '#sims/wirrel/view/WireNode';
import wirrel from '#sims/wirrel/wirrel';
import Rectangle from '#vellar/nodes/Rectangle';

// Of the wire and the bar.
const LEFT = 72;
const TABLE_TOP = 464;
const PANEL_WIDTH = 305;

class WirrelScreenView extends SimScreenView {
  constructor(model: WirrelModel, fennick: Fennick) {
    super(model, { summary: summaryString, fennick });

    this.addBackground(colors.table, { top: TABLE_TOP });
    this.playArea.children = [
      createCard(12, 122),
      createCard(416, 94),
      createEquation(model),
      new WireNode(model, { x: LEFT, y: 246 }),
      createBar(model),
    ];

    const rows = [
      { quantity: model.resistivityProperty, color: colors.resistivity },
      { quantity: model.lengthProperty, color: colors.length },
      { quantity: model.areaProperty, color: colors.area },
    ];
    this.addPanels('leftBottom', ...rows.map((row) => new ControlPanel([row], { panelWidth: PANEL_WIDTH })));
  }
}

/** A white ground across the layout. */
function createCard(top: number, height: number): Rectangle {
  const { margin, cornerRadius, light } = palette;
  return new Rectangle(margin, top, 1000, height, { cornerRadius, fill: light.panel, stroke: light.border });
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
  const values = {
    numerator: [
      { value: model.resistivityProperty, fill: colors.resistivity },
      '×',
      { value: model.lengthProperty, fill: colors.length },
    ],
    denominator: [{ value: model.areaProperty, fill: colors.area }],
  };
  const result = {
    value: model.resistanceProperty,
    format: WirrelModel.RESISTANCE_FORMAT,
    range: model.resistanceRange,
    align: 'left',
    fill: colors.resistance,
  } as const;
  const terms = [{ symbol: 'R', fill: colors.resistance }, '=', letters, '=', values, '=', result];
  return new EquationNode(terms, { fontSize: 40, x: 56, y: 86 });
}

function createBar(model: WirrelModel): BarChart {
  return new BarChart(
    [{ label: resistanceString, valueProperty: model.resistanceProperty, color: colors.resistance }],
    {
      range: [0, model.resistanceRange.max],
      tickSpacing: 2,
      format: WirrelModel.RESISTANCE_FORMAT,
      isLevel: true,
      length: 860,
      barWidth: 30,
      x: LEFT,
      y: 478,
    },
  );
}

wirrel.register('WirrelScreenView', WirrelScreenView);
export default WirrelScreenView;
