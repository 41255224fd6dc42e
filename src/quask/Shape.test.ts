/*
 * Checks how commands build a shape, when it reports changes, what it keeps between them and what
 * it writes out. Most tests compare the short text from `sketch`, in which a straight curve
 * appears as a line and a subpath that draws nothing is left out. Several tests move points or
 * change segments in place, since a shape holds both by reference.
 */
import { describe, expect, test, vi } from 'vitest';
import Bounds2 from '#mox/Bounds2';
import Shape from '#quask/Shape';
import Arc from '#quask/segments/Arc';
import Line from '#quask/segments/Line';
import LineStyles from '#quask/util/LineStyles';
import { at } from '#tests/support/curves';
import { sketch, sketchBox, sketchPoints } from '#tests/support/sketch';

/**
 * Listens only once the shape is built, so the commands that made it are not counted.
 */
function countNotices(shape: Shape, change: (shape: Shape) => unknown): number {
  const listener = vi.fn();
  shape.on('invalidated', listener);
  change(shape);
  return listener.mock.calls.length;
}

describe('commands', () => {
  // A smooth curve mirrors the last control point only after a curve of its own kind: `t10 0`
  // mirrors (5, 5) in (10, 0) and gets (15, -5), while `S` after `Q` starts from the current point
  // itself. Radii too small for their chord grow in proportion, so 2 and 1 become 5 and 2.5 for a
  // chord of 10.
  test.each([
    ['M0 0', ''],
    ['M 10 20 30 40 z l5 0', 'M10 20 L30 40 L10 20 Z M10 20 L15 20'],
    ['m1 1 h2 v3 H0 V0 L0 0 m1 1 l1 1', 'M1 1 L3 1 L3 4 L0 4 L0 0 M1 1 L2 2'],
    ['M0 0 q5 5 10 0 t10 0 T30 0', 'M0 0 Q5 5 10 0 Q15 -5 20 0 Q25 5 30 0'],
    ['M1 0 c0 9 9 8 9 0 s5 -1 5 0', 'M1 0 C1 9 10 8 10 0 C10 -8 15 -1 15 0'],
    ['M0 0 Q5 5 10 0 S15 5 20 0', 'M0 0 Q5 5 10 0 C10 0 15 5 20 0'],
    ['M0 0 Q5 5 10 0 L11 0 T20 0', 'M0 0 Q5 5 10 0 L11 0 L20 0'],
    ['M1 1 a20 10 30 1 0 10 0', 'M1 1 A20 10 30 1 0 11 1'],
    ['M0 0 A2 1 0 0 1 10 0', 'M0 0 A5 2.5 0 1 1 10 0'],
    ['M0 0 A0 5 0 0 1 10 0', 'M0 0 L10 0'],
    ['M0 0 L1 0 A5 5 0 1 1 1 0', 'M0 0 L1 0'],
  ])('%s draws %j', (text, drawn) => {
    expect(sketch(new Shape(text))).toBe(drawn);
  });

  // The first point given also serves as the start. For the quadratic, start and control are both
  // (1, 2), which leaves a straight line.
  test.each<[string, (shape: Shape) => Shape, string]>([
    ['line', (shape) => shape.lineTo(1, 2).lineTo(3, 4), 'M1 2 L3 4'],
    ['quadratic', (shape) => shape.quadraticCurveTo(1, 2, 3, 4), 'M1 2 L3 4'],
    ['smooth quadratic', (shape) => shape.smoothQuadraticCurveTo(1, 2).lineTo(3, 4), 'M1 2 L3 4'],
    ['smooth cubic', (shape) => shape.smoothCubicCurveTo(1, 2, 3, 4), 'M1 2 L3 4'],
    ['arc by its end', (shape) => shape.ellipticalArcTo(5, 5, 0, false, true, 1, 2).lineTo(3, 4), 'M1 2 L3 4'],
    ['arc by its center', (shape) => shape.arc(0, 0, 2, 0, Math.PI / 2), 'M2 0 A2 2 0 0 1 0 2'],
    ['close', (shape) => shape.close(), ''],
  ])('without a current point, %s starts at its own first point', (_, command, drawn) => {
    expect(sketch(command(new Shape()))).toBe(drawn);
    // Here the shape has subpaths, but the last one is empty, so the command must not go back to
    // (50, 50).
    expect(sketch(command(new Shape().moveTo(50, 50).newSubpath()))).toBe(drawn);
  });

  // The first arc starts at (6, 0) and ends at (5, 1). The second has its start and end both at
  // (9, 9): it draws only the joining line, yet adds two points.
  test('an arc is joined to the current point, also when it has no radius', () => {
    const shape = new Shape('M0 0').arc(5, 0, 1, 0, Math.PI / 2).arc(9, 9, 0, 0, 1);
    expect(sketch(shape)).toBe('M0 0 L6 0 A1 1 0 0 1 5 1 L9 9');
    expect(sketchPoints(shape.subpaths[0].points)).toBe('0 0, 6 0, 5 1, 9 9, 9 9');
  });

  // Half the chord is about 0.38, so 0.1 is too short and the second radius just reaches.
  // `toEqual` allows no rounding error in the center.
  test.each([0.1, Math.hypot(0.7, 0.3) / 2])(
    'radius %f puts the center on the middle of a chord it cannot exceed',
    (r) => {
      const arc = new Shape('M0 0').ellipticalArcTo(r, r, 1, false, true, 0.7, 0.3).getLastSegment() as Arc;
      expect(arc).toBeInstanceOf(Arc);
      expect(arc.center).toEqual(at(0.35, 0.15));
    },
  );

  // Both control points of the cubic count from (4, 3), where the quadratic ended, and not from
  // one another: (0, 5) gives (4, 8) and (1, 0) gives (5, 3).
  test('the relative point forms count from the point where the command began', () => {
    const shape = new Shape('M1 1')
      .moveToPointRelative(at(1, 1))
      .lineToPointRelative(at(1, 0))
      .quadraticCurveToPointRelative(at(1, 0), at(1, 1))
      .cubicCurveToPointRelative(at(0, 5), at(1, 0), at(2, 2));
    expect(sketch(shape)).toBe('M2 2 L3 2 Q4 2 4 3 C4 8 5 3 6 5');
  });
});

