// The fifteen attributes that read and move a node by a side, a corner or the middle of its bounds, such as `left`
// and `centerTop`. Setting one moves the node in its parent's frame, however it is turned or scaled.
import type Bounds2 from '#mox/Bounds2';
import Vector2 from '#mox/Vector2';
import type NodeWithTransform from '#vellar/nodes/base/NodeWithTransform';

type Coordinate = (bounds: Bounds2) => number;

interface Placement<Value> {
  get(this: NodeWithTransform): Value;
  set(this: NodeWithTransform, value: Value): NodeWithTransform;
}

// The share of a node's coordinates below which a distance is a rounding error, and moves nothing. Smaller: a "bounds"
// listener that centers its node can move it to and fro for ever. Larger: true moves are lost.
const ROUNDING_ERROR = 4 * Number.EPSILON;

const minX: Coordinate = (bounds) => bounds.minX;
const midX: Coordinate = (bounds) => bounds.getCenterX();
const maxX: Coordinate = (bounds) => bounds.maxX;
const minY: Coordinate = (bounds) => bounds.minY;
const midY: Coordinate = (bounds) => bounds.getCenterY();
const maxY: Coordinate = (bounds) => bounds.maxY;

const PLACEMENTS = {
  leftTop: atPoint(minX, minY),
  centerTop: atPoint(midX, minY),
  rightTop: atPoint(maxX, minY),
  leftCenter: atPoint(minX, midY),
  center: atPoint(midX, midY),
  rightCenter: atPoint(maxX, midY),
  leftBottom: atPoint(minX, maxY),
  centerBottom: atPoint(midX, maxY),
  rightBottom: atPoint(maxX, maxY),
  left: atX(minX),
  right: atX(maxX),
  top: atY(minY),
  bottom: atY(maxY),
  centerX: atX(midX),
  centerY: atY(midY),
};

type Key = keyof typeof PLACEMENTS;

export type PlacementAttributes = {
  [K in Key]: (typeof PLACEMENTS)[K] extends Placement<infer V> ? Readonly<V> : never;
};

export type PlacementMethods = { [K in Key as `get${Capitalize<K>}`]: () => PlacementAttributes[K] } & {
  [K in Key as `set${Capitalize<K>}`]: <Kind>(this: Kind, value: PlacementAttributes[K]) => Kind;
};

export function definePlacementMethods(prototype: NodeWithTransform): void {
  for (const [key, { get, set }] of Object.entries(PLACEMENTS)) {
    const name = key[0].toUpperCase() + key.slice(1);
    Object.assign(prototype, { [`get${name}`]: get, [`set${name}`]: set });
  }
}

function atPoint(xOf: Coordinate, yOf: Coordinate): Placement<Vector2> {
  return {
    get() {
      const bounds = this.getBounds();
      return new Vector2(xOf(bounds), yOf(bounds));
    },
    set({ x, y }) {
      const bounds = this.getBounds();
      return move(this, bounds, x - xOf(bounds), y - yOf(bounds));
    },
  };
}

function atX(xOf: Coordinate): Placement<number> {
  return {
    get() {
      return xOf(this.getBounds());
    },
    set(x) {
      const bounds = this.getBounds();
      return move(this, bounds, x - xOf(bounds), 0);
    },
  };
}

function atY(yOf: Coordinate): Placement<number> {
  return {
    get() {
      return yOf(this.getBounds());
    },
    set(y) {
      const bounds = this.getBounds();
      return move(this, bounds, 0, y - yOf(bounds));
    },
  };
}

function move(node: NodeWithTransform, bounds: Bounds2, dx: number, dy: number): NodeWithTransform {
  const { m02, m12 } = node.getMatrix();
  return node.prependTranslation(
    isTrueMove(dx, m02, bounds.minX, bounds.maxX) ? dx : 0,
    isTrueMove(dy, m12, bounds.minY, bounds.maxY) ? dy : 0,
  );
}

/** Empty or endless bounds give distances that are not finite, and the matrix would never recover from those. */
function isTrueMove(distance: number, origin: number, min: number, max: number): boolean {
  return finiteSize(distance) > ROUNDING_ERROR * (finiteSize(origin) + finiteSize(min) + finiteSize(max));
}

function finiteSize(value: number): number {
  return Number.isFinite(value) ? Math.abs(value) : 0;
}
