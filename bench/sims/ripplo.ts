/*
 * Shows the second screen and lets it run without touching a control.
 */
import type { BusyStates } from '#tests/support/sims/busyStates';

export default {
  async 'two faucets running'(sim) {
    await sim.showScreen(2);
    await sim.pass(6);
  },
} satisfies BusyStates;
