// Random paths in a drawing of 100 units, measured by `Shape` and by the browser's own SVG path with the same text.
import { afterAll, beforeAll, expect, test } from 'vitest';
import Bounds2 from '#mox/Bounds2';
import Util from '#mox/Util';
import type Vector2 from '#mox/Vector2';
import Shape from '#quask/Shape';
import LineStyles from '#quask/util/LineStyles';
import randomPath, { type RandomPath } from '#tests/support/randomPath';
import seededRandom from '#tests/support/seededRandom';

/**
 * With 40 points each, this makes 16000 points for a test that checks points.
 */
const PATH_COUNT = 400;
const POINTS_A_PATH = 40;

// The browser approximates arcs and strokes: nearer than this to an outline, either answer is right.
const MARGIN = 0.3;

const svg = document.createElementNS('http://www.w3.org/2000/svg', 'svg');
/**
 * All tests that go through `disagreements` measure with this one element, so its `d` and `style`
 * hold whatever was set last.
 */
const element = svg.appendChild(document.createElementNS('http://www.w3.org/2000/svg', 'path'));

beforeAll(() => document.body.append(svg));
afterAll(() => svg.remove());

/** Shows each path in turn, and gathers what `compare` complains of. */
function disagreements(compare: (shape: Shape, path: RandomPath) => string[]): string[] {
  return Array.from({ length: PATH_COUNT }, (_, seed) => randomPath(seed)).flatMap((path) => {
    // The attribute has to be set before `compare` runs, because the comparisons read the
    // browser's answer from the shared element. The path's text then leads each complaint, to tell
    // which path failed.
    element.setAttribute('d', path.text);
    return compare(new Shape(path.text), path).map((complaint) => `${path.text}: ${complaint}`);
  });
}

function isNearOutline(area: Shape, point: Vector2): boolean {
  return area
    .toPiecewiseLinear({ minLevels: 2, distanceEpsilon: 1e-4 })
    .subpaths.flatMap((subpath) => subpath.getFillSegments())
    .some(({ start, end }) => Util.distToSegmentSquared(point, start, end) < MARGIN ** 2);
}

function misjudged(area: Shape, points: Vector2[], isInside: (point: DOMPoint) => boolean): string[] {
  // Only points on which the two disagree reach the second filter, so the outline is cut into
  // segments just for those. For strokes, `area` is the stroked shape, and its outline is the edge
  // of the line and not the path itself.
  return points
    .filter((point) => area.containsPoint(point) !== isInside(new DOMPoint(point.x, point.y)))
    .filter((point) => !isNearOutline(area, point))
    .map((point) => `${area.containsPoint(point) ? 'contains' : 'lacks'} (${point.x}, ${point.y})`);
}

function compareBounds(shape: Shape, { hasArcs }: RandomPath): string[] {
  const { x, y, width, height } = element.getBBox();
  const expected = Bounds2.rect(x, y, width, height);
  // The browser's box is exact enough for 0.001 unless the path has arcs, which get the wider
  // margin.
  return shape.bounds.equalsEpsilon(expected, hasArcs ? MARGIN : 0.001) ? [] : [`${shape.bounds}, not ${expected}`];
}

test('fills', () => {
  const complaints = disagreements((shape, { nextPoint }) =>
    misjudged(shape, Array.from({ length: POINTS_A_PATH }, nextPoint), (point) => element.isPointInFill(point)),
  );
  expect(complaints).toEqual([]);
});

// An outline has a fixed number of pieces, and they cut across the tip of a hairpin bend: some points there are missed.
test('strokes', () => {
  const complaints = disagreements((shape, { styles, nextPoint }) => {
    element.setAttribute(
      'style',
      `stroke: black; stroke-width: ${styles.lineWidth}; stroke-miterlimit: ${styles.miterLimit};
      stroke-linecap: ${styles.lineCap}; stroke-linejoin: ${styles.lineJoin}`,
    );
    const points = Array.from({ length: POINTS_A_PATH }, nextPoint);
    return misjudged(shape.getStrokedShape(new LineStyles(styles)), points, (point) => element.isPointInStroke(point));
  });
  // One point in a thousand may differ, 16 of the 16000. The joined complaints are the message
  // that a failure prints.
  expect(complaints.length, complaints.join('\n')).toBeLessThanOrEqual((PATH_COUNT * POINTS_A_PATH) / 1000);
});

test('bounds', () => {
  expect(disagreements(compareBounds)).toEqual([]);
});

test('lengths', () => {
  const complaints = disagreements((shape) => {
    const [length, expected] = [shape.getArcLength(), element.getTotalLength()];
    // The tolerance is relative: a path 200 long may be off by 0.2.
    return Math.abs(length - expected) <= expected / 1000 ? [] : [`${length}, not ${expected}`];
  });
  expect(complaints).toEqual([]);
});

test('arcs whose angles lie turns apart fill what a canvas fills', () => {
  const context = document.createElement('canvas').getContext('2d')!;
  const random = seededRandom(1);
  const complaints = Array.from({ length: 100 }, (_, seed) => {
    // These are radians, so each angle can lie more than two turns from zero, and the two can be
    // up to 30 apart, nearly five turns.
    const [from, to] = [random.number(-15, 15), random.number(-15, 15)];
    const shape = new Shape('M5 5').ellipticalArc(50, 50, 40, random.pick([40, 25]), 1, from, to, random.chance(0.5));
    // The context is shared by all 100 shapes, and without this call each would be filled together
    // with the ones before it.
    context.beginPath();
    shape.lineTo(95, 5).writeToContext(context);
    const points = Array.from({ length: POINTS_A_PATH }, randomPath(seed).nextPoint);
    return misjudged(shape, points, ({ x, y }) => context.isPointInPath(x, y));
  });
  expect(complaints.flat()).toEqual([]);
});

test('the path text that a shape writes draws the same', () => {
  const complaints = disagreements((shape, path) => {
    // Replaces the text that `disagreements` has set. The browser now measures what the shape
    // wrote, while a complaint still names the original text.
    element.setAttribute('d', shape.getSVGPath());
    return compareBounds(shape, path);
  });
  expect(complaints).toEqual([]);
});

test('a canvas joins an arc to a curve without a first leg as SVG does', () => {
  // An `S` that follows no curve takes the current point as its first control point, here (50,
  // 50), so that leg has no length. The curve sets out toward its second control point, (30, 30),
  // and turns back sharply against the arc.
  const text = 'M10 50 A40 40 0 0 1 50 50 S30 30 60 20';
  const context = document.createElement('canvas').getContext('2d')!;
  context.lineWidth = 8;
  new Shape(text).writeToContext(context);
  // The point lies about 16 from the corner at (50, 50), while half the line width is 4, so only
  // the tip of a miter covers it. The miter is about 7.7 line widths long, within the canvas
  // default limit of 10.
  const tipOfMiter = [63, 60] as const;
  expect(context.isPointInStroke(...tipOfMiter)).toBe(true);
  // The same context strokes the browser's own reading of the text, which confirms that the point
  // is a fair test.
  expect(context.isPointInStroke(new Path2D(text), ...tipOfMiter)).toBe(true);
});
