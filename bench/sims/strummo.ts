/*
 * Shaking starts before time passes, so the wave can build up.
 */
import type { BusyStates } from '#tests/support/sims/busyStates';

export default {
  async 'a standing wave'(sim) {
    await sim.setSlider(/^Frequency/, 0.6);
    await sim.hand.tap('Keep shaking');
    await sim.pass(20);
  },
} satisfies BusyStates;
