/*
 * Places charges by dragging them from their slots, then either keeps one moving or adds sensors
 * and lines for a picture.
 */
import type { BusyState, BusyStates } from '#tests/support/sims/busyStates';
import type { Point } from '#tests/support/sims/createProbe';

export default {
  async 'twenty charges, one dragged'(sim) {
    // This adds 19 charges, and the one pressed below is the twentieth. Index 7 is a minus charge
    // at [500, 180].
    for (let index = 1; index < 20; index++) {
      const slot = index % 2 ? 'Take out: minus 1 nanocoulomb' : 'Take out: plus 1 nanocoulomb';
      await sim.hand.drag(slot, [120 + 190 * (index % 5), 70 + 110 * Math.floor(index / 5)], 1);
    }
    await sim.hand.press([512, 309]);
    return (seconds) => sim.hand.moveTo([512 + 300 * Math.sin(3 * seconds), 240], 0);
  },
} satisfies BusyStates;

export const guidePicture: BusyState = async (sim) => {
  await sim.hand.drag([512, 309], [362, 259]);
  await sim.hand.drag('Take out: minus 1 nanocoulomb', [662, 259]);
  await sim.hand.drag('Take out: Field sensor', [430, 400]);
  await sim.hand.drag('Take out: Potential sensor', [300, 321]);
  // Holds where the last drag ended, since the next must start there.
  let ring: Point = [300, 259];
  for (const x of [300, 220, 512, 724, 804]) {
    await sim.hand.drag(ring, [x, 259]);
    await sim.hand.tap(/^Draw a line/);
    ring = [x, 259];
  }
};
