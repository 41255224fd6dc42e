// How upright rectangles meet. Two that only touch do not overlap, whatever the last digits of their edges say.
import type Bounds2 from '#mox/Bounds2';

export type Axis = 'x' | 'y';

const EPSILON = 1e-9;
const EDGES = { x: { min: 'minX', max: 'maxX' }, y: { min: 'minY', max: 'maxY' } } as const;

const rectangles = {
  EPSILON,

  overlap(a: Bounds2, b: Bounds2): boolean {
    return commonLength(a, b, 'x') > EPSILON && commonLength(a, b, 'y') > EPSILON;
  },

  /** The length of the edge along which they touch. */
  sharedOutline(a: Bounds2, b: Bounds2): number {
    const width = commonLength(a, b, 'x');
    const height = commonLength(a, b, 'y');
    return Math.abs(Math.min(width, height)) < EPSILON ? Math.max(width, height, 0) : 0;
  },

  /** So much of a shift as takes none of `movers` into an obstacle or out of `room`. */
  limitShift(shift: number, axis: Axis, movers: Bounds2[], obstacles: Bounds2[], room: Bounds2): number {
    const { min, max } = EDGES[axis];
    let distance = Math.abs(shift);
    for (const mover of movers) {
      distance = Math.min(distance, shift > 0 ? room[max] - mover[max] : mover[min] - room[min]);
      for (const obstacle of obstacles) {
        const gap = shift > 0 ? obstacle[min] - mover[max] : mover[min] - obstacle[max];
        if (gap > -EPSILON && commonLength(mover, obstacle, axis === 'x' ? 'y' : 'x') > EPSILON) {
          distance = Math.min(distance, gap);
        }
      }
    }
    return Math.sign(shift) * Math.max(0, distance);
  },
};

/** Negative by the gap between them, if they have none. */
function commonLength(a: Bounds2, b: Bounds2, axis: Axis): number {
  const { min, max } = EDGES[axis];
  return Math.min(a[max], b[max]) - Math.max(a[min], b[min]);
}

export default rectangles;
