// The scene graph without a display: what a frame's bounds cost as the scene grows, and what building costs.
import Konva from 'konva';
import BoxNode from '#tests/support/BoxNode';
import Node from '#vellar/nodes/Node';
import { race, report } from './race.ts';

const MOVES = 10_000;
const NODES = 10_000;

/** Every node but the leaves has `width` children, which stand along a diagonal. */
function tree(width: number, depth: number): Node {
  if (depth === 0) {
    return new BoxNode(0, 0, 20, 20);
  }
  const children = Array.from({ length: width }, (_, i) => tree(width, depth - 1).setTranslation(i, i));
  return new Node({ children });
}

/** Moves one leaf to and fro under a watched root. `place` picks it at each level: 0 is a corner, 0.5 the middle. */
function mover(root: Node, place: number): () => void {
  root.on('bounds', () => {});
  let leaf = root;
  while (leaf.hasChildren()) {
    leaf = leaf.getChildAt(Math.floor(leaf.getChildrenCount() * place));
  }
  return () => {
    for (let i = 0; i < MOVES; i++) {
      leaf.x += i % 2 === 0 ? -0.5 : 0.5;
      root.validateWatchedBounds();
    }
  };
}

for (const [title, place] of [
  ['moving an inner leaf, ten wide', 0.5],
  ['moving a corner leaf, ten wide', 0],
] as const) {
  report(title, race({ '10,000 leaves': mover(tree(10, 4), place), '100 leaves': mover(tree(10, 2), place) }));
}

report(
  'moving an inner child',
  race({ '1,000 children': mover(tree(1000, 1), 0.5), '10 children': mover(tree(10, 1), 0.5) }),
);

const row = tree(1000, 1).children;
report(
  'reading and writing x',
  race({
    accessors() {
      for (let i = 0; i < 100 * row.length; i++) {
        row[i % row.length].x += 0.5;
      }
    },
    methods() {
      for (let i = 0; i < 100 * row.length; i++) {
        const node = row[i % row.length];
        node.setX(node.getX() + 0.5);
      }
    },
  }),
);

report(
  'building 10,000 under one parent',
  race({
    ours() {
      const parent = new Node();
      for (let i = 0; i < NODES; i++) {
        parent.addChild(new Node({ x: i, y: i }));
      }
    },
    konva() {
      const parent = new Konva.Group();
      for (let i = 0; i < NODES; i++) {
        parent.add(new Konva.Group({ x: i, y: i }));
      }
    },
  }),
);
