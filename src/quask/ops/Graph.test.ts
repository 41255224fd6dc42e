/*
 * Checks the boolean operations on shapes, and clipping, mainly by area, because signed areas can
 * be compared without fixing where an outline starts. Small fixtures come first, with areas worked
 * out by hand, then inputs that strain the merging of nearby points, then clipping, where the
 * exact points and their direction count. Last come pairs drawn from seeded generators, for which
 * no result is known beforehand: these are held to an area identity and to point tests against the
 * operands. The seeds are loop counters, so a failing pair comes back on the next run.
 */
import { describe, expect, onTestFinished, test, vi } from 'vitest';
import Matrix3 from '#mox/Matrix3';
import Shape from '#quask/Shape';
import type Subpath from '#quask/util/Subpath';
import { at, expectNear } from '#tests/support/curves';
import randomPath from '#tests/support/randomPath';
import seededRandom, { type SeededRandom } from '#tests/support/seededRandom';

const { PI } = Math;

const square = (x: number, y: number, side: number) => Shape.rect(x, y, side, side);

/**
 * One number for each subpath, in subpath order: positive for an outline, negative for a hole. A
 * square of side 10 around a hole of side 2 gives [100, -4].
 */
const signedAreasOf = ({ subpaths }: Shape) =>
  subpaths.map(({ segments }) => segments.reduce((sum, segment) => sum + segment.getSignedAreaFragment(), 0));

/** Like `0,0 5,0 5,5 z`. */
function cornersOf({ points, closed }: Subpath): string {
  // The unary plus drops trailing zeros and also turns `-0.000000` into a number that prints as
  // `0`, so rounding noise around zero cannot change the text.
  return [...points.map(({ x, y }) => `${+x.toFixed(6)},${+y.toFixed(6)}`), ...(closed ? ['z'] : [])].join(' ');
}

// The four lists are the areas after union, intersection, difference and xor. For the overlapping
// squares the shared part is 5 by 5, so the union is 100 + 100 - 25 = 175, and the xor is two
// outlines of 75 that touch only at points.
test.each<[string, Shape, ...number[][]]>([
  ['apart', square(20, 0, 2), [100, 4], [], [100], [100, 4]],
  ['inside', square(2, 2, 2), [100], [4], [100, -4], [100, -4]],
  ['the same', square(0, 0, 10), [100], [100], [], []],
  ['the same, traced backward and left open', new Shape('M0 0 V10 H10 V0'), [100], [100], [], []],
  ['overlapping', square(5, 5, 10), [175], [25], [75], [75, 75]],
  ['sharing part of a side', square(10, 2, 2), [104], [], [100], [104]],
  ['touching at a corner', square(10, 10, 2), [100, 4], [], [100], [100, 4]],
  [
    'a circle touching all sides',
    Shape.circle(5, 5, 5),
    [100],
    [25 * PI],
    ...Array(2).fill(Array(4).fill(25 - 6.25 * PI)),
  ],
  ['empty', new Shape(), [100], [], [100], [100]],
])('the outlines of a square combined with a shape that is %s', (_name, other, ...expected) => {
  const base = square(0, 0, 10);
  // The order must match that of the expected lists, which are looked up by index.
  const results = [
    base.shapeUnion(other),
    base.shapeIntersection(other),
    base.shapeDifference(other),
    base.shapeXor(other),
  ];
  for (const [i, result] of results.entries()) {
    expectNear(signedAreasOf(result), expected[i]);
  }
});

test('lists of shapes are combined at once, and each outline is followed by its holes', () => {
  const nested = [square(0, 0, 10), square(2, 2, 6), square(4, 4, 2), square(1, 1, 8)];
  // The sides are 10, 8, 6 and 2 from the outside in. An odd number of squares covers the ring
  // between 10 and 8 and the one between 6 and 2, hence 100 with hole -64, then 36 with hole -4.
  expect([Shape.union, Shape.intersection, Shape.xor].map((combine) => signedAreasOf(combine(nested)))).toEqual([
    [100],
    [4],
    [100, -64, 36, -4],
  ]);
  // With no operands the intersection filter accepts even the unbounded face, since `every` holds
  // for an empty list. That face has no boundary, so the result must still be empty.
  expect([Shape.union, Shape.intersection, Shape.xor].flatMap((combine) => combine([]).subpaths)).toEqual([]);
});

