// The plank with its marks and its pointer, turning about the origin.
import Shape from '#quask/Shape';
import palette from '#sims/common/palette';
import verticalFade from '#sims/common/verticalFade';
import Plank from '#sims/tiltrum/model/Plank';
import scene from '#sims/tiltrum/view/scene';
import Circle from '#vellar/nodes/Circle';
import Node from '#vellar/nodes/Node';
import Path from '#vellar/nodes/Path';
import Rectangle from '#vellar/nodes/Rectangle';
import Text from '#vellar/nodes/Text';
import ShadedSphereNode from '#vellar-qorv/ShadedSphereNode';

const { SCALE } = scene;
const HALF_LENGTH = (Plank.LENGTH / 2) * SCALE;
const THICKNESS = Plank.THICKNESS * SCALE;
const NUMBERED_EVERY = 0.5;
const MARK_FONT = palette.tickFont.copy({ weight: 'bold' });

class PlankNode extends Node {
  /**
   * Also sets the radius of the dial in BalanceNode, so that the tip runs along it.
   */
  static readonly POINTER_LENGTH = 0.56 * SCALE;

  constructor(plank: Plank) {
    const board = new Rectangle(-HALF_LENGTH, 0, 2 * HALF_LENGTH, THICKNESS, {
      fill: verticalFade(0, THICKNESS, '#f7cb8c', '#dd9c52'),
      stroke: '#b5702f',
      cornerRadius: 5,
    });
    // The pointer comes first, so the board covers its upper end, and the marks lie on the board.
    super({ children: [createPointer(), board, ...Plank.PLACES.map(createMark)] });
    // A positive model angle turns counterclockwise with y up; with y down in the view the sign
    // must flip.
    plank.tiltAngleProperty.link((angle) => this.setRotation(-angle));
  }
}

function createMark(place: number): Node {
  const center = { centerX: place * SCALE, centerY: THICKNESS / 2 };
  // Places are multiples of 0.25, exact in binary, so the remainder can be compared with 0: 1.5
  // gives 0 and gets a label, 0.75 gives 0.25 and gets a dot. For −1.5 it is −0, which also equals
  // 0.
  return place % NUMBERED_EVERY === 0
    ? new Text(`${Math.abs(place)} m`, { font: MARK_FONT, fill: scene.ink, ...center })
    : new Circle(2.5, { fill: scene.ink, ...center });
}

function createPointer(): Node {
  const { POINTER_LENGTH } = PlankNode;
  const needle = new Shape().moveTo(-3.5, 0).lineTo(3.5, 0).lineTo(2.5, 80).lineTo(0, POINTER_LENGTH).lineTo(-2.5, 80);
  const brass = { mainColor: '#f2b632', highlightColor: '#fff3c2', shadowColor: '#a8690a' };
  return new Node({
    children: [new Path(needle.close(), { fill: '#d6334a' }), new ShadedSphereNode(22, { ...brass, y: 66 })],
  });
}

export default PlankNode;
