/*
 * Compares the strokes, offsets and dashes of small shapes with exact path texts or boxes. The
 * table cases build a shape, derive another from it and sketch the result as text, so the order of
 * the loops and the point where each one starts matter too. Where no fixed text would do, random
 * paths and sweeps over sizes check how boxes and lengths relate.
 */
import { describe, expect, test } from 'vitest';
import Matrix3 from '#mox/Matrix3';
import Shape from '#quask/Shape';
import LineStyles, { type LineStylesOptions } from '#quask/util/LineStyles';
import randomPath from '#tests/support/randomPath';
import { sketch, sketchBox } from '#tests/support/sketch';

const SQUARE = 'M0 0 H10 V10 H0 Z';

const wide = (options?: LineStylesOptions) => new LineStyles({ lineWidth: 2, ...options });

/** Closed without a closing segment. */
const closedByFlag = (text: string) => Shape.segments(new Shape(text).subpaths[0].segments, true);

describe('stroke', () => {
  test.each([
    ['M0 0 L0 0', ''],
    ['M0 0 H10', 'M0 1 L10 1 L10 -1 L0 -1 L0 1 Z'],
    [
      SQUARE,
      'M0 1 L10 1 L9 0 L9 10 L10 9 L0 9 L1 10 L1 0 L0 1 Z ' +
        'M-1 0 L-1 10 L-1 11 L0 11 L10 11 L11 11 L11 10 L11 0 L11 -1 L10 -1 L0 -1 L-1 -1 L-1 0 Z',
    ],
  ])('the outline of %s', (text, outline) => {
    // Inner corners are not trimmed: at (10, 0) the inner loop goes from (10, 1) to (9, 0), so its
    // sides cross there. The outer loop runs out to the miter tip (11, -1).
    expect(sketch(new Shape(text).getStrokedShape(wide()))).toBe(outline);
  });

  test('the outline is reused until the subpath or the styles change', () => {
    const [subpath] = new Shape('M0 0 H10 V10 L0 0').subpaths;
    const styles = wide();
    const loops = subpath.stroked(styles);
    // Another LineStyles object with equal values must find the same loops, so reuse cannot depend
    // on object identity.
    expect(subpath.stroked(wide())).toBe(loops);
    styles.lineWidth = 4;
    // The same object now has another width; a cache that kept only a reference to it would miss
    // the change.
    expect(subpath.stroked(styles)).not.toBe(loops);
    subpath.close();
    expect(subpath.stroked(styles)).toHaveLength(2);
  });

  test.each(['getStrokedShape', 'getStrokedBounds'] as const)('%s rejects a join or cap that it needs', (name) => {
    const unknown = wide({ lineJoin: 'arcs', lineCap: 'flat' } as unknown as LineStylesOptions);
    expect(() => new Shape('M0 0 L1 1 H5')[name](unknown)).toThrow('invalid lineJoin: arcs');
    // A single line has no corner, so the bad join goes unnoticed and the cap throws.
    expect(() => new Shape('M0 0 L1 1')[name](unknown)).toThrow('invalid lineCap: flat');
  });
});

describe('stroked bounds', () => {
  test.each([
    ['a square', new Shape(SQUARE), '-1 -1 11 11'],
    ['a slanted line', new Shape('M0 0 L10 10'), '-0.707 -0.707 10.707 10.707'],
    ['a slanted closing side', closedByFlag('M0 0 H10 V10'), '-2.414 -1 11 12.414'],
    ['a hairpin bend', new Shape('M0 0 Q20 0.01 0 0.02'), '0 -1 11 1.02'],
  ])('of %s', (_, shape, box) => {
    // The slanted closing side meets the top side at 45 degrees. Its outer edge y = x + √2 reaches
    // y = -1 at x = -1 - √2, the -2.414 of the miter tip.
    expect(sketchBox(shape.getStrokedBounds(wide()))).toBe(box);
  });

  test('hold the outline and reach no farther than the stroke', () => {
    const tightBend = { text: 'M92 87 C92 87 94 83 30 84', styles: { lineWidth: 9 } };
    for (const path of [tightBend, ...Array.from({ length: 300 }, (_, seed) => randomPath(seed))]) {
      const shape = new Shape(path.text);
      const styles = new LineStyles(path.styles);
      const bounds = shape.getStrokedBounds(styles);
      const outlineBounds = shape.getStrokedShape(styles).bounds;
      expect(bounds.dilated(0.3).containsBounds(outlineBounds), path.text).toBe(true);

      // The outline cuts across hairpin bends, where the stroke is round.
      const reach = outlineBounds.union(shape.bounds.dilated(styles.lineWidth / 2));
      expect(reach.dilated(1e-6).containsBounds(bounds), path.text).toBe(true);
    }
  });
});

