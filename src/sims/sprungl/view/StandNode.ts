// The stand that carries the walls and the arms: a board between two posts, whose feet are on the bench.
import footImage from 'image!SPRUNGL/foot.svg';
import Bounds2 from '#mox/Bounds2';
import cylinderFade from '#sims/common/cylinderFade';
import verticalFade from '#sims/common/verticalFade';
import SprunglColors from '#sims/sprungl/SprunglColors';
import sprungl from '#sims/sprungl/sprungl';
import Image from '#vellar/nodes/Image';
import Node from '#vellar/nodes/Node';
import Rectangle from '#vellar/nodes/Rectangle';

const { BOARD } = SprunglColors;

const FOOT_Y = 606;
const POST_TIP = 4;
const POST_XS = [27, 719];
const POST_WIDTH = 16;

class StandNode extends Node {
  /** `top` and `bottom` are the board's. It is as high as what moves in front of it, with all arrows and numbers. */
  constructor(top: number, bottom: number) {
    const [left, right] = POST_XS;
    const board = new Bounds2(left, top, right, bottom);
    const paint = verticalFade(top, bottom, BOARD.top, BOARD.bottom);
    super({
      pickable: false,
      children: [
        new Rectangle(board.shifted(0, 5), { fill: 'rgba(120, 80, 30, 0.12)' }),
        new Rectangle(board, { fill: paint, stroke: BOARD.rim, lineWidth: 1.5 }),
        ...POST_XS.map((x) => createPost(x, top - POST_TIP)),
      ],
    });
  }
}

function createPost(x: number, top: number): Node {
  const half = POST_WIDTH / 2;
  const fill = cylinderFade(half, '#b9c3d4', '#f2f6fc', '#939fb8');
  const foot = new Image(footImage, { centerX: 0, bottom: FOOT_Y + 6 });
  return new Node({ x, children: [new Rectangle(-half, top, POST_WIDTH, FOOT_Y - 12 - top, 5, 5, { fill }), foot] });
}

sprungl.register('StandNode', StandNode);
export default StandNode;
