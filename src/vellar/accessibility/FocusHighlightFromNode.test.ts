/*
 * Checks the geometry and line styles of focus rings laid around nodes. A table of rings, built
 * while the module loads, is reduced to plain numbers by one helper and compared with the expected
 * rows. A separate test counts change events and reads the styles of both strokes.
 */
import { expect, test } from 'vitest';
import FocusHighlightFromNode from '#vellar/accessibility/FocusHighlightFromNode';
import type FocusHighlightPath from '#vellar/accessibility/FocusHighlightPath';
import GroupFocusHighlightFromNode from '#vellar/accessibility/GroupFocusHighlightFromNode';
import Node from '#vellar/nodes/Node';
import Rectangle, { type RectangleOptions } from '#vellar/nodes/Rectangle';

const box = (options?: RectangleOptions) => new Rectangle(0, 0, 100, 50, options);
/**
 * At scale 2 the widths halve to 4 / 2 = 2 and 2.5 / 2 = 1.25, and the gap is 0.75 * 2 = 1.5.
 */
const twice = box({ scale: 2 });

/** The corners of the outline, then the outer and inner line width. */
function measure({ shape, lineWidth, innerHighlightPath }: FocusHighlightPath): number[] {
  expect(innerHighlightPath.shape).toBe(shape);
  // Without a shape only the two widths remain, so a two-number row asserts that no ring is drawn.
  const corners = shape ? [shape.bounds.minX, shape.bounds.minY, shape.bounds.maxX, shape.bounds.maxY] : [];
  // Rounding hides floating-point noise, such as that from the quarter turn.
  return [...corners, lineWidth, innerHighlightPath.lineWidth].map((value) => +value.toFixed(6));
}

test.each<[string, FocusHighlightPath, number[]]>([
  ['a scaled node', new FocusHighlightFromNode(twice), [-1.5, -1.5, 101.5, 51.5, 2, 1.25]],
  [
    'it in its parent',
    new FocusHighlightFromNode(twice, { useLocalBounds: false }),
    [-1.5, -1.5, 201.5, 101.5, 2, 1.25],
  ],
  ['a turned node', new FocusHighlightFromNode(box({ rotation: Math.PI / 2 })), [-3, -3, 103, 53, 4, 2.5]],
  [
    'fixed measures, where 0 is none',
    new FocusHighlightFromNode(twice, { dilationCoefficient: 10, outerLineWidth: 0, innerLineWidth: 7 }),
    [-10, -10, 110, 60, 2, 7],
  ],
  ['a group', new GroupFocusHighlightFromNode(box()), [-7.6, -7.6, 107.6, 57.6, 2, 2]],
  ['an empty node', new FocusHighlightFromNode(new Node()), [4, 2.5]],
  ['a node scaled to nothing', new FocusHighlightFromNode(box().setScaleMagnitude(0, 1)), [0, 0]],
])('the ring of %s', (_, ring, measures) => {
  expect(measure(ring)).toEqual(measures);
});

test('line styles reach both strokes, and each change is announced once', () => {
  const ring = new FocusHighlightFromNode(null, { lineJoin: 'round' });
  let changes = 0;
  // Added after construction, so the constructor's own emissions are not counted.
  ring.highlightChangedEmitter.addListener(() => changes++);
  ring.setShapeFromNode(twice);
  ring.makeDashed();
  expect(changes).toBe(2);
  for (const { lineJoin, lineDash } of [ring, ring.innerHighlightPath]) {
    expect([lineJoin, lineDash]).toEqual(['round', [7, 7]]);
  }
});
