// The equation on top, the wire under it, the bar of its resistance at the bottom, and the three sliders at the right.
import resistanceString from 'string!WIRREL/resistance';
import summaryString from 'string!WIRREL/summary';
import type Fennick from '#fennick/Fennick';
import BarChart from '#sims/common/BarChart';
import ControlPanel from '#sims/common/ControlPanel';
import EquationNode from '#sims/common/EquationNode';
import SimScreenView from '#sims/common/SimScreenView';
import WirrelModel from '#sims/wirrel/model/WirrelModel';
import colors from '#sims/wirrel/view/colors';
import WireNode from '#sims/wirrel/view/WireNode';
import wirrel from '#sims/wirrel/wirrel';

class WirrelScreenView extends SimScreenView {
  constructor(model: WirrelModel, fennick: Fennick) {
    super(model, { summary: summaryString, fennick });

    this.playArea.children = [createEquation(model), new WireNode(model, { x: 100, y: 290 }), createBar(model)];

    const panel = new ControlPanel([
      { quantity: model.resistivityProperty, color: colors.resistivity },
      { quantity: model.lengthProperty, color: colors.length },
      { quantity: model.areaProperty, color: colors.area },
    ]);
    this.addPanels('rightTop', panel);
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
  return new EquationNode(terms, { fontSize: 30, x: 40, y: 98 });
}

function createBar(model: WirrelModel): BarChart {
  return new BarChart(
    [{ label: resistanceString, valueProperty: model.resistanceProperty, color: colors.resistance }],
    {
      range: [0, model.resistanceRange.max],
      tickSpacing: 2,
      format: WirrelModel.RESISTANCE_FORMAT,
      isLevel: true,
      length: 600,
      barWidth: 36,
      x: 100,
      y: 556,
    },
  );
}

wirrel.register('WirrelScreenView', WirrelScreenView);
export default WirrelScreenView;
