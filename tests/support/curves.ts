// Short ways to write segments in tests, random ones of every kind, and a comparison of numbers up to rounding.
import { expect } from 'vitest';
import Ray2 from '#mox/Ray2';
import Vector2 from '#mox/Vector2';
import Arc from '#quask/segments/Arc';
import Cubic from '#quask/segments/Cubic';
import EllipticalArc from '#quask/segments/EllipticalArc';
import Line from '#quask/segments/Line';
import Quadratic from '#quask/segments/Quadratic';
import type Segment from '#quask/segments/Segment';
import type { SeededRandom } from '#tests/support/seededRandom';

/**
 * Builds segments from plain coordinate pairs, draws random ones from a seeded source, and
 * compares results within a tolerance. The short builders turn pairs into vectors, and the random
 * generator goes through them too. For the comparison, numbers, points and nested lists are first
 * flattened to one row of numbers.
 */
type XY = readonly [x: number, y: number];

export const at = (x: number, y: number) => new Vector2(x, y);

/**
 * The direction may have any length but zero: (3, 4) becomes (0.6, 0.8).
 */
export const ray = (from: XY, along: XY) => new Ray2(at(...from), at(...along).normalize());

export const line = (start: XY, end: XY) => new Line(at(...start), at(...end));

export const quadratic = (start: XY, control: XY, end: XY) => new Quadratic(at(...start), at(...control), at(...end));

export const cubic = (p0: XY, p1: XY, p2: XY, p3: XY) => new Cubic(at(...p0), at(...p1), at(...p2), at(...p3));

export const arc = (center: XY, radius: number, from: number, to: number, anticlockwise = false) =>
  new Arc(at(...center), radius, from, to, anticlockwise);

export const ellipse = (center: XY, radii: XY, rotation: number, from: number, to: number, anticlockwise = false) =>
  new EllipticalArc(at(...center), ...radii, rotation, from, to, anticlockwise);

export const KINDS = ['Line', 'Quadratic', 'Cubic', 'Arc', 'EllipticalArc'] as const;

/** A segment in a drawing of 100 units. */
export function randomSegment(random: SeededRandom, kind = random.pick(KINDS)): Segment {
  const point = (): XY => [random.number(0, 100), random.number(0, 100)];
  // One of three picks is -1, so about a third of the radii are negative, with sizes from 5 to 50.
  const radius = () => random.number(5, 50) * random.pick([1, 1, -1]);
  const angle = () => random.number(-Math.PI, Math.PI);
  // The entries are functions so that just the chosen kind draws from the random source; otherwise
  // the unused kinds would use up numbers of its sequence too.
  return {
    Line: () => line(point(), point()),
    Quadratic: () => quadratic(point(), point(), point()),
    Cubic: () => cubic(point(), point(), point(), point()),
    Arc: () => arc(point(), radius(), angle(), angle(), random.chance(0.5)),
    EllipticalArc: () => ellipse(point(), [radius(), radius()], angle(), angle(), angle(), random.chance(0.5)),
  }[kind]();
}

/** The ends of `count` equal steps of t. */
export function samplesOf(segment: Segment, count: number): Vector2[] {
  // A count of 4 gives five points, at t = 0, 0.25, 0.5, 0.75 and 1. The count must be at least 1,
  // as 0 / 0 is not a number.
  return Array.from({ length: count + 1 }, (_, i) => segment.positionAt(i / count));
}

type Numbers = number | Vector2 | readonly Numbers[];

/** Compares numbers, points and lists of them, in order; a point counts as its two coordinates. */
export function expectNear(actual: Numbers, expected: Numbers, tolerance = 1e-9): void {
  const wanted = flatten(expected);
  // A value that is near enough is replaced by the wanted one, so a failure shows just the numbers
  // that are off. With the default tolerance, 1.0000000001 counts as 1. Surplus values stay as
  // they are, and lists of unequal length fail.
  expect(flatten(actual).map((value, i) => (Math.abs(value - wanted[i]) <= tolerance ? wanted[i] : value))).toEqual(
    wanted,
  );
}

function flatten(numbers: Numbers): number[] {
  if (typeof numbers === 'number') {
    return [numbers];
  }
  // Nesting is lost, so [[1, 2], [3]] and [1, 2, 3] compare as equal.
  return numbers instanceof Vector2 ? [numbers.x, numbers.y] : numbers.flatMap(flatten);
}
