// The equation and the two sliders on top, and under them the circuit on its board.
import summaryString from 'string!VOLTIX/summary';
import Bounds2 from '#mox/Bounds2';
import Shape from '#quask/Shape';
import addWorkbench from '#sims/common/addWorkbench';
import ControlPanel from '#sims/common/ControlPanel';
import createShadow from '#sims/common/createShadow';
import EquationNode from '#sims/common/EquationNode';
import palette from '#sims/common/palette';
import SimScreenView from '#sims/common/SimScreenView';
import verticalFade from '#sims/common/verticalFade';
import loop from '#sims/voltix/model/loop';
import VoltixModel from '#sims/voltix/model/VoltixModel';
import AmmeterNode from '#sims/voltix/view/AmmeterNode';
import BatteriesView from '#sims/voltix/view/BatteriesView';
import colors from '#sims/voltix/view/colors';
import FlowNode from '#sims/voltix/view/FlowNode';
import ResistorNode from '#sims/voltix/view/ResistorNode';
import Node from '#vellar/nodes/Node';
import Path from '#vellar/nodes/Path';
import Rectangle from '#vellar/nodes/Rectangle';

/**
 * Heights on the screen, as y, of the back and front edges of the bench.
 */
const BENCH = { back: 552, front: 606 };

/**
 * Leaves 50 units to the left of the wire and above it, but 106 to the right, where the meter
 * reaches 63 beyond the wire.
 */
const BOARD = new Bounds2(134, 180, 890, 598);
const RIM_WIDTH = 6;
/**
 * The wire's rectangle is 600 by 300, which is 24 by 12 pitches. Another pitch has to divide both,
 * or the wire leaves the rows of sockets.
 */
const SOCKET_PITCH = 25;

class VoltixScreenView extends SimScreenView {
  constructor(model: VoltixModel) {
    super(model, { summary: summaryString });
    const { bounds } = loop;

    this.addBackground(verticalFade(BOARD.minY, BENCH.back, 'rgba(60, 145, 225, 0)', 'rgba(60, 145, 225, 0.4)'), {
      bottom: BENCH.back,
    });
    addWorkbench(this, BENCH.back, BENCH.front, { warmsWall: false });
    // Painted in this order: the arrowheads lie on the wire and pass beneath the cells, the
    // resistor and the meter. Six cells of 82 take 492 of the upper side's 600, so a start at 54
    // leaves as much free at the other end.
    this.playArea.children = [
      createEquations(model),
      createBoard(),
      createWire(),
      new FlowNode(model),
      new BatteriesView(model, bounds.left + 54, bounds.top),
      new ResistorNode(model.resistanceProperty, { translation: bounds.centerBottom }),
      new AmmeterNode(model.currentProperty, { translation: bounds.rightCenter }),
    ];

    // The sliders work on the model's own quantities; the circuit and the equation follow through
    // their links, so nothing has to be passed on here.
    const panel = new ControlPanel([
      { quantity: model.voltageProperty, color: colors.voltage },
      { quantity: model.resistanceProperty, color: colors.resistance },
    ]);
    this.addPanels('rightTop', panel);
  }
}

/** The law in letters, and under each letter its value. */
function createEquations(model: VoltixModel): Node {
  // Must match the values below entry for entry. Both rows have the same pitch, which puts each
  // value under its letter.
  const letters = [
    { symbol: 'V', fill: colors.voltage },
    '=',
    { symbol: 'I', fill: colors.current },
    '×',
    { symbol: 'R', fill: colors.resistance },
  ];
  // Only the current brings a format, since it is a plain derived number, while the other two are
  // quantities with a unit and a step of their own. At the start the row reads 3 V = 0.150 A × 20
  // Ω.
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

/** The board on which the circuit is mounted. The wire runs along its rows of sockets. */
function createBoard(): Node {
  const { minY, maxY, width, centerBottom } = BOARD;
  const { left, top } = loop.bounds;
  // Each row is a single line, which the dashes break into dots: 0.1 drawn and 24.9 left out make
  // one pitch. Dashes begin anew with each line, and as all rows start at the same x, the dots
  // also form columns.
  const sockets = new Shape();
  // Starts one pitch above the wire and stays clear of the lower rim: rows run from 205 to 580,
  // and those at 230 and 530 lie under the wire.
  for (let y = top - SOCKET_PITCH; y < maxY - RIM_WIDTH; y += SOCKET_PITCH) {
    sockets.moveTo(left - SOCKET_PITCH, y).lineTo(BOARD.maxX - SOCKET_PITCH, y);
  }
  const face = verticalFade(minY, maxY, '#ffffff', '#eef4fb');
  return new Node({
    children: [
      createShadow(width / 2 + 14, 10, { translation: centerBottom }),
      new Rectangle(BOARD, { cornerRadius: 18, fill: '#5d7fae', y: 4 }),
      new Rectangle(BOARD, { cornerRadius: 18, fill: '#8fb0da' }),
      new Rectangle(BOARD.eroded(RIM_WIDTH), { cornerRadius: 12, fill: face }),
      // Each dash is a dot.
      new Path(sockets, { stroke: '#dbe5f2', lineWidth: 4, lineCap: 'round', lineDash: [0.1, SOCKET_PITCH - 0.1] }),
    ],
  });
}

/**
 * Draws the wire as three outlines of one rectangle: a shadow 3 lower, the body, and a narrow
 * light strand 1 higher, which makes it look round. Bounds and corner radius are those of `loop`,
 * so the arrowheads keep to its middle.
 */
function createWire(): Node {
  const strand = (stroke: string, lineWidth: number, y = 0) =>
    new Rectangle(loop.bounds, { cornerRadius: loop.cornerRadius, stroke, lineWidth, y });
  return new Node({ children: [strand(palette.shadow, 14, 3), strand('#9fadc9', 14), strand('#d5ddee', 7, -1)] });
}

export default VoltixScreenView;
