/*
 * Checks the tree of spots inside the figure, through the ways that lead from the foot to the
 * places of the markers.
 */
import { expect, it } from 'vitest';
import ZapfootModel from '#sims/zapfoot/model/ZapfootModel';
import Skeleton from '#sims/zapfoot/view/Skeleton';

it('leads each of the most electrons to a place of its own, along links only', () => {
  const skeleton = new Skeleton(new ZapfootModel());
  const ways = Array.from({ length: ZapfootModel.MOST_ELECTRONS }, (_, index) => skeleton.getWayIn(index));
  expect(new Set(ways.map((way) => way.at(-1))).size).toBe(ways.length);
  for (const way of ways) {
    // The slice shifts the index by one, so `way[index]` is the spot before `spot`. A step may go
    // either away from the fingertip or towards it.
    expect(way.slice(1).every((spot, index) => spot.next === way[index] || way[index].next === spot)).toBe(true);
  }
});

it('keeps resting markers apart in every pose', () => {
  const model = new ZapfootModel();
  const skeleton = new Skeleton(model);
  const places = Array.from({ length: ZapfootModel.MOST_ELECTRONS }, (_, index) => skeleton.getWayIn(index).at(-1)!);
  // Steps of 1/64 are exact in binary, so the sweep ends at exactly 1, after 129 poses.
  for (let share = -1; share <= 1; share += 1 / 64) {
    model.leg.angleProperty.value = 45 * share;
    model.arm.angleProperty.value = 60 * share;
    const points = places.map(Skeleton.locate);
    // Compares each pair once, and no point with itself.
    const gaps = points.flatMap((point, index) => points.slice(0, index).map((other) => other.distance(point)));
    expect(Math.min(...gaps)).toBeGreaterThan(2 * Skeleton.MARKER_RADIUS);
  }
});
