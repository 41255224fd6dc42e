/*
 * Offers the states of `condra-basics` and one borrowed from `ixorin`.
 */
import type { BusyState, BusyStates } from '#tests/support/sims/busyStates';
import basics from './condra-basics';
import ixorin from './ixorin';

export const guidePicture: BusyState = async (sim) => {
  await sim.hand.tap('Adjustable');
  await sim.setSlider('Temperature', 100);
  await sim.pass(15);
};

export default {
  ...basics,
  async 'a swinging atom with all forces'(sim) {
    await sim.showScreen(2);
    // The borrowed state chooses no screen, so the second one has to be shown before it runs.
    await ixorin['a swinging atom with all forces'](sim);
  },
} satisfies BusyStates;
