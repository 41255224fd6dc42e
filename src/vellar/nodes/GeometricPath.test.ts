// Rectangles, circles and lines answer from their numbers what a plain path answers from its shape.
import { describe, expect, test } from 'vitest';
import Bounds2 from '#mox/Bounds2';
import Dimension2 from '#mox/Dimension2';
import Vector2 from '#mox/Vector2';
import Shape from '#quask/Shape';
import seededRandom, { type SeededRandom } from '#tests/support/seededRandom';
import Circle from '#vellar/nodes/Circle';
import Line from '#vellar/nodes/Line';
import Path, { type PathOptions } from '#vellar/nodes/Path';
import Rectangle from '#vellar/nodes/Rectangle';

/**
 * These tests build rectangles, circles and lines and compare their answers with known numbers or
 * with a plain `Path`. The first ones cover how constructor arguments and options combine, how a
 * rectangle is resized, and when a shape is built or dropped. A seeded random comparison then
 * gives a `Path` the node's own shape and the same options, and expects equal bounds and hits.
 * Tables of hand-picked points and boxes cover edges, corners and joins, where a random point
 * seldom lands. `numbersOf` fixes the order in which the rectangle tests list their expected
 * values.
 */
const numbersOf = (rectangle: Rectangle) => [
  rectangle.rectX,
  rectangle.rectY,
  rectangle.rectWidth,
  rectangle.rectHeight,
  rectangle.cornerXRadius,
  rectangle.cornerYRadius,
];

describe('positional arguments are option keys, and the options win', () => {
  // The arguments are two corners, so the box is 10 wide and 20 high, as the rows below expect.
  const box = new Bounds2(1, 2, 11, 22);

  // An option replaces the positional value of the same key, but `cornerRadius: 3` does not
  // replace positional radii of 4 and 4. A single positional radius sets only the x radius and
  // leaves the other at 0.
  test.each<[Rectangle, number[]]>([
    [new Rectangle(), [0, 0, 0, 0, 0, 0]],
    [new Rectangle({ rectSize: new Dimension2(3, 4), cornerRadius: 1 }), [0, 0, 3, 4, 1, 1]],
    [new Rectangle(0, 0, 10, 20, { fill: 'red' }), [0, 0, 10, 20, 0, 0]],
    [new Rectangle(0, 0, 10, 10, { rectX: 9 }), [9, 0, 10, 10, 0, 0]],
    [new Rectangle(0, 0, 10, 10, 4, 4, { cornerRadius: 3 }), [0, 0, 10, 10, 4, 4]],
    [new Rectangle(box, { cornerRadius: 3 }), [1, 2, 10, 20, 3, 3]],
    [new Rectangle(box, 5), [1, 2, 10, 20, 5, 0]],
    [new Rectangle(box, 3, 4, { rectY: 7 }), [1, 7, 10, 20, 3, 4]],
    [Rectangle.roundedBounds(box, 3, 4), [1, 2, 10, 20, 3, 4]],
    [Rectangle.dimension(new Dimension2(3, 4), { rectX: 1 }), [1, 0, 3, 4, 0, 0]],
  ])('rectangle %#', (rectangle, expected) => {
    expect(numbersOf(rectangle)).toEqual(expected);
  });

  // An option that is `undefined` leaves the positional value alone, so `y1` stays 2. A single
  // coordinate beats the point that contains it: `x1: 5` wins over the 1 in `p1`.
  test.each<[Line, number[]]>([
    [new Line(null), [0, 0, 0, 0]],
    [new Line(1, 2, 3, 4, { x1: 5, y1: undefined }), [5, 2, 3, 4]],
    [new Line(new Vector2(1, 2), new Vector2(3, 4), { y2: 5 }), [1, 2, 3, 5]],
    [new Line({ x1: 5, p1: new Vector2(1, 2), p2: new Vector2(3, 4) }), [5, 2, 3, 4]],
  ])('line %#', ({ x1, y1, x2, y2 }, expected) => {
    expect([x1, y1, x2, y2]).toEqual(expected);
  });

  test('circle', () => {
    const circles = [new Circle(), new Circle(10), new Circle(10, { radius: 20 }), new Circle({ radius: 5 })];
    expect(circles.map((circle) => circle.radius)).toEqual([0, 10, 20, 5]);
  });
});