test('results keep true curves, and join lines that continue one another', () => {
  const lens = Shape.circle(0, 0, 5).shapeIntersection(Shape.circle(0, 6, 5));
  // `toMatchObject` also compares the length of the list, so each side of the lens has to be a
  // single arc between (4, 3) and (-4, 3).
  expect(lens.subpaths[0].segments.map((segment) => segment.serialize())).toMatchObject(
    Array(2).fill({ type: 'Arc', radius: 5 }),
  );
  expect(
    square(0, 0, 1)
      .shapeUnion(square(1, 0, 1))
      .subpaths.map(cornersOf),
  ).toEqual(['0,0 2,0 2,1 0,1 0,0 z']);
});

// Covering means any winding but 0. The halves of the bow tie wind opposite ways and both count,
// the doubled square winds twice and counts once, and the inner square at the end of the bridge
// runs against the outer one, which makes it a hole.
test.each<[string, string, number[]]>([
  ['a bow tie', 'M0 0 L2 2 L2 0 L0 2 Z', [1, 1]],
  ['a square traced twice', 'M0 0 H2 V2 H0 Z M0 0 H2 V2 H0 Z', [4]],
  ['a spike, and a bridge to a hole', 'M0 0 H4 H9 H4 V4 H0 V0 L1 1 V2 H2 V1 H1 Z', [16, -1]],
  ['a closed drop', 'M0 0 C10 10 -10 10 0 0', [30]],
  ['a crossing near the end of a very long side', 'M0 0 H1e6 V1 H0 Z M1 -1 H2 V2 H1 Z', [1e6 + 2]],
])('simplifying %s', (_name, text, areas) => {
  expectNear(signedAreasOf(new Shape(text).getSimplifiedAreaShape()), areas);
});

test('a result owns its segments and its points', () => {
  const operand = square(0, 0, 10);
  // Neither operation has to cut the operand's sides, so its own segments could end up in the
  // results unless they are copied.
  const results = [operand.shapeUnion(square(20, 0, 2)), operand.shapeClip(square(-5, -5, 20))];
  const listener = vi.fn();
  for (const result of results) {
    result.on('invalidated', listener);
  }
  operand.subpaths[0].points[0].setXY(-50, -50);
  operand.invalidatePoints();
  expect(listener).not.toHaveBeenCalled();
  expect(results.map((result) => result.getNonoverlappingArea())).toEqual([104, 100]);
});

test('a result far from the origin has its exact area, though its segments meet only nearly', () => {
  // The last side starts 1e-6 beside the end of the one before, less than the first merge distance
  // of 1e-5, and no side leads back to the start.
  const sides = new Shape('M0 1e6 h10 v10 M10.000001 1000010 H0').subpaths.flatMap(({ segments }) => segments);
  expectNear(Shape.segments(sides).getArea(), 100, 0.01);
});

test('no part is lost where two outlines cross at a very small angle', () => {
  const twisted = new Shape('M40 10 C50 20 40 40 70 80 Z');
  // The shift is about four times the first merge distance, so the outlines stay apart except near
  // their crossings. It adds far less area than a lost part would take away.
  const union = twisted.shapeUnion(twisted.transformed(Matrix3.translation(-3e-6, 4e-5)));
  expectNear(union.getArea(), twisted.getArea(), 0.01);
});

test('outlines that are too close to part and too far to merge, at every distance tried, give a warning', () => {
  const warn = vi.spyOn(console, 'warn').mockImplementation(() => {});
  // Registered as a hook so that the console is restored even when an expectation fails.
  onTestFinished(() => warn.mockRestore());
  const knot = new Shape('M49 12 C5 13 7 42 83 88 C98 6 29 25 78 6 L18 91 Q22 1 58 50');
  const unite = (...shifts: number[]) => Shape.union(shifts.map((x) => knot.transformed(Matrix3.translation(x, 0))));
  unite(0, 2e-5);
  expect(warn).not.toHaveBeenCalled();
  // The shifts are twice each of the three merge distances, so every attempt meets a pair near its
  // limit. Only the last attempt warns, hence exactly one call.
  unite(0, 2e-7, 2e-5, 2e-3);
  expect(warn).toHaveBeenCalledExactlyOnceWith(expect.stringContaining('may be wrong'));
});

