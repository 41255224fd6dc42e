/*
 * Builds paths, lines, rectangles and circles and compares the renderer bitmask of each with an
 * exact number, the sum of the bits of the renderers that may draw it. The nodes of the first
 * table are made while the file loads, before a test has touched a browser flag. The second table
 * holds functions instead, so that each node is made after its test has set a flag on the shared
 * `platform` object.
 */
import { expect, onTestFinished, test } from 'vitest';
import Property from '#pulvo/Property';
import platform from '#qorv-core/platform';
import Circle from '#vellar/nodes/Circle';
import Line from '#vellar/nodes/Line';
import Path from '#vellar/nodes/Path';
import Rectangle, { type RectangleOptions } from '#vellar/nodes/Rectangle';
import LinearGradient from '#vellar/util/LinearGradient';

const gradient = new LinearGradient(0, 0, 1, 0);
/**
 * The width of 4 just fits a circle of radius 4, but not one of radius 3.
 */
const stroked = { stroke: 'black', lineWidth: 4 };
/**
 * The shorter side is 50, so a stroke of 60 loses the DOM bit (7 becomes 3) until the height is
 * set to 60.
 */
const rectangle = (options?: RectangleOptions) => new Rectangle(0, 0, 100, 50, options);

// Canvas 1, SVG 2, DOM 4, WebGL 8.
test.each<[string, number, Path]>([
  ['path', 3, new Path()],
  ['line', 3, new Line(0, 0, 1, 1, stroked)],
  ['rectangle without arguments', 15, new Rectangle()],
  ['bare rectangle', 15, rectangle()],
  ['red rectangle', 15, rectangle({ fill: 'red' })],
  ['rectangle filled by a property', 15, rectangle({ fill: new Property('red') })],
  ['rectangle with dashes but no stroke', 15, rectangle({ lineDash: [2, 2] })],
  ['rectangle with one radius', 15, rectangle({ cornerXRadius: 10 })],
  ['rectangle filled by a gradient', 3, rectangle({ fill: gradient })],
  ['stroked rectangle', 7, rectangle(stroked)],
  ['stroke with round joins', 7, rectangle({ ...stroked, lineJoin: 'round' })],
  ['bevelled stroke', 3, rectangle({ ...stroked, lineJoin: 'bevel' })],
  ['dashed stroke', 3, rectangle({ ...stroked, lineDash: [2, 2] })],
  ['gradient stroke', 3, rectangle({ stroke: gradient })],
  ['stroke wider than the rectangle', 3, rectangle({ ...stroked, lineWidth: 60 })],
  ['rectangle that grew to hold its stroke', 7, rectangle({ ...stroked, lineWidth: 60 }).setRectHeight(60)],
  ['equal radii', 7, rectangle({ cornerRadius: 10 })],
  ['unequal radii', 3, rectangle({ cornerXRadius: 10, cornerYRadius: 5 })],
  ['radii beyond half the height', 3, rectangle({ cornerRadius: 40 })],
  ['negative width', 3, rectangle({ rectWidth: -1 })],
  ['circle without arguments', 7, new Circle()],
  ['stroked circle', 7, new Circle(4, stroked)],
  ['stroke wider than the radius', 3, new Circle(3, stroked)],
  ['circle that grew to hold its stroke', 7, new Circle(3, stroked).setRadius(4)],
  ['dashed circle', 3, new Circle(10, { ...stroked, lineDash: [2, 2] })],
  ['negative radius', 3, new Circle(-1)],
])('%s: %d', (_, bits, node) => {
  expect(node._rendererBitmask).toBe(bits);
});

// A line's gradient fill does not narrow its mask: under `safari5` such a fill allows only Canvas,
// yet the line keeps 3.
test.each<['safari5' | 'ie9', number, () => Path]>([
  ['safari5', 1, () => rectangle({ fill: gradient })],
  ['safari5', 3, () => new Line({ fill: gradient, stroke: gradient })],
  ['ie9', 2, () => rectangle({ ...stroked, lineDash: [2, 2] })],
])('in %s: %d', (browser, bits, createNode) => {
  Object.assign(platform, { [browser]: true });
  // Registered before the assertion, so the flag is reset even when that fails and cannot leak
  // into later tests.
  onTestFinished(() => void Object.assign(platform, { [browser]: false }));
  expect(createNode()._rendererBitmask).toBe(bits);
});
