/*
 * Checks what a Path reports about itself: its bounds, the way it follows a shape that is changed
 * in place, and which points hit it. The cases build a fresh node, change an option or the shape,
 * and then compare what the path or its parent gives. Reading a value before the change matters,
 * because a result that was already worked out is what could go stale.
 */
import { describe, expect, test } from 'vitest';
import Bounds2 from '#mox/Bounds2';
import Vector2 from '#mox/Vector2';
import Shape from '#quask/Shape';
import Renderer from '#vellar/display/Renderer';
import Node from '#vellar/nodes/Node';
import Path, { type PathOptions } from '#vellar/nodes/Path';

const square = () => Shape.rectangle(0, 0, 10, 10);
const grownSquare = (margin: number) => new Bounds2(0, 0, 10, 10).dilate(margin);
const openLine = () => new Shape().moveTo(0, 0).lineTo(10, 10);

describe('bounds', () => {
  // A row holds the options, the bounds expected of the parent, and whether its bounds-valid bit
  // stays set. With safe padding, the miter join reaches 10 * 2 / 2 = 10 whatever the cap, and a
  // round join with square caps reaches √2 * 2 / 2.
  test.each<[PathOptions, Bounds2, boolean]>([
    [{}, grownSquare(1), true],
    [{ lineWidth: 0 }, grownSquare(0), true],
    [{ boundsMethod: 'safePadding', lineCap: 'square' }, grownSquare(10), true],
    [{ boundsMethod: 'safePadding', lineJoin: 'round', lineCap: 'square' }, grownSquare(Math.SQRT2), true],
    [{ boundsMethod: 'safePadding', lineJoin: 'bevel' }, grownSquare(1), true],
    [{ boundsMethod: 'unstroked' }, grownSquare(0), false],
    [{ boundsMethod: 'unstroked', stroke: null }, grownSquare(0), true],
    [{ boundsMethod: 'none' }, Bounds2.NOTHING, false],
    [{ shape: null }, Bounds2.NOTHING, true],
  ])('follow a change to %j', (options, bounds, holdEverything) => {
    const path = new Path(square(), { stroke: 'black', lineWidth: 2 });
    const parent = new Node({ children: [path] });
    expect(parent.bounds).toEqual(grownSquare(1));

    path.mutate(options);
    expect(parent.bounds).toEqual(bounds);
    expect((parent._rendererSummary.bitmask & Renderer.bitmaskBoundsValid) !== 0).toBe(holdEverything);
  });

  test('with transformBounds they are those of the turned outline, not of the turned box', () => {
    const path = new Path(Shape.circle(0, 0, 10), { stroke: 'black', lineWidth: 2 });
    const parent = new Node({ children: [path], transformBounds: true, rotation: Math.PI / 4 });
    // The circle with its stroke has radius 11, so 22 across at any angle; a turned box would give
    // about 31.
    expect(parent.width).toBeCloseTo(22);
  });
});

describe('the shape', () => {
  test('is followed by every path that shows it, up to the change that makes it immutable', () => {
    const shape = openLine();
    const paths = [new Path(shape), new Path(shape)];
    const widths = () => paths.map((path) => path.width);
    expect(widths()).toEqual([10, 10]);
    shape.lineTo(20, 0);
    expect(widths()).toEqual([20, 20]);
    shape.lineTo(30, 0).makeImmutable();
    expect(widths()).toEqual([30, 30]);
  });

  test.each<[string, (path: Path, shape: Shape) => void]>([
    ['replaced', (path) => path.setShape(square())],
    ['made immutable', (_, shape) => shape.makeImmutable()],
    ['disposed with its path', (path) => path.dispose()],
    [
      'set on a disposed path',
      (path, shape) => {
        // Without the null, setting the same shape again would return early and test nothing.
        path.setShape(null).dispose();
        path.setShape(shape);
      },
    ],
  ])('no longer reaches the path once it is %s', (_, letGo) => {
    const shape = openLine();
    const path = new Path(shape);
    letGo(path, shape);
    // The outline is cached until the shape reports a change, so getting the same object back
    // proves that no listener is left.
    const outline = path.getStrokedShape();
    shape.trigger('invalidated');
    expect(path.getStrokedShape()).toBe(outline);
  });

  test('stays, and is still followed, when new path data is not valid', () => {
    const shape = openLine();
    const path = new Path(shape);
    // The text is parsed before the old listener is detached, so the throw leaves shape and
    // listener in place.
    expect(() => path.setShape('M 0 0 L oops')).toThrow();
    shape.lineTo(20, 0);
    expect(path.width).toBe(20);
  });
});

test.each<[PathOptions, string]>([
  [{}, 'center inner'],
  [{ strokePickable: true }, 'center inner outer'],
  [{ strokePickable: true, fillPickable: false }, 'inner outer'],
  [{ fillPickable: false }, ''],
  [{ strokePickable: true, shape: null }, ''],
])('pickability, not paint, says what is hit: %j', (options, expected) => {
  const path = new Path(square(), { lineWidth: 2, ...options });
  // The stroke spans -1 to 1 around the left side, so `inner` lies in both fill and stroke,
  // `outer` in the stroke alone.
  const hits = Object.entries({ center: 5, inner: 0.5, outer: -0.5, beyond: -1.5 })
    .filter(([, x]) => path.containsPointSelf(new Vector2(x, 5)))
    .map(([name]) => name);
  expect(hits.join(' ')).toBe(expected);
});
