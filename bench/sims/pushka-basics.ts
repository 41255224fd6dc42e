/*
 * Loads the fourth screen with people or things and pushes them with a steady force, or lets two
 * teams pull on the first.
 */
import type { BusyState, BusyStates } from '#tests/support/sims/busyStates';

export const guidePicture: BusyState = async (sim) => {
  await sim.showScreen(4);
  await sim.pressKey(/^Child/, 'Enter');
  await sim.setSlider(/^Applied force/, 300);
  await sim.hand.tap([300, 60]);
  await sim.pass(3);
};

export default {
  async 'three items at 20 m/s'(sim) {
    await sim.showScreen(4);
    await sim.hand.drag(/^Adult/, [512, 200]);
    await sim.hand.drag(/^Trash can/, [512, 100]);
    // Friction is set to 0 before the force, so that it takes nothing from the speed gained while
    // time passes.
    await sim.setSlider(/^Static friction/, 0);
    await sim.setSlider(/^Applied force/, 400);
    await sim.pass(7.5);
  },
  async 'five pullers at work'(sim) {
    await sim.showScreen(1);
    // The labels add up to 600 on the left and 500 on the right, so the sides are uneven.
    for (const name of [
      /^Left team, 100/,
      /^Left team, 200/,
      /^Left team, 300/,
      /^Right team, 200/,
      /^Right team, 300/,
    ]) {
      await sim.pressKey(name, 'Enter');
    }
    await sim.hand.tap('Go');
  },
} satisfies BusyStates;