describe('clipping', () => {
  const across = Shape.lineSegment(9, 0, -9, 0);
  const box = square(0, 0, 10);
  // Enters along the bottom side of the box from (0, 0) to (5, 0), then turns inside, so one line
  // has pieces outside, on the outline and within.
  const alongAndIn = new Shape('M-2 0 H5 V5');
  const outsideOnly = { includeInterior: false, includeBoundary: false, includeExterior: true };

  // Pieces keep the direction of the clipped shape. They are not joined across its starting point,
  // so the square that starts inside at (8, 2) gives two pieces, both marked closed because their
  // subpath was.
  test.each([
    ['a line by a circle', across.shapeClip(Shape.circle(5)), ['5,0 -5,0']],
    ['to the outside', across.shapeClip(Shape.circle(5), outsideOnly), ['9,0 5,0', '-5,0 -9,0']],
    ['with the outline', alongAndIn.shapeClip(box), ['0,0 5,0 5,5']],
    ['without the outline', alongAndIn.shapeClip(box, { includeBoundary: false }), ['5,0 5,5']],
    ['a shape by itself', box.shapeClip(box), ['0,0 10,0 10,10 0,10 0,0 z']],
    ['a closed subpath that starts inside', square(8, 2, 4).shapeClip(box), ['8,2 10,2 z', '10,6 8,6 8,2 z']],
    ['by nothing', across.shapeClip(new Shape()), []],
  ])('%s', (_name, clipped, pieces) => {
    expect(clipped.subpaths.map(cornersOf)).toEqual(pieces);
  });
});

describe('random pairs have areas that add up, and results that hold the right points', () => {
  const path = (random: SeededRandom) => new Shape(randomPath(random.integer(0, 1e6)).text);

  // On a coarse grid, figures touch one another, share corners and run along one another all the time.
  function figures(random: SeededRandom): Shape {
    const tens = (min: number, max: number) => 10 * random.integer(min, max);
    const pairs = (count: number) => Array.from({ length: 2 * count }, () => 25 * random.integer(0, 4)).join(' ');
    return new Shape(
      [
        Shape.circle(tens(2, 8), tens(2, 8), tens(1, 4)),
        Shape.roundRect(tens(0, 5), tens(0, 5), tens(4, 6), tens(4, 6), tens(1, 2), tens(1, 2)),
        new Shape(`M${pairs(1)} C${pairs(3)} Q${pairs(2)} L${pairs(1)} Z`),
      ].flatMap(({ subpaths }) => subpaths),
    );
  }

  // The callers' distances run from about 6e-6 to 1e-4, on both sides of the first merge distance,
  // and angles up to 7 cover a full turn.
  function withNudgedCopy(shape: Shape, distance: number, angle: number): Shape[] {
    return [shape, shape.transformed(Matrix3.translation(distance * Math.cos(angle), distance * Math.sin(angle)))];
  }

  function expectSound([a, b]: Shape[], random: SeededRandom): void {
    const [union, intersection] = [a.shapeUnion(b), a.shapeIntersection(b)];
    // What both operands cover is counted once in the union and once in the intersection. This sum
    // misses an area that is wrongly moved from one to the other, which the sampled points can
    // reveal.
    expectNear(union.getArea() + intersection.getArea(), a.getArea() + b.getArea(), 0.02);
    const wrong = Array.from({ length: 100 }, () => at(random.number(0, 100), random.number(0, 100))).filter(
      (point) => {
        const [inA, inB] = [a.containsPoint(point), b.containsPoint(point)];
        return union.containsPoint(point) !== (inA || inB) || intersection.containsPoint(point) !== (inA && inB);
      },
    );
    expect(wrong).toEqual([]);
  }

  test.each<[string, number, (random: SeededRandom) => Shape[]]>([
    ['curved paths', 50, (random) => [path(random), path(random)]],
    ['figures on a grid', 30, (random) => [figures(random), figures(random)]],
    [
      'neighbors that share curved edges',
      15,
      (random) => [path(random)].flatMap((b) => [path(random).shapeDifference(b), b]),
    ],
    [
      'a shape and a copy a hair away',
      20,
      (random) => withNudgedCopy(figures(random), 10 ** random.number(-5.2, -4), random.number(0, 7)),
    ],
  ])('%s', (_name, count, makePair) => {
    for (let seed = 0; seed < count; seed++) {
      const random = seededRandom(seed);
      // The pair is made first and the sample points come from the same generator, so a change in
      // how many numbers a maker draws also moves the points.
      expectSound(makePair(random), random);
    }
  });

  test('a curve that leaves a crossing beside another and then curls back', () => {
    const hook = new Shape('M0 50 C100 75 50 25 50 50 A100 25 90 1 1 50 100 C75 100 50 50 100 75 L25 100 Z');
    // The pair is fixed; the seed decides only the sample points.
    expectSound(
      [hook, new Shape('M25 25 C0 75 25 25 0 0 Q75 50 25 100 C75 25 100 100 50 50 L25 75 Z')],
      seededRandom(0),
    );
  });
});
