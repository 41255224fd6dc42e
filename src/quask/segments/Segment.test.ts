/*
 * Runs one group of property tests for each entry of `KINDS` on random segments, then checks
 * hand-picked segments whose results are known exactly. The random part works out what it expects
 * from `positionAt`, by way of samples, sums over chords and finite differences, and not from the
 * closed forms under test. The stroke and ray tests also lean on `directionAt`, which the
 * derivative test checks by itself. The tests of one kind share their segments, so none may change
 * them; the setter test mutates segments of its own.
 */
import { describe, expect, test, vi } from 'vitest';
import Bounds2 from '#mox/Bounds2';
import Matrix3 from '#mox/Matrix3';
import Ray2 from '#mox/Ray2';
import Vector2 from '#mox/Vector2';
import Line from '#quask/segments/Line';
import Segment, { type SegmentRecord } from '#quask/segments/Segment';
import {
  arc,
  at,
  cubic,
  ellipse,
  expectNear,
  KINDS,
  line,
  quadratic,
  randomSegment,
  samplesOf,
} from '#tests/support/curves';
import seededRandom from '#tests/support/seededRandom';

const { PI } = Math;

// Every operation is held against what a dense polyline through `positionAt` shows.
describe.each(KINDS)('a random %s', (kind) => {
  // The index is the seed, so a failure comes back with the same segment on the next run.
  const segments = Array.from({ length: 25 }, (_, seed) => randomSegment(seededRandom(seed), kind));
  // `slice(1)` shifts the indices by one: `point` is the end of side i and `points[i]` its start.
  const sumOverSides = (points: Vector2[], measure: (a: Vector2, b: Vector2) => number) =>
    points.slice(1).reduce((sum, point, i) => sum + measure(points[i], point), 0);

  test('has the ends, bounds, length and area of its points', () => {
    for (const segment of segments) {
      const points = samplesOf(segment, 2000);
      // `addPoint` writes into its box, so without the copy the shared `NOTHING` would grow.
      const box = points.reduce((bounds, point) => bounds.addPoint(point), Bounds2.NOTHING.copy());
      const { minX, minY, maxX, maxY } = segment.bounds;
      expectNear([segment.start, segment.end], [points[0], points[2000]]);
      // An extremum can fall between two samples, which leaves the sampled box slightly too small;
      // hence the looser tolerance.
      expectNear([minX, minY, maxX, maxY], [box.minX, box.minY, box.maxX, box.maxY], 1e-3);
      expectNear(
        segment.getArcLength(1e-7),
        sumOverSides(points, (a, b) => a.distance(b)),
        1e-2,
      );
      // Each side adds the signed area of its triangle with the origin: from (4, 0) to (4, 3) that
      // is 12 / 2 = 6.
      expectNear(
        segment.getSignedAreaFragment(),
        sumOverSides(points, (a, b) => a.crossScalar(b) / 2),
        0.05,
      );
    }
  });

  test('has the derivative, direction and curvature of its points', () => {
    // The second difference divides rounding errors by step², here 1e-10, so a much smaller step
    // would drown the curvature in noise. At t = 0 and t = 1 one neighbor lies just beyond the
    // end, so `positionAt` has to work there too.
    const step = 1e-5;
    for (const segment of segments) {
      for (const t of [0, 0.3, 1]) {
        const [before, point, after] = [t - step, t, t + step].map((near) => segment.positionAt(near));
        const velocity = after.minus(before).divideScalar(2 * step);
        const acceleration = after
          .plus(before)
          .subtract(point.timesScalar(2))
          .divideScalar(step * step);
        expectNear(segment.derivativeAt(t), velocity, 1e-5);
        // `tangentAt` need not have unit length, so it is normalized first. `directionAt` is
        // compared as it is, which tests its length as well.
        expectNear(
          [segment.directionAt(t), segment.tangentAt(t).normalized()],
          [velocity.normalized(), velocity.normalized()],
          1e-6,
        );
        // The cross product of velocity and acceleration over the cubed speed. A circle of radius
        // 2 at angle 0 has velocity (0, 2) and acceleration (-2, 0), which gives 4 / 8 = 1/2.
        expectNear(segment.curvatureAt(t), velocity.crossScalar(acceleration) / velocity.magnitude() ** 3, 1e-3);
      }
    }
  });

  test('keeps its points when it is cut, reversed, stored or transformed', () => {
    const random = seededRandom(100);
    for (const segment of segments) {
      const points = samplesOf(segment, 8);
      const entry = () => random.number(-2, 2);
      const matrix = Matrix3.affine(entry(), entry(), entry(), entry(), entry(), entry());
      const image = segment.transformed(matrix);

      // `points[i]` lies at t = i/8, so quarter steps through the slice must land on points 2 to
      // 6. This holds only if a cut keeps the parameter linear.
      expectNear(samplesOf(segment.slice(0.25, 0.75), 4), points.slice(2, 7));
      // The pieces cover 0 to 1/4, 1/4 to 1/2 and 1/2 to 1, so their middles lie at 1/8, 3/8 and
      // 6/8.
      expectNear(
        segment.subdivisions([0.25, 0.5]).map((piece) => piece.positionAt(0.5)),
        [points[1], points[3], points[6]],
      );
      expectNear(samplesOf(segment.reversed(), 8).reverse(), points);
      // The tolerance is 0 because JSON gives back each finite double exactly.
      expectNear(samplesOf(Segment.deserialize(JSON.parse(JSON.stringify(segment.serialize()))), 8), points, 0);
      expectNear(
        samplesOf(image, 8),
        points.map((point) => matrix.timesVector2(point)),
      );
      expect(segment.getBoundsWithTransform(matrix).equalsEpsilon(image.bounds, 1e-9)).toBe(true);
      // A piece on which x or y turned would have a box larger than the differences between its
      // ends.
      for (const { start, end, bounds } of segment.subdividedIntoMonotone()) {
        expectNear([bounds.width, bounds.height], [Math.abs(end.x - start.x), Math.abs(end.y - start.y)], 1e-6);
      }
    }
  });

  test('has stroke sides that are unbroken chains, half the width to the left and back on the right', () => {
    for (const segment of segments) {
      // Subtracting the perpendicular leads toward (-y, x): for the direction (1, 0), a `left` of
      // 2 adds 2 to y.
      const beside = (t: number, left: number) =>
        segment.positionAt(t).minus(segment.directionAt(t).perpendicular().timesScalar(left));
      const sides = [segment.strokeLeft(4), segment.strokeRight(4)];
      expectNear(
        sides.map((side) => [side[0].start, side.at(-1)!.end]),
        [beside(0, 2), beside(1, 2), beside(1, -2), beside(0, -2)],
      );
      // Each piece must start where the one before it ends; for a side of one piece both lists are
      // empty.
      for (const side of sides) {
        expectNear(
          side.slice(1).map(({ start }) => start),
          side.slice(0, -1).map(({ end }) => end),
        );
      }
    }
  });

  test('is hit and wound by a ray like the lines between its points', () => {
    const random = seededRandom(100);
    for (const segment of segments) {
      const points = samplesOf(segment, 1000);
      for (let i = 0; i < 8; i++) {
        const ray = new Ray2(
          at(random.number(0, 100), random.number(0, 100)),
          Vector2.createPolar(1, random.number(0, 2 * PI)),
        );
        // A straight side yields at most one hit here, and a miss counts as 0.
        const winding = sumOverSides(points, (a, b) => new Line(a, b).intersection(ray)[0]?.wind ?? 0);

        const hits = segment.intersection(ray);
        // Windings are whole numbers, so they must match exactly, both from the direct count and
        // from the sum over the hits.
        expectNear(
          [segment.windingIntersection(ray), hits.reduce((sum, { wind }) => sum + wind, 0)],
          [winding, winding],
          0,
        );
        for (const { point, distance, normal, t } of hits) {
          expectNear([ray.pointAtDistance(distance), segment.positionAt(t)], [point, point], 1e-6);
          // The normal has unit length and stands at a right angle to the curve; the next check
          // makes it face back against the ray.
          expectNear([normal.magnitude(), normal.dot(segment.directionAt(t))], [1, 0], 1e-6);
          expect(normal.dot(ray.direction)).toBeLessThan(0);
        }
      }
    }
  });

  test('is its own only piece when cut at an end', () => {
    const [segment] = segments;
    for (const pieces of [
      segment.subdivided(0),
      segment.subdivided(1),
      [segment.slice(0, 1)],
      segment.getNondegenerateSegments(),
    ]) {
      // Compares identity, not shape: a single piece that is merely an equal copy would fail.
      expect(pieces.map((piece) => piece === segment)).toEqual([true]);
    }
  });
});

