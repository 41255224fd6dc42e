// The fifteen attributes that read and move a node by a side, a corner or the middle of its bounds, such as `left`
// and `centerTop`. Setting one moves the node in its parent's frame, however it is turned or scaled.
import Vector2 from '#mox/Vector2';
import type Node from '#vellar/nodes/Node';

type Horizontal = 'minX' | 'centerX' | 'maxX';
type Vertical = 'minY' | 'centerY' | 'maxY';

// In the order in which options are applied.
const PLACEMENTS = {
  leftTop: atPoint('minX', 'minY'),
  centerTop: atPoint('centerX', 'minY'),
  rightTop: atPoint('maxX', 'minY'),
  leftCenter: atPoint('minX', 'centerY'),
  center: atPoint('centerX', 'centerY'),
  rightCenter: atPoint('maxX', 'centerY'),
  leftBottom: atPoint('minX', 'maxY'),
  centerBottom: atPoint('centerX', 'maxY'),
  rightBottom: atPoint('maxX', 'maxY'),
  left: atX('minX'),
  right: atX('maxX'),
  top: atY('minY'),
  bottom: atY('maxY'),
  centerX: atX('centerX'),
  centerY: atY('centerY'),
};

type Key = keyof typeof PLACEMENTS;

export type PlacementAttributes = { [K in Key]: (typeof PLACEMENTS)[K] extends Placement<infer V> ? V : never };

export type PlacementMethods<N> = { [K in Key as `get${Capitalize<K>}`]: () => PlacementAttributes[K] } & {
  [K in Key as `set${Capitalize<K>}`]: (value: PlacementAttributes[K]) => N;
};

export const PLACEMENT_KEYS = Object.keys(PLACEMENTS) as readonly Key[];

export function definePlacementMethods(prototype: Node): void {
  for (const [key, { get, set }] of Object.entries(PLACEMENTS)) {
    const name = key[0].toUpperCase() + key.slice(1);
    Object.assign(prototype, { [`get${name}`]: get, [`set${name}`]: set });
  }
}

interface Placement<Value> {
  get(this: Node): Value;
  set(this: Node, value: Value): Node;
}

function atPoint(horizontal: Horizontal, vertical: Vertical): Placement<Vector2> {
  return {
    get() {
      const bounds = this.getBounds();
      return new Vector2(bounds[horizontal], bounds[vertical]);
    },
    set({ x, y }) {
      const bounds = this.getBounds();
      return move(this, x - bounds[horizontal], y - bounds[vertical]);
    },
  };
}

function atX(side: Horizontal): Placement<number> {
  return {
    get() {
      return this.getBounds()[side];
    },
    set(x) {
      return move(this, x - this.getBounds()[side], 0);
    },
  };
}

function atY(side: Vertical): Placement<number> {
  return {
    get() {
      return this.getBounds()[side];
    },
    set(y) {
      return move(this, 0, y - this.getBounds()[side]);
    },
  };
}

/** Empty or endless bounds give distances that are not finite, and the matrix would never recover from those. */
function move(node: Node, dx: number, dy: number): Node {
  return node.prependTranslation(Number.isFinite(dx) ? dx : 0, Number.isFinite(dy) ? dy : 0);
}
