/*
 * Sets two pendulums swinging in turn: time passes between the two drags, so the second bob starts
 * later than the first.
 */
import type { BusyStates } from '#tests/support/sims/busyStates';

export default {
  async 'two pendulums with friction, bars and timer'(sim) {
    await sim.showScreen(3);
    await sim.hand.tap('Pendulum 2');
    await sim.setSlider('Length 2', 0.6);
    await sim.setSlider('Friction', 0.05);
    await sim.hand.drag('Bob 1', [635, 392]);
    await sim.pass(0.5);
    await sim.hand.drag('Bob 2', [544, 376]);
    await sim.pass(2.4);
  },
} satisfies BusyStates;
