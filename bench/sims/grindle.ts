/*
 * Strokes between x 260 and 620 without a release, so the book is still held during the timing.
 */
import type { BusyStates } from '#tests/support/sims/busyStates';

export default {
  async 'hot covers, the book in the hand'(sim) {
    await sim.hand.press([452, 295]);
    for (let stroke = 0; stroke < 30; stroke++) {
      await sim.hand.moveTo([stroke % 2 ? 620 : 260, 295], 5);
    }
  },
} satisfies BusyStates;
