// The equation on top, the circuit under it, and the two sliders at the right.
import summaryString from 'string!VOLTIX/summary';
import ControlPanel from '#sims/common/ControlPanel';
import EquationNode from '#sims/common/EquationNode';
import palette from '#sims/common/palette';
import SimScreenView from '#sims/common/SimScreenView';
import loop from '#sims/voltix/model/loop';
import VoltixModel from '#sims/voltix/model/VoltixModel';
import AmmeterNode from '#sims/voltix/view/AmmeterNode';
import BatteriesView from '#sims/voltix/view/BatteriesView';
import colors from '#sims/voltix/view/colors';
import FlowNode from '#sims/voltix/view/FlowNode';
import ResistorNode from '#sims/voltix/view/ResistorNode';
import Node from '#vellar/nodes/Node';
import Rectangle from '#vellar/nodes/Rectangle';

class VoltixScreenView extends SimScreenView {
  constructor(model: VoltixModel) {
    super(model, { summary: summaryString });
    const { bounds } = loop;

    this.playArea.children = [
      createEquations(model),
      createWire(),
      new FlowNode(model),
      new BatteriesView(model, 130, bounds.top),
      new ResistorNode(model.resistanceProperty, { translation: bounds.centerBottom }),
      new AmmeterNode(model.currentProperty, { translation: bounds.rightCenter }),
    ];

    const panel = new ControlPanel([
      { quantity: model.voltageProperty, color: colors.voltage },
      { quantity: model.resistanceProperty, color: colors.resistance },
    ]);
    this.addPanels('rightTop', panel);
  }
}

/** The law in letters, and under each letter its value. */
function createEquations(model: VoltixModel): Node {
  const letters = [
    { symbol: 'V', fill: colors.voltage },
    '=',
    { symbol: 'I', fill: colors.current },
    '×',
    { symbol: 'R', fill: colors.resistance },
  ];
  const values = [
    { value: model.voltageProperty, fill: colors.voltage },
    '=',
    { value: model.currentProperty, format: VoltixModel.CURRENT_FORMAT, fill: colors.current },
    '×',
    { value: model.resistanceProperty, fill: colors.resistance },
  ];
  return new Node({
    x: 136,
    children: [
      new EquationNode(letters, { fontSize: 64, pitch: 120, y: 90 }),
      new EquationNode(values, { fontSize: 28, pitch: 120, y: 136 }),
    ],
  });
}

function createWire(): Node {
  const strand = (stroke: string, lineWidth: number, y = 0) =>
    new Rectangle(loop.bounds, { cornerRadius: loop.cornerRadius, stroke, lineWidth, y });
  return new Node({ children: [strand(palette.shadow, 14, 3), strand('#9fadc9', 14), strand('#d5ddee', 7, -1)] });
}

export default VoltixScreenView;