describe('changes', () => {
  // A joined arc adds a line and an arc, and each gives two notices as a line does. Setting an end
  // to an equal point is no change.
  test.each<[string, number, (shape: Shape) => unknown]>([
    ['a move', 1, (shape) => shape.moveTo(1, 1)],
    ['a line', 2, (shape) => shape.lineTo(1, 1)],
    ['a joined arc', 4, (shape) => shape.arc(0, 0, 1, 0, 1)],
    ['close', 2, (shape) => shape.close()],
    ['makeImmutable', 1, (shape) => shape.makeImmutable()],
    ['invalidatePoints', 1, (shape) => shape.invalidatePoints()],
    ['a new end', 1, (shape) => (shape.getLastSegment() as Line).setEnd(at(9, 9))],
    ['an equal end', 0, (shape) => (shape.getLastSegment() as Line).setEnd(at(5, 5))],
  ])('%s gives %i notices', (_, count, change) => {
    expect(countNotices(new Shape('M9 9 L8 8 M0 0 L5 0 L5 5'), change)).toBe(count);
  });

  // The box passed in is larger than the path's own, so getting it back shows that nothing was
  // computed. `makeImmutable` notifies without dropping it. The lone point at (9, 9) does not
  // widen the new box.
  test('bounds are kept until the shape changes', () => {
    const shape = new Shape('M0 0 L1 1', new Bounds2(0, 0, 7, 7));
    const { bounds } = shape;
    expect(sketchBox(bounds)).toBe('0 0 7 7');
    expect(shape.makeImmutable().bounds).toBe(bounds);
    expect(sketchBox(shape.lineTo(2, 3).moveTo(9, 9).bounds)).toBe('0 0 2 3');
  });

  test('a figure that shrinks to a point and grows again keeps its outline', () => {
    const points = [at(0, 0), at(10, 0), at(20, 5), at(10, 10)];
    const shape = new Shape().moveToPoint(points[0]).lineToPoint(points[1]).quadraticCurveToPoint(points[2], points[3]);
    // Copies, because the originals move: after a scale of 0 the first coordinates could not be
    // recovered from them.
    const places = points.map((point) => point.copy());
    const styles = new LineStyles();

    function scaleTo(scale: number) {
      points.forEach((point, index) => void point.set(places[index].timesScalar(scale)));
      shape.invalidatePoints();
      return [sketch(shape), shape.getStrokedBounds(styles).isEmpty(), shape.getStrokedShape(styles).bounds.isEmpty()];
    }
    // Closing comes before the shrinking, so the closing line too must survive the scale of 0.
    shape.close();
    expect(scaleTo(1)).toEqual(['M0 0 L10 0 Q20 5 10 10 L0 0 Z', false, false]);
    expect(scaleTo(0)).toEqual(['', true, true]);
    expect(scaleTo(2)).toEqual(['M0 0 L20 0 Q40 10 20 20 L0 0 Z', false, false]);
  });

  // The curve must keep the control point even while it draws as a line, or the later move would
  // have nothing to bend.
  test('a curve that was straight when it was added bends with its control point', () => {
    const control = at(5, 0);
    const shape = new Shape('M0 0').quadraticCurveToPoint(control, at(10, 0));
    expect(sketch(shape)).toBe('M0 0 L10 0');
    control.setY(4);
    shape.invalidatePoints();
    expect(sketch(shape)).toBe('M0 0 Q5 4 10 0');
  });

  // Two changes in a row show that the shape still listens to the line after the first one.
  test('the line that stands for a straight curve can be changed like any segment', () => {
    const shape = new Shape('M0 0 Q5 0 10 0');
    const line = shape.getLastSegment() as Line;
    expect(line).toBeInstanceOf(Line);
    expect(countNotices(shape, () => line.setEnd(at(3, 3)).setEnd(at(4, 4)))).toBe(2);
    expect(sketch(shape)).toBe('M0 0 L4 4');
  });

  // The shared line is changed through the original, and the copy both hears it and draws it. The
  // line added to the copy stays out of the original.
  test('a copy shares segments but not their list', () => {
    const shape = new Shape('M0 0 L5 0').makeImmutable();
    const copy = shape.copy().lineTo(5, 5);
    expect(countNotices(copy, () => (shape.getLastSegment() as Line).setStart(at(1, 1)))).toBe(1);
    expect([sketch(shape), sketch(copy), copy.isImmutable()]).toEqual(['M1 1 L5 0', 'M1 1 L5 0 L5 5', false]);
  });
});

