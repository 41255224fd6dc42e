import { expect, it } from 'vitest';
import ZapfootModel from '#sims/zapfoot/model/ZapfootModel';
import Skeleton from '#sims/zapfoot/view/Skeleton';

it('leads each of the most electrons to a place of its own, along links only', () => {
  const skeleton = new Skeleton(new ZapfootModel());
  const ways = Array.from({ length: ZapfootModel.MOST_ELECTRONS }, (_, index) => skeleton.getWayIn(index));
  expect(new Set(ways.map((way) => way.at(-1))).size).toBe(ways.length);
  for (const way of ways) {
    expect(way.slice(1).every((spot, index) => spot.next === way[index] || way[index].next === spot)).toBe(true);
  }
});
