/*
 * Checks how gradients take in color stops, convert them for SVG and print themselves, without
 * drawing on a canvas. The table sends pairs of circles through the `RadialGradient` constructor
 * and `getSVGStops`, which turn two circles into one circle with a focal point.
 */
import { expect, test } from 'vitest';
import Vector2 from '#mox/Vector2';
import Color from '#vellar/util/Color';
import LinearGradient from '#vellar/util/LinearGradient';
import RadialGradient from '#vellar/util/RadialGradient';

test('stops may share a ratio but not go back', () => {
  const gradient = new LinearGradient(0, 0, 1, 0);
  const message = 'Color stops not specified in the order of increasing ratios';
  // Without stops the last ratio counts as 0, so a negative first ratio is already a step back.
  expect(() => gradient.addColorStop(-0.1, 'red')).toThrow(message);
  gradient.addColorStop(0.5, 'red').addColorStop(0.5, 'blue');
  expect(() => gradient.addColorStop(0.4, 'lime')).toThrow(message);
  expect(gradient.stops.map((stop) => stop.color)).toEqual(['red', 'blue']);
});

// In 'shrinking', radii 10 and 5 put the inner circle at 0.5. Q at 0.25 lies 0.75 of the way
// outward: 0.5 + 0.75 * 0.5 = 0.875.
test.each<[string, ConstructorParameters<typeof RadialGradient>, string, string]>([
  ['growing from a point', [3, 4, 0, 3, 4, 10], '0 A, 0.25 Q, 1 B', '3 4'],
  ['growing', [0, 0, 5, 10, 0, 10], '0.5 A, 0.625 Q, 1 B', '-10 0'],
  ['shrinking', [10, 0, 10, 0, 0, 5], '0.5 B, 0.875 Q, 1 A', '-10 0'],
  ['equal circles', [0, 0, 5, 10, 2, 5], '1 A, 1 Q, 1 B', '10 2'],
  ['two points', [1, 1, 0, 1, 1, 0], '0 A, 0.25 Q, 1 B', '1 1'],
])('a radial gradient in the form of SVG: %s', (_, circles, stops, focalPoint) => {
  const gradient = new RadialGradient(...circles).addColorStop(0, 'A').addColorStop(0.25, 'Q').addColorStop(1, 'B');
  const svgStops = gradient.getSVGStops().map(({ ratio, color }) => `${ratio} ${color}`);
  expect(svgStops.join(', ')).toBe(stops);
  expect(`${gradient.focalPoint.x} ${gradient.focalPoint.y}`).toBe(focalPoint);
  // Reversing the stops for SVG must not touch the gradient's own list, which the canvas reads in
  // rising order.
  expect(gradient.stops[0]).toEqual({ ratio: 0, color: 'A' });
});

test('the debug text is the expression that makes the gradient', () => {
  const linear = new LinearGradient(new Vector2(0, 1), new Vector2(100, 2)).addColorStop(0, 'red');
  expect(`${linear.addColorStop(1, Color.BLUE)}`).toBe(
    "new vellar.LinearGradient( 0, 1, 100, 2 ).addColorStop( 0, 'red' ).addColorStop( 1, 'rgb(0,0,255)' )",
  );
  expect(`${new RadialGradient(1, 2, 3, 4, 5, 6).addColorStop(0, null)}`).toBe(
    "new vellar.RadialGradient( 1, 2, 3, 4, 5, 6 ).addColorStop( 0, 'transparent' )",
  );
});
