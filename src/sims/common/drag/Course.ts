// Where a dragged thing can go: anywhere in the plane, along a line, or round a pivot. A course turns the travel of a
// pointer or a key into a position, which is a point, a coordinate or an angle. Points are in the model's frame.
import type Bounds2 from '#mox/Bounds2';
import type Range from '#mox/Range';
import Vector2 from '#mox/Vector2';
import live, { type Live } from '#sims/common/live';

export interface Course<T> {
  /** For a thing at `position` that is grabbed at a point: gives its position for each later point of the pointer. */
  grab(position: T, grabbed: Vector2): (point: Vector2) => T;
  /** A key's move, which is `viewDelta` on the screen and `delta` in the model. With a step, only its direction counts. */
  nudge(position: T, delta: Vector2, viewDelta: Vector2, step?: number): T;
  limit(position: T): T;
}

// What a key that would move a thing by one view unit turns it by: a press gives 5°, a held key 100° a second.
const DEGREES_PER_UNIT = 0.5;

const Course = {
  plane(bounds?: Live<Bounds2>): Course<Vector2> {
    return {
      grab(position, grabbed) {
        const offset = position.minus(grabbed);
        return (point) => point.plus(offset);
      },
      nudge: (position, { x, y }, _, step) => position.plus(new Vector2(stride(x, step), stride(y, step))),
      limit: (position) => (bounds ? live.get(bounds).closestPointTo(position) : position),
    };
  },

  line(axis: 'x' | 'y', getRange: () => Range | null): Course<number> {
    return {
      grab: (position, grabbed) => (point) => position + point[axis] - grabbed[axis],
      nudge: (position, delta, _, step) => position + stride(delta[axis], step),
      limit: (position) => getRange()?.constrainValue(position) ?? position,
    };
  },

  /** `turn` is the angle of a whole turn: 2π or 360. Only differences count, so the page says where its angle is 0. */
  circle(pivot: Live<Vector2>, turn: number, getRange: () => Range | null): Course<number> {
    const angleOf = (point: Vector2) => {
      const { x, y } = point.minus(live.get(pivot));
      return (Math.atan2(y, x) / (2 * Math.PI)) * turn;
    };
    return {
      grab(position, grabbed) {
        const offset = position - angleOf(grabbed);
        let last = position;
        return (point) => {
          // Beyond its range a thing waits at the end that is nearer to the pointer. A free one counts its turns.
          const range = getRange();
          const near = range && range.getLength() <= turn ? range.getCenter() : last;
          const angle = angleOf(point) + offset;
          last = angle + turn * Math.round((near - angle) / turn);
          return last;
        };
      },
      nudge: (position, _, { x, y }, step) => position + stride(((x || -y) * DEGREES_PER_UNIT * turn) / 360, step),
      limit: (position) => getRange()?.constrainValue(position) ?? position,
    };
  },
};

function stride(distance: number, step: number | undefined): number {
  return step === undefined ? distance : Math.sign(distance) * step;
}

export default Course;
