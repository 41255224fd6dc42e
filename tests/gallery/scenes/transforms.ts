// A tree in which every branch is the same node, under two parents.
import Vector2 from '#mox/Vector2';
import Node from '#vellar/nodes/Node';
import Rectangle from '#vellar/nodes/Rectangle';
import Color from '#vellar/util/Color';
import { GREEN, INK } from '../palette.ts';
import type { Scene } from '../Scene.ts';

const LEVELS = 6;
const SIDE = 32;

// The two branches on a square stand on the short sides of a right triangle with this angle.
const ANGLE = 0.7;

/** Its square stands on the origin, which is its lower left corner. */
function createBranch(level: number): Node {
  const fill = new Color(GREEN).blend(new Color(INK), (level / LEVELS) ** 2);
  const square = new Rectangle(0, -SIDE, SIDE, SIDE, { fill });
  if (level > 0) {
    const children = [createBranch(level - 1)];
    const apex = Vector2.createPolar(SIDE * Math.cos(ANGLE), -ANGLE).addXY(0, -SIDE);
    square.children = [
      new Node({ children, y: -SIDE, rotation: -ANGLE, scale: Math.cos(ANGLE) }),
      new Node({ children, translation: apex, rotation: Math.PI / 2 - ANGLE, scale: Math.sin(ANGLE) }),
    ];
  }
  return square;
}

export default {
  title: 'Nesting and transforms',
  description:
    'Each node turns and scales all below it. A node may have many parents: these 127 squares are seven rectangles.',
  renderers: ['svg', 'canvas', 'dom', 'webgl'],
  create() {
    const trunk = createBranch(LEVELS);
    return [new Node({ children: [trunk], x: 108, y: 152, scale: 1.1 })];
  },
} satisfies Scene;