test.each<[Segment, Record<string, unknown>]>([
  [line([0, 0], [4, 0]), { start: at(1, 2), end: at(3, 5) }],
  [quadratic([0, 0], [1, 2], [2, 0]), { control: at(3, -5) }],
  [cubic([0, 0], [1, 2], [2, 2], [3, 0]), { control1: at(-3, 5), control2: at(9, -9) }],
  [arc([0, 0], 2, 0, 1), { center: at(1, 1), radius: 3, startAngle: -1, endAngle: 2, anticlockwise: true }],
  [ellipse([0, 0], [3, 1], 0, 0, 1), { radiusX: 4, radiusY: 2, rotation: 1, endAngle: 3 }],
])('a setter notifies once, after what was derived is dropped, and not for an equal value (%#)', (segment, values) => {
  const slant = new Ray2(at(-9, -8.5), at(1, 1).normalize());
  const derived = (of: Segment) => [
    of.start,
    of.end,
    of.startTangent,
    of.endTangent,
    of.bounds,
    of.getSVGPathFragment(),
    of.intersection(slant),
  ];
  // Runs during the notification and compares with a segment fresh from the record, which has no
  // caches yet. A cache dropped only after notifying would still show its old value here.
  const listener = vi.fn(() => expect(derived(segment)).toEqual(derived(Segment.deserialize(segment.serialize()))));
  segment.on('invalidated', listener);
  // Fills the caches before the first change; otherwise there would be nothing stale to catch.
  derived(segment);
  for (const [key, value] of Object.entries(values)) {
    listener.mockClear();
    Object.assign(segment, { [key]: value });
    // Sets an equal value, as a new object if it is a vector, so the single call counted below
    // must come from the first assignment.
    Object.assign(segment, { [key]: value instanceof Vector2 ? value.copy() : value });
    expect(listener, key).toHaveBeenCalledOnce();
  }
});

