/*
 * Switches the trace on first, then pulls down by 105 and lets go, which starts the swing.
 */
import type { BusyStates } from '#tests/support/sims/busyStates';

export default {
  async 'a swing with bars and trace'(sim) {
    await sim.showScreen(2);
    await sim.hand.tap('Period trace');
    await sim.hand.press([478, 245]);
    await sim.hand.moveTo([478, 350]);
    await sim.hand.release();
    await sim.pass(4.35);
  },
} satisfies BusyStates;
