/*
 * Chooses the molecule before the light source is tapped and waits equally long in both states;
 * the default one also picks microwaves.
 */
import type { BusyState, BusyStates } from '#tests/support/sims/busyStates';

export const guidePicture: BusyState = async (sim) => {
  await sim.hand.tap('Water');
  await sim.hand.tap('Light source');
  await sim.pass(5.2);
};

export default {
  async 'nitrogen dioxide in microwaves'(sim) {
    await sim.hand.tap('Nitrogen dioxide');
    await sim.hand.tap(/^Microwave/);
    await sim.hand.tap('Light source');
    await sim.pass(5.2);
  },
} satisfies BusyStates;
