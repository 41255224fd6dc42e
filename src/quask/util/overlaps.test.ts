/*
 * Checks where two segments of one kind coincide, as parameter ranges on both of them. Expected
 * ranges come from cutting known pieces out of one curve, from arcs with simple angles and from
 * polynomials with a known substitution. The cases also fix what counts as no overlap: mere
 * contact is enough for lines but not for arcs.
 */
import { expect, test } from 'vitest';
import Arc from '#quask/segments/Arc';
import EllipticalArc from '#quask/segments/EllipticalArc';
import Line from '#quask/segments/Line';
import Segment from '#quask/segments/Segment';
import Overlap from '#quask/util/Overlap';
import { arc, ellipse, expectNear, KINDS, line, randomSegment } from '#tests/support/curves';
import seededRandom from '#tests/support/seededRandom';

const { PI } = Math;

const rangesOf = (overlaps: Overlap[]) => overlaps.map(({ t0, t1, qt0, qt1 }) => [t0, t1, qt0, qt1]);

// The map -2t + 1.5 gives 1 at t = 0.25 and 0 at t = 0.75, yet the second range is listed in
// ascending order. In the last row the map starts just past 1, and the ranges must still stay
// within 0 to 1.
test.each([
  [-2, 1.5, [0.25, 0.75, 0, 1]],
  [0.5, 0.25, [0, 1, 0.25, 0.75]],
  [1, 1 + 5e-9, [0, 0, 1, 1]],
])('the map %f·t + %f covers %j', (a, b, ranges) => {
  expectNear(rangesOf([new Overlap(a, b)]), ranges, 0);
});

test.each(KINDS)('two pieces of one %s overlap where both are, in either direction, and another does not', (kind) => {
  const random = seededRandom(3);
  const overlapsOf = (a: Segment, b: Segment) =>
    (qorv.quask[kind].getOverlaps as (a: Segment, b: Segment) => Overlap[])(a, b);
  for (let i = 0; i < 30; i++) {
    const whole = randomSegment(random, kind);
    const [head, tail] = [whole.slice(0, 0.5), whole.slice(0.2, 1)];
    // The pieces share 0.2 to 0.5 of the whole: from 0.2 / 0.5 = 0.4 on the head, and up to 0.3 /
    // 0.8 = 0.375 on the tail.
    expectNear(rangesOf(overlapsOf(head, tail)), [0.4, 1, 0, 0.375]);
    expectNear(rangesOf(overlapsOf(head, tail.reversed())), [0.4, 1, 0.625, 1]);
    // The sorted ranges do not show direction, but the map does: the head's end lands on 1 -
    // 0.375.
    expectNear(overlapsOf(head, tail.reversed())[0].apply(1), 0.625);
    expect([...overlapsOf(head, whole.slice(0.6, 1)), ...overlapsOf(head, randomSegment(random, kind))]).toEqual([]);
  }
});

test('lines overlap within the tolerance, also in a single point', () => {
  const base = line([0, 0], [1, 0]);
  const above = line([0, 0.01], [1, 0.01]);
  expect([Line.getOverlaps(base, above).length, Line.getOverlaps(base, above, 0.02).length]).toEqual([0, 1]);
  expectNear(rangesOf(Line.getOverlaps(base, line([1, 0], [2, 0]))), [1, 1, 0, 0]);
});

test('arcs can overlap at both ends, but not in a single point', () => {
  const threeQuarters = arc([0, 0], 1, 0, 1.5 * PI);
  expectNear(rangesOf(Arc.getOverlaps(threeQuarters, arc([0, 0], 1, PI, 2.5 * PI))), [
    [2 / 3, 1, 0, 1 / 3],
    [0, 1 / 3, 2 / 3, 1],
  ]);
  // These arcs meet at 1.5π and again at 0, but share no angle between.
  expect(Arc.getOverlaps(threeQuarters, arc([0, 0], 1, 1.5 * PI, 2 * PI))).toEqual([]);
});

test('an ellipse turned by π is the same ellipse, one turned by less is not', () => {
  const quarter = ellipse([0, 0], [2, 1], 0, 0, PI / 2);
  const overlapsAt = (rotation: number) =>
    EllipticalArc.getOverlaps(quarter, ellipse([0, 0], [2, 1], rotation, PI, 1.5 * PI));
  // Starting at π on an ellipse turned by π leads back to the quarter's own start, so the whole
  // ranges match.
  expectNear([rangesOf(overlapsAt(PI)), rangesOf(overlapsAt(3))], [[0, 1, 0, 1], []]);
});

test('polynomials are matched by their highest coefficients', () => {
  // With q(t) = 1 + t + t² + t³ or its lower terms, each p(t) is q(2t + 1).
  expect(Segment.polynomialGetOverlapCubic(4, 12, 16, 8, 1, 1, 1, 1)).toEqual({ a: 2, b: 1 });
  expect(Segment.polynomialGetOverlapCubic(3, 6, 4, 0, 1, 1, 1, 0)).toEqual({ a: 2, b: 1 });
  // The leading ratio -4 has no real square root, so no real map exists.
  expect(Segment.polynomialGetOverlapQuadratic(3, 6, -4, 1, 1, 1)).toBeNull();
  // Constants leave the map undetermined: equal ones give true, different ones null.
  expect([1, 2].map((p0) => Segment.polynomialGetOverlapLinear(p0, 0, 1, 0))).toEqual([true, null]);
});