test('a rectangle is resized from any side, and keeps its radii', () => {
  const rectangle = new Rectangle(0, 0, 1, 1, 2, 3).setRectBounds(Bounds2.rect(10, 20, 100, 50));
  // The right edge stays at 10 + 100 = 110, so a width of 30 moves `rectX` to 80.
  rectangle.rectWidthFromRight = 30;
  // Likewise the bottom stays at 20 + 50 = 70, and a height of 10 moves `rectY` to 60.
  rectangle.rectHeightFromBottom = 10;
  expect(numbersOf(rectangle)).toEqual([80, 60, 30, 10, 2, 3]);
});

// Each node starts 10 wide and its callback makes it 20 wide. The `never` parameter lets callbacks
// for different node classes share one table.
test.each<[string, Path, (node: never) => void]>([
  ['Rectangle', new Rectangle(0, 0, 10, 10), (node: Rectangle) => node.setRectWidth(20)],
  ['Circle', new Circle(5), (node: Circle) => node.setRadius(10)],
  ['Line', new Line(0, 0, 10, 10), (node: Line) => node.setPoint2(20, 0)],
])('a %s builds its shape on demand, once for each geometry, and takes no other', (kind, node, widen) => {
  expect(node.width).toBe(10);
  // This has to come after the width and before the first read of `shape`: it shows that finding
  // the bounds built no shape.
  expect(node._shape).toBeNull();
  expect(node.shape).toBe(node.shape);
  widen(node as never);
  // A shape left over from before the change would still be 10 wide.
  expect([node.width, node.shape?.bounds.width]).toEqual([20, 20]);
  expect(() => node.setShape(new Shape())).toThrow(`Cannot set the shape of a vellar.${kind} to something non-null`);
});

describe('agrees with a path of the same shape', () => {
  // A side of at least 8 leaves room for the fixed radius of 3. The round rectangle draws its
  // radius separately, from 4 to 10, so it can also exceed half a side.
  const size = (random: SeededRandom) => random.number(8, 20);
  const place = (random: SeededRandom) => random.number(-10, 10);

  test.each<[string, (random: SeededRandom) => Path]>([
    ['a rectangle', (random) => new Rectangle(place(random), place(random), size(random), size(random))],
    ['a rectangle with one radius', (random) => new Rectangle(0, 0, size(random), size(random), 3, 0)],
    [
      'a round rectangle',
      (random) => new Rectangle(0, 0, size(random), size(random), { cornerRadius: size(random) / 2 }),
    ],
    ['a circle', (random) => new Circle(size(random))],
    ['a line', (random) => new Line(place(random), place(random), place(random), place(random))],
  ])('%s, in its bounds and in what is hit', (_, createNode) => {
    // The fixed seed repeats the same nodes and points on each run, so a failure can be
    // reproduced.
    const random = seededRandom(1);
    for (let round = 0; round < 40; round++) {
      const options: PathOptions = {
        stroke: 'black',
        lineWidth: random.number(1, 6),
        lineCap: random.pick(['butt', 'round', 'square']),
        lineJoin: random.pick(['miter', 'round', 'bevel']),
        fillPickable: random.chance(0.5),
        strokePickable: random.chance(0.7),
      };
      const node = createNode(random).mutate(options);
      // The path gets its outline from the node and the same options, so a difference can only
      // come from how the two compute their answers.
      const path = new Path(node.shape, options);
      // The two reach their bounds by different arithmetic, hence the tolerance for rounding.
      expect(node.bounds.equalsEpsilon(path.bounds, 1e-9), `${node.bounds} and ${path.bounds}`).toBe(true);

      // The half unit around the bounds brings in points that should miss, just outside the
      // outline or its stroke.
      const { minX, minY, maxX, maxY } = node.bounds.dilated(0.5);
      const points = Array.from(
        { length: 200 },
        () => new Vector2(random.number(minX, maxX), random.number(minY, maxY)),
      );
      // Collecting the points that disagree makes a failure print their coordinates.
      expect(points.filter((point) => node.containsPointSelf(point) !== path.containsPointSelf(point))).toEqual([]);
    }
  });
});

