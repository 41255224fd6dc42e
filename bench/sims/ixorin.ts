/*
 * Moves one atom along y 428, held for the picture and let go to swing in the default state.
 */
import type { BusyState, BusyStates } from '#tests/support/sims/busyStates';

export const guidePicture: BusyState = async (sim) => {
  await sim.hand.press('Movable atom');
  await sim.hand.moveTo([440, 428]);
};

export default {
  // `condra` calls this by its name, so the two must change together.
  async 'a swinging atom with all forces'(sim) {
    await sim.hand.tap('Attraction');
    await sim.hand.tap('Repulsion');
    await sim.hand.drag('Movable atom', [430, 428]);
    await sim.pass(1);
  },
} satisfies BusyStates;
