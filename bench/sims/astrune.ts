/*
 * Both states pick the same three bodies on the first screen and let time pass; the default one
 * also taps Fast and waits longer.
 */
import type { BusyState, BusyStates } from '#tests/support/sims/busyStates';

export const guidePicture: BusyState = async (sim) => {
  await sim.showScreen(1);
  await sim.hand.tap('Star, planet and moon');
  await sim.pass(12.4);
};

export default {
  async 'three bodies, fast, with full paths'(sim) {
    await sim.showScreen(1);
    await sim.hand.tap('Star, planet and moon');
    await sim.hand.tap('Fast');
    await sim.pass(16);
  },
} satisfies BusyStates;
