/*
 * Checks the corners of an arrow's outline, and that an arrow changed in place matches one built
 * anew. The first test compares corner lists for fixed cases. The others change an `ArrowNode` and
 * pass it to `expectLikeNew`, which builds a fresh `ArrowShape` from the node's current ends and
 * options.
 */
import { expect, test } from 'vitest';
import Random from '#mox/Random';
import Path from '#vellar/nodes/Path';
import ArrowNode from '#vellar-qorv/ArrowNode';
import ArrowShape, { type ArrowShapeOptions } from '#vellar-qorv/ArrowShape';

const DYNAMIC = { isHeadDynamic: true };

// At length 5 a plain head takes 0.99 × 5 = 4.95, so it starts at 0.05. At length 8 a dynamic head
// takes half, 4 of its full 10; with `scaleTailToo` the half widths 2.5 and 5 shrink by 0.4 to 1
// and 2.
test.each<[string, number, number, ArrowShapeOptions, string]>([
  ['to the right', 100, 0, {}, '0,2.5 90,2.5 90,5 100,0 90,-5 90,-2.5 0,-2.5'],
  ['upwards', 0, -100, {}, '2.5,0 2.5,-90 5,-90 0,-100 -5,-90 -2.5,-90 -2.5,0'],
  ['shorter than its head', 5, 0, {}, '0,2.5 0.05,2.5 0.05,5 5,0 0.05,-5 0.05,-2.5 0,-2.5'],
  ['with two heads', 20, 0, { doubleHead: true }, '0,0 7,5 7,2.5 13,2.5 13,5 20,0 13,-5 13,-2.5 7,-2.5 7,-5'],
  ['with a dynamic head', 8, 0, DYNAMIC, '0,2.5 4,2.5 4,5 8,0 4,-5 4,-2.5 0,-2.5'],
  ['that narrows too', 8, 0, { ...DYNAMIC, scaleTailToo: true }, '0,1 4,1 4,2 8,0 4,-2 4,-1 0,-1'],
  ['too long to narrow', 30, 0, { ...DYNAMIC, scaleTailToo: true }, '0,2.5 20,2.5 20,5 30,0 20,-5 20,-2.5 0,-2.5'],
  ['without length', 0, 0, {}, ''],
])('the corners of an arrow %s', (_, tipX, tipY, options, corners) => {
  const points = ArrowShape.getArrowShapePoints(0, 0, tipX, tipY, null, options);
  // Rounding to six digits removes floating-point noise, and the unary plus drops the trailing
  // zeros.
  expect(points.map(({ x, y }) => `${+x.toFixed(6)},${+y.toFixed(6)}`).join(' ')).toBe(corners);
});

function expectLikeNew(arrow: ArrowNode): void {
  const shape = new ArrowShape(arrow.tailX, arrow.tailY, arrow.tipX, arrow.tipY, arrow.options);
  expect(arrow.shape!.getSVGPath()).toBe(shape.getSVGPath());
  expect(arrow.bounds).toEqual(new Path(shape, { stroke: 'black' }).bounds);
}

test.each([{}, { ...DYNAMIC, doubleHead: true }])('moves keep the shape and its points, with %o', (options) => {
  const random = new Random({ seed: 1 });
  // Ends in a 40 by 40 square allow lengths on both sides of 20, where a dynamic head reaches its
  // full 10.
  const coordinate = () => 40 * random.nextDouble();
  // So short that the two heads meet, and the shaft between them has no length at first.
  const arrow = new ArrowNode(0, 0, 8, 0, options);
  const { shape } = arrow;
  const [firstPoint] = arrow.shapePoints;
  for (let move = 0; move < 200; move++) {
    arrow.setTailAndTip(coordinate(), coordinate(), coordinate(), coordinate());
    expectLikeNew(arrow);
  }
  // `toBe` asks for the same objects, not equal ones: the number of corners never changed, so no
  // move needed a new shape.
  expect(arrow.shape).toBe(shape);
  expect(arrow.shapePoints[0]).toBe(firstPoint);
});

test('an arrow vanishes without length, comes back, and takes a new form', () => {
  const arrow = new ArrowNode(0, 0, 100, 0);
  // Equal ends leave no corners, so the count falls from 7 to 0 and the shape is replaced by an
  // empty one. The next move brings back 7 and replaces it again.
  expect(arrow.setTailAndTip(5, 5, 5, 5).bounds.isEmpty()).toBe(true);
  expectLikeNew(arrow.setTailAndTip(5, 5, 50, 5));
  // A second head raises the corners from 7 to 10.
  expectLikeNew(arrow.setDoubleHead(true));
  expectLikeNew(arrow.setTailWidth(2));
});
