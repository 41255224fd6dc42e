import type { BusyState, BusyStates } from '#tests/support/sims/busyStates';
import type SimDriver from '#tests/support/sims/SimDriver';

/** From meters to the layout. */
const at = (x: number, y: number): [number, number] => [376 + 52 * x, 496 - 52 * y];

export const guidePicture: BusyState = async (sim) => {
  await sim.showScreen(2);
  await sim.hand.drag('Skater', at(0, 5));
  await sim.hand.tap('Loop');
  await sim.pass(1.68);
};

/** Bends the valley into a slope, and adds the five pieces to it. */
async function buildLoop(sim: SimDriver): Promise<void> {
  await sim.hand.drag('Point 2 of track 1', at(-3.4, 2.4), 2);
  await sim.hand.drag('Point 3 of track 1', at(-1, 0.5), 2);

  // The middle and the far end of each piece. Its near end goes to the end so far.
  const places = [
    [0.9, 0.5, 1.9, 1.8],
    [1.3, 3.2, -0.1, 3.2],
    [-0.6, 1.8, 0.5, 0.6],
    [2.4, 0.5, 4, 1.6],
    [5.2, 3.6, 6, 6.4],
  ];
  let end = at(-1, 0.5);
  for (const [middleX, middleY, endX, endY] of places) {
    await sim.hand.drag(/New track/, at(2, 7), 2);
    await sim.hand.drag(at(3.3, 7.2), at(endX, endY), 2);
    await sim.hand.drag(at(2, 6.8), at(middleX, middleY), 2);
    await sim.hand.drag(at(0.7, 7.2), end, 2);
    end = at(endX, endY);
  }
}

export default {
  async 'a track of 13 points dragged while the curves run'(sim) {
    await sim.showScreen(3);
    await sim.hand.tap('Curves');
    await sim.pass(10);
    await sim.hand.tap('Pause');
    await buildLoop(sim);
    await sim.hand.tap('Play');

    // The curves stop when the skater rests, but not while he is held.
    await sim.hand.tap('Again');
    await sim.newFinger().press('Skater');
    await sim.hand.press(at(5.2, 3.6));
    return (seconds) => sim.hand.moveTo(at(5.2 + 0.5 * Math.sin(4 * seconds), 3.6), 0);
  },
  async 'a loop ridden while the curves run'(sim) {
    await sim.hand.tap('Curves');
    await sim.hand.tap('Loop');
    await sim.pass(10);
  },
} satisfies BusyStates;