describe('offset', () => {
  const ROUNDED_SQUARE =
    'M-1 0 A1 1 0 0 1 0 -1 L10 -1 A1 1 0 0 1 11 0 L11 10 A1 1 0 0 1 10 11 L0 11 A1 1 0 0 1 -1 10 L-1 0 Z';

  test.each([
    ['outwards', new Shape(SQUARE), -1, ROUNDED_SQUARE],
    ['with the implied closing side', closedByFlag('M0 0 H10 V10 H0'), -1, ROUNDED_SQUARE],
    ['inwards, open', new Shape('M0 0 H10 V10'), 1, 'M0 1 L10 1 A1 1 0 0 1 9 0 L9 10'],
    ['by nothing', new Shape('M0 0 H10 V10'), 0, 'M0 0 L10 0 L10 10'],
  ])('%s', (_, shape, distance, drawn) => {
    // A negative distance moves this square's sides outwards. A closed subpath begins with the
    // corner between its last and first side, hence the start at (-1, 0); an open one has no
    // corner there.
    expect(sketch(shape.getOffsetShape(distance))).toBe(drawn);
  });

  test('rounding errors put no loops into a smooth outline', () => {
    for (let height = 0.1; height < 10; height += 0.1) {
      const pill = Shape.roundRect(0.3, 0.7, 30, height, height / 2, height / 2);
      for (const shape of [
        pill,
        pill.transformed(Matrix3.rotation2(height)),
        Shape.roundRect(0, 0, 30, 30, height, height),
      ]) {
        // Moving a smooth convex outline inwards by 0.04 shortens it by 2π · 0.04. A corner arc
        // that rounding turned into a full circle would add the same length again, far outside the
        // tolerance. The smallest radius, 0.05, still exceeds the distance.
        expect(shape.getOffsetShape(0.04).getArcLength()).toBeCloseTo(shape.getArcLength() - 0.08 * Math.PI, 6);
      }
    }
  });
});

describe('dashes', () => {
  test.each([
    ['M0 0 H10', [2, 1], 0, 'M0 0 L2 0 M3 0 L5 0 M6 0 L8 0 M9 0 L10 0'],
    ['M0 0 H5 H10', [3], 0, 'M0 0 L3 0 M6 0 L9 0'],
    ['M0 0 H3 M0 1 H3', [2, 5], 0, 'M0 0 L2 0 M0 1 L2 1'],
    ['M0 0 H10 V10', [5, 2], 0, 'M0 0 L5 0 M7 0 L10 0 L10 2 M10 4 L10 9'],
    [SQUARE, [10, 10], 5, 'M10 5 L10 10 L5 10 M0 5 L0 0 L5 0'],
    [SQUARE, [5, 5], 0, 'M0 0 L5 0 M10 0 L10 5 M10 10 L5 10 M0 10 L0 5'],
    [SQUARE, [50, 10], 0, 'M0 0 L10 0 L10 10 L0 10 L0 0 Z'],
    [SQUARE, [35, 10], 0, 'M0 0 L10 0 L10 10 L0 10 L0 5'],
    [SQUARE, [0, 0], 0, 'M0 0 L10 0 L10 10 L0 10 L0 0 Z'],
  ])('%s in %j from %i', (text, lineDash, offset, drawn) => {
    // With [10, 10] from 5, the square's perimeter of 40 is drawn from 0 to 5, 15 to 25 and 35 to
    // 40. The last piece runs on into the first across the start, so both become one dash, listed
    // last.
    expect(sketch(new Shape(text).getDashedShape(lineDash, offset))).toBe(drawn);
  });

  test('run along the implied closing side too', () => {
    // The drawn sides measure 4 + 3 = 7, one full pattern, so the second dash starts at (4, 3) and
    // covers 2 of the closing side's 5 units.
    expect(sketch(closedByFlag('M0 0 H4 V3').getDashedShape([2, 5], 0))).toBe('M0 0 L2 0 M4 3 L2.4 1.8');
  });

  test('have their length on curves', () => {
    const { subpaths } = new Shape('M0 0 C30 0 0 30 30 30 A20 10 0 0 0 70 30').getDashedShape([7, 3], 0);
    expect(subpaths).toHaveLength(10);
    // The last dash is left out because the end of the path may cut it short.
    for (const dash of subpaths.slice(0, -1)) {
      expect(dash.getArcLength()).toBeCloseTo(7, 2);
    }
  });
});
