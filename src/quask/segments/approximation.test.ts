/*
 * Checks lengths, dash switches and fitted chains against known numbers. Options set when a piece
 * stops being halved, so the counts expected from the arch follow from its shape. Moving its
 * points would change them.
 */
import { expect, test } from 'vitest';
import Segment from '#quask/segments/Segment';
import { arc, at, cubic, expectNear, line, quadratic } from '#tests/support/curves';

const arch = quadratic([0, 0], [1, 1], [2, 0]);
const symmetricS = cubic([0, 0], [1, 1], [2, -1], [3, 0]);

test('a symmetric S is not taken for its chord', () => {
  // The middle of the S, (1.5, 0), lies on the chord, so that point alone passes. At t = 0.25 the
  // curve is 0.28 away.
  expect(Segment.isSufficientlyFlat(1e-6, 1e-6, at(0, 0), symmetricS.positionAt(0.5), at(3, 0))).toBe(true);
  expect(symmetricS.isSufficientlyFlat(1e-6, 1e-6)).toBe(false);
  expectNear(symmetricS.getArcLength(), 3.2748, 1e-4);
  expect(symmetricS.toPiecewiseLinearSegments({ distanceEpsilon: 0.01 }).length).toBeGreaterThan(1);
});

test('the levels bound how finely a length is measured', () => {
  expectNear(
    [0, 1, 15].map((levels) => arch.getArcLength(undefined, undefined, levels)),
    [2, Math.sqrt(5), 2.29559],
    1e-5,
  );
});

// Offset 4 uses up the dash of [3, 2] and 1 of its gap, leaving switches at 1, 4, 6 and 9 of 10;
// offset -1 wraps to the same phase.
test.each([
  [[3, 2], 0, [0.3, 0.5, 0.8, 1], true],
  [[3, 2], 4, [0.1, 0.4, 0.6, 0.9], false],
  [[3, 2], -1, [0.1, 0.4, 0.6, 0.9], false],
  [[2, 3], 12, [0.3, 0.5, 0.8, 1], false],
  [[4], 5, [0.3, 0.7], false],
  [[0, 6], 0, [0, 0.6, 0.6], true],
  [[], 3, [], true],
  [[0, 0], 3, [], true],
])('dashes %j from offset %f switch at %j', (pattern, offset, switches, startsInDash) => {
  const { values, arcLength, initiallyInside } = line([0, 0], [10, 0]).getDashValues(pattern, offset, 1e-10, 1e-8);
  expectNear([values, arcLength], [switches, 10]);
  expect(initiallyInside).toBe(startsInDash);
});

test('dashes are measured along a curve, and a negative one is refused', () => {
  const { values, arcLength } = arch.getDashValues([1, 0.5], 0, 1e-10, 1e-8);
  expectNear([values, arcLength], [0.42637, 0.67273, 2.29559], 1e-5);
  expect(() => arch.getDashValues([2, -1], 0, 1e-10, 1e-8)).toThrow('invalid lineDash: 2,-1');
});

// The arch rises 0.5, and 0.25 squared exceeds 0.16, so it is halved once; each half strays by
// only 0.0125. A limit of 0 uses up all 7 levels: 2^7 = 128.
test.each([
  [{ maxLevels: 0, distanceEpsilon: 0 }, 1],
  [{ minLevels: 2, distanceEpsilon: null }, 4],
  [{ distanceEpsilon: 0.16 }, 2],
  [{ curveEpsilon: 0.005 }, 4],
  [{ distanceEpsilon: 0 }, 128],
])('flattening with %j gives %i joined lines', (options, count) => {
  const lines = arch.toPiecewiseLinearSegments(options);
  expect(lines).toHaveLength(count);
  expect(lines.slice(1).every(({ start }, i) => start === lines[i].end)).toBe(true);
});

test('a curve is fitted by arcs until the error is small, and by lines where it is straight', () => {
  const coarse = { minLevels: 0, maxLevels: 0 };
  const [only, ...rest] = arch.toPiecewiseLinearOrArcSegments(coarse);
  // The circle through (0, 0), (1, 0.5) and (2, 0). At t = 0.25 the squared distance misses the
  // squared radius by 0.047, which passes the default of 10 but not 0.04.
  const expected = arc([1, -0.75], 1.25, Math.atan2(0.75, -1), Math.atan2(0.75, 1), true);
  expectNear([rest.length, only.positionAt(0.25)], [0, expected.positionAt(0.25)]);
  expect(arch.toPiecewiseLinearOrArcSegments({ ...coarse, errorThreshold: 0.04 }).length).toBeGreaterThan(1);

  const straight = quadratic([0, 0], [1, 0], [2, 0]).toPiecewiseLinearOrArcSegments();
  expect(straight.map((piece) => piece.serialize())).toMatchObject(
    [0.5, 1, 1.5, 2].map((endX) => ({ type: 'Line', endX })),
  );
});
