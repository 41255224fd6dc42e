/*
 * Fires the alpha gun equally long on two screens, with the protons set to 92 beforehand on the
 * third.
 */
import type { BusyStates } from '#tests/support/sims/busyStates';

export default {
  async 'near a nucleus of uranium'(sim) {
    await sim.showScreen(3);
    await sim.setSlider(/^Protons/, 92);
    await sim.hand.tap('Alpha gun');
    await sim.pass(10);
  },
  async 'the pudding under fire'(sim) {
    await sim.showScreen(1);
    await sim.hand.tap('Alpha gun');
    await sim.pass(10);
  },
} satisfies BusyStates;