describe('output', () => {
  test('path text has twenty decimals and ends with a space', () => {
    const [zero, one] = ['0.00000000000000000000', '1.00000000000000000000'];
    expect(`${new Shape('M0 0 H1 Z')}`).toBe(
      `new quask.Shape( 'M ${zero} ${zero} L ${one} ${zero} L ${zero} ${zero} Z ' )`,
    );
  });

  // Each sketch comes between two changes, so text kept from an earlier one would show as stale.
  // The last line already ends at the start, so closing adds only the Z.
  test('path text follows the changes of a subpath that notify nobody', () => {
    const shape = new Shape('M0 0 H4 V3');
    const [subpath] = shape.subpaths;
    expect(sketch(shape)).toBe('M0 0 L4 0 L4 3');
    subpath.addPoint(at(0, 0)).addSegmentDirectly(new Line(at(4, 3), at(0, 0)));
    expect(sketch(shape)).toBe('M0 0 L4 0 L4 3 L0 0');
    subpath.close();
    expect(sketch(shape)).toBe('M0 0 L4 0 L4 3 L0 0 Z');
  });

  test('a context gets a move, the segments and a close for each subpath that draws', () => {
    const calls: string[] = [];
    const record =
      (name: string) =>
      (...values: number[]) =>
        calls.push(`${name}(${values})`);
    // The proxy answers to every method name, so an unexpected call would appear in the list as
    // well.
    const context = new Proxy({} as CanvasPath & CanvasTransform, { get: (_, name: string) => record(name) });
    new Shape('M9 9 M0 0 Q1 1 2 0 Z M5 5 L6 6').writeToContext(context);
    expect(calls.join(' ')).toBe(
      'moveTo(0,0) quadraticCurveTo(1,1,2,0) lineTo(0,0) closePath() moveTo(5,5) lineTo(6,6)',
    );
  });

  // The trip through JSON leaves only plain data, from which the segments must be rebuilt. After
  // the Z comes a subpath with just the point (0, 0); it draws nothing, hence the comparison of
  // points besides that of path text.
  test('a record brings back every subpath, also one that is only a point', () => {
    const shape = new Shape('M0 0 Q1 1 2 0 C3 0 4 1 4 5 A3 2 10 0 1 0 5 A4 4 0 0 1 0 2 Z');
    const copy = Shape.deserialize(JSON.parse(JSON.stringify(shape.serialize())));
    expect(copy.getSVGPath()).toBe(shape.getSVGPath());
    expect(copy.subpaths.map(({ points }) => points)).toEqual(shape.subpaths.map(({ points }) => points));
  });
});
