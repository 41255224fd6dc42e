/*
 * Picks a substance, then changes one condition before time passes: the temperature for argon, the
 * lid for liquid oxygen.
 */
import type { BusyState, BusyStates } from '#tests/support/sims/busyStates';

export const guidePicture: BusyState = async (sim) => {
  await sim.hand.tap('Argon');
  await sim.setSlider('Temperature', 110);
  await sim.pass(12);
};

export default {
  async 'oxygen under the lowered lid'(sim) {
    await sim.hand.tap('Oxygen');
    await sim.hand.tap('Liquid');
    await sim.hand.drag('Lid', [421, 390]);
    await sim.pass(4);
  },
} satisfies BusyStates;
