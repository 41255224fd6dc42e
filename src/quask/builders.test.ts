/*
 * Builds figures through the static and chained methods of a shape and compares the path text that
 * sketch gives for them with the expected text. A row holds a label, a finished shape and that
 * text. The shapes are built while the table is evaluated, before the first row runs, so a builder
 * that throws stops the whole table and not just its own row.
 */
import { expect, test } from 'vitest';
import Bounds2 from '#mox/Bounds2';
import Shape from '#quask/Shape';
import { at } from '#tests/support/curves';
import { sketch } from '#tests/support/sketch';

/**
 * The open spline shows the handles: the middle one is a sixth of (12, 0) - (0, 0), so (2, 0),
 * which puts the control points at 4 6 and 8 6. At the first point the missing neighbour is the
 * point itself, giving (6, 6) / 6 = (1, 1); the closed spline takes (12, 0) instead and gets (-1,
 * 1).
 */
const hill = [at(0, 0), at(6, 6), at(12, 0)];

test.each<[string, Shape, string]>([
  ['rectangles stand apart', Shape.rect(0, 0, 4, 2).rect(5, 5, 1, 0), 'M0 0 L4 0 L4 2 L0 2 L0 0 Z M5 5 L6 5 L5 5 Z'],
  ['a box', Shape.bounds(new Bounds2(1, 2, 3, 5)), 'M1 2 L3 2 L3 5 L1 5 L1 2 Z'],
  [
    'round corners',
    Shape.roundRect(0, 0, 9, 5, 1, 1),
    'M8 0 A1 1 0 0 1 9 1 L9 4 A1 1 0 0 1 8 5 L1 5 A1 1 0 0 1 0 4 L0 1 A1 1 0 0 1 1 0 L8 0 Z',
  ],
  [
    'elliptical corners',
    Shape.roundRect(0, 0, 9, 5, 2, 1),
    'M7 0 A2 1 0 0 1 9 1 L9 4 A2 1 0 0 1 7 5 L2 5 A2 1 0 0 1 0 4 L0 1 A2 1 0 0 1 2 0 L7 0 Z',
  ],
  ['corners with one radius of 0', Shape.roundRect(0, 0, 9, 5, 0, 1), 'M9 0 L9 5 L0 5 L0 0 L9 0 Z'],
  [
    'corners of their own radii',
    Shape.roundedRectangleWithRadii(0, 0, 9, 9, { bottomRight: 1, bottomLeft: 2, topLeft: 3, topRight: 4 }),
    'M9 8 A1 1 0 0 1 8 9 L2 9 A2 2 0 0 1 0 7 L0 3 A3 3 0 0 1 3 0 L5 0 A4 4 0 0 1 9 4 L9 8 Z',
  ],
  [
    'sharp corners round a grown box',
    Shape.boundsOffsetWithRadii(new Bounds2(0, 0, 5, 5), { left: 1, top: 2, right: 3, bottom: 4 }, { topLeft: -1 }),
    'M8 9 L-1 9 L-1 -2 L8 -2 L8 9 Z',
  ],
  [
    'a second circle is joined to the first',
    Shape.circle(1).circle(at(5, 0), 2),
    'M1 0 A1 1 0 0 1 -1 0 A1 1 0 0 1 1 0 Z M1 0 L7 0 A2 2 0 0 1 3 0 A2 2 0 0 1 7 0 L1 0 Z',
  ],
  ['a circle by coordinates', Shape.circle(5, 0, 2), 'M7 0 A2 2 0 0 1 3 0 A2 2 0 0 1 7 0 Z'],
  ['an ellipse about the origin', Shape.ellipse(2, 1, Math.PI / 2), 'M0 2 A2 1 90 0 1 0 -2 A2 1 90 0 1 0 2 Z'],
  ['an ellipse by coordinates', Shape.ellipse(5, 6, 2, 1), 'M7 6 A2 1 0 0 1 3 6 A2 1 0 0 1 7 6 Z'],
  ['an ellipse by a point', Shape.ellipse(at(5, 6), 2, 1, 0), 'M7 6 A2 1 0 0 1 3 6 A2 1 0 0 1 7 6 Z'],
  ['an arc', Shape.arc(0, 0, 1, 0, Math.PI / 2, true), 'M1 0 A1 1 0 1 0 0 1'],
  ['a line by coordinates', Shape.lineSegment(1, 2, 3, 4), 'M1 2 L3 4'],
  ['a line by points', Shape.lineSegment(at(1, 2), at(3, 4)), 'M1 2 L3 4'],
  ['a polygon', new Shape('M9 9').polygon(hill), 'M0 0 L6 6 L12 0 L0 0 Z'],
  ['a regular polygon', Shape.regularPolygon(4, 2), 'M2 0 L0 2 L-2 0 L0 -2 L2 0 Z'],
  ['a polygon without sides', Shape.regularPolygon(-1, 2), ''],
  ['an open spline', new Shape().cardinalSpline(hill), 'M0 0 C1 1 4 6 6 6 C8 6 11 1 12 0'],
  [
    'a closed spline',
    new Shape().cardinalSpline(hill, { isClosedLineSegments: true }),
    'M0 0 C-1 1 4 6 6 6 C8 6 13 1 12 0 C11 -1 1 -1 0 0',
  ],
  ['a taut spline', new Shape().cardinalSpline(hill, { tension: 1 }), 'M0 0 L6 6 L12 0'],
  ['a spline of one point', new Shape().cardinalSpline([at(1, 1)]).lineTo(2, 2), ''],
])('%s', (_, shape, drawn) => {
  // The whole string must match, so starting point, direction and order of the pieces count as
  // well as the outline.
  expect(sketch(shape)).toBe(drawn);
});
