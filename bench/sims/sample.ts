// The sample page's busiest state, and the pattern for those of the simulations.
import type { BusyStates } from '#tests/support/sims/busyStates';

export default {
  async 'the ball dragged'(sim) {
    await sim.showScreen(1);
    await sim.hand.press('Ball');
    return (seconds) => sim.hand.moveTo([400 + 200 * Math.sin(4 * seconds), 250], 0);
  },
} satisfies BusyStates;
