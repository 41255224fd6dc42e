/*
 * Checks the number, length, thickness and direction of the rays at darkness, half and full
 * brightness, with the default options and a bulb of radius 20.
 */
import { expect, test } from 'vitest';
import Vector2 from '#mox/Vector2';
import LightRaysNode from '#vellar-qorv/LightRaysNode';

test.each([
  { brightness: 0, count: 0, length: 0, lineWidth: 0.5 },
  { brightness: 0.5, count: 34, length: 100, lineWidth: 1.167 },
  { brightness: 1, count: 60, length: 200, lineWidth: 1.5 },
])('brightness $brightness gives $count rays that spare the socket', ({ brightness, count, length, lineWidth }) => {
  // The first call leaves rays behind, which the second must replace and not add to.
  const node = new LightRaysNode(20).setBrightness(0.8).setBrightness(brightness);
  const rays = node.shape!.subpaths.flatMap(({ segments }) => segments);
  expect(rays).toHaveLength(count);
  expect(node.lineWidth).toBeCloseTo(lineWidth, 3);
  for (const { start, end } of rays) {
    expect(start.distance(Vector2.ZERO)).toBeCloseTo(20);
    expect(start.distance(end)).toBeCloseTo(length);
    // The outermost rays lie exactly on the diagonals, hence the small tolerance.
    expect(end.y).toBeLessThan(Math.abs(end.x) + 1e-9);
  }
});
