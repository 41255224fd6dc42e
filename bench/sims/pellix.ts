/*
 * Drags from the same point in both states, once to x 552 or back and forth between 510 and 890.
 */
import type { BusyState, BusyStates } from '#tests/support/sims/busyStates';

export const guidePicture: BusyState = (sim) => sim.hand.drag([672, 302], [552, 302]);

export default {
  async 'a sphere dragged'(sim) {
    await sim.hand.press([672, 302]);
    return (seconds) => sim.hand.moveTo([700 + 190 * Math.sin(4 * seconds), 302], 0);
  },
} satisfies BusyStates;