// The elliptical corner has its center at (20, 5). For (6, 1.5) the sum is 0.7² + 0.7² = 0.98,
// inside; for (5.8, 1.4) it is 0.71² + 0.72² ≈ 1.02, outside. A stroke 4 wide has its miter tip at
// (-2, -2), while a bevel cuts the corner along x + y = -2, which leaves out (-1.9, -1.9).
test.each<[string, Path, [number, number], boolean]>([
  ['the edge of a rectangle', new Rectangle(0, 0, 100, 50, 10, 10), [50, 0], true],
  ['inside an elliptical corner', new Rectangle(0, 0, 100, 50, 20, 5), [6, 1.5], true],
  ['outside an elliptical corner', new Rectangle(0, 0, 100, 50, 20, 5), [5.8, 1.4], false],
  ['a miter', new Rectangle(0, 0, 100, 50, { lineWidth: 4, strokePickable: true }), [-1.9, -1.9], true],
  [
    'a bevel',
    new Rectangle(0, 0, 100, 50, { lineWidth: 4, strokePickable: true, lineJoin: 'bevel' }),
    [-1.9, -1.9],
    false,
  ],
  ['the edge of a circle', new Circle(10), [10, 0], true],
  [
    'a center under a wide stroke',
    new Circle(10, { lineWidth: 30, strokePickable: true, fillPickable: false }),
    [0, 0],
    true,
  ],
  ['a negative radius', new Circle(-10), [0, 0], false],
])('hit test: %s', (_, node, [x, y], isHit) => {
  expect(node.containsPointSelf(new Vector2(x, y))).toBe(isHit);
});

// The corner (3, 4) is exactly 5 from the origin, so a circle of radius 5 touches the box and one
// of 4.9 does not. The box from (6, 0) to (10, 3) lies within the line's bounds, but its x is
// greater than its y throughout, so the diagonal misses it.
test.each<[string, Path, Bounds2, boolean]>([
  ['touches a rectangle', new Rectangle(0, 0, 10, 10), new Bounds2(10, 0, 12, 2), true],
  ['lies beside a rectangle', new Rectangle(0, 0, 10, 10), new Bounds2(11, 0, 12, 2), false],
  ['touches a circle with a corner', new Circle(5), new Bounds2(3, 4, 6, 8), true],
  ['meets only the bounds of a circle', new Circle(4.9), new Bounds2(3, 4, 6, 8), false],
  ['holds a circle', new Circle(1), Bounds2.EVERYTHING, true],
  ['is crossed by a line', new Line(0, 0, 10, 10), new Bounds2(4, 4, 5, 5), true],
  ['touches the end of a line', new Line(0, 0, 10, 10), new Bounds2(-5, -5, 0, 0), true],
  ['meets only the bounds of a line', new Line(0, 0, 10, 10), new Bounds2(6, 0, 10, 3), false],
  ['lies beyond the end of a line', new Line(0, 0, 10, 10), new Bounds2(11, 11, 12, 12), false],
  ['holds a line', new Line(0, 0, 10, 0), Bounds2.EVERYTHING, true],
])('a box that %s', (_, node, box, intersects) => {
  expect(node.intersectsBoundsSelf(box)).toBe(intersects);
});

test('a stroked line without length has the bounds of a square cap', () => {
  // Such a line has no direction to widen across, so half the line width, 1, is expected on all
  // four sides of (5, 5).
  expect(new Line(5, 5, 5, 5, { stroke: 'black', lineWidth: 2 }).bounds).toEqual(new Bounds2(4, 4, 6, 6));
});