// The full circle needs two path arcs, because an SVG arc whose ends coincide draws nothing. The
// ellipse with radii 3 and 5 comes out with the larger radius first, so its rotation gains 90° and
// its angles lose as much.
test.each<[Segment, string, unknown[]]>([
  [line([9, 9], [3, 4]), 'L 3 4', ['lineTo', 3, 4]],
  [quadratic([9, 9], [1, 2], [3, 4]), 'Q 1 2 3 4', ['quadraticCurveTo', 1, 2, 3, 4]],
  [cubic([9, 9], [1, 2], [3, 4], [5, 6]), 'C 1 2 3 4 5 6', ['bezierCurveTo', 1, 2, 3, 4, 5, 6]],
  [arc([1, 2], 10, -PI / 2, 0), 'A 10 10 0 0 1 11 2', ['arc', 1, 2, 10, -PI / 2, 0, false]],
  [arc([1, 2], 10, PI, 0, true), 'A 10 10 0 1 0 11 2', ['arc', 1, 2, 10, PI, 0, true]],
  [arc([0, 20], 10, 0, 2 * PI), 'A 10 10 0 0 1 -10 20 A 10 10 0 0 1 10 20', ['arc', 0, 20, 10, 0, 2 * PI, false]],
  [ellipse([20, 20], [3, 5], 0, 0, PI / 2), 'A 5 3 90 0 1 20 25', ['ellipse', 20, 20, 5, 3, PI / 2, -PI / 2, 0, false]],
])('writes itself as path text and into a canvas (%#)', (segment, text, call) => {
  // Strips fractions of twenty zeros, so that whole numbers can be compared in short form.
  expect(segment.getSVGPathFragment().replaceAll(`.${'0'.repeat(20)}`, '')).toBe(text);

  const calls: unknown[] = [];
  // Answers every property with a function that logs its name and arguments, so an unexpected
  // canvas call would show up in the list too.
  const recorder = new Proxy(
    {},
    {
      get:
        (_, name) =>
        (...values: unknown[]) =>
          calls.push([name, ...values]),
    },
  );
  segment.writeToContext(recorder as CanvasRenderingContext2D);
  expect(calls).toEqual([call]);
});

test('a record names one of the five kinds, not just anything on the namespace', () => {
  // `Segment` is itself registered on the namespace, so a plain lookup by name would find it.
  expect(() => Segment.deserialize({ type: 'Segment' } as unknown as SegmentRecord)).toThrow(
    'Unknown segment type: Segment',
  );
});

test('only ends along the axes let a stroke be bounded by dilation', () => {
  // The quarter arc starts along (0, 1) and ends along (-1, 0). The last arc also starts along an
  // axis, but its end direction has |x·y| of about 0.45.
  const segments = [line([0, 0], [5, 0]), arc([0, 0], 1, 0, PI / 2), line([0, 0], [5, 5]), arc([0, 0], 1, 0, 1)];
  expect(segments.map((segment) => segment.areStrokedBoundsDilated())).toEqual([true, true, false, false]);
});

describe('closestToPoint', () => {
  const arch = quadratic([0, 0], [1, 1], [2, 0]);

  test('narrows a curve down to the threshold', () => {
    const found = Segment.closestToPoint([line([0, -3], [2, -3]), arch], at(1, 2), 0.01);
    // The top of the arch, (1, 0.5), is at t = 1/2, and x = 2t. The outermost answer, 507/1024,
    // has x ≈ 0.990, still within the threshold of the top. The line at y = -3 is 5 away and drops
    // out.
    expect(found.map(({ t }) => t * 1024)).toEqual([507, 509, 511, 513, 515]);
    expectNear(
      found.map(({ closestPoint }) => closestPoint),
      found.map(() => [1, 0.5]),
      0.01,
    );
  });

  test('answers exactly for lines, with all ties and nothing farther', () => {
    // The first line is closest at (1, 3), a quarter along; the second only at its end (2, 2).
    // Both have squared distance 1, while the arch has 1.5² = 2.25 and is left out.
    const found = Segment.closestToPoint([arch, line([0, 3], [4, 3]), line([5, 2], [2, 2])], at(1, 2), 0.01);
    expectNear(
      found.map(({ t, closestPoint, distanceSquared }) => [t, closestPoint, distanceSquared]),
      [
        [0.25, 1, 3, 1],
        [1, 2, 2, 1],
      ],
    );
  });

  test('refuses a threshold that it could never reach', () => {
    expect(() => Segment.closestToPoint([arch], at(1, 2), 0)).toThrow('threshold above 0');
  });
});
