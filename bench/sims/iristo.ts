/*
 * The first screen's setup serves twice, unchanged for the picture and with photons added as a
 * busy state. The second screen has a setup of its own.
 */
import type { BusyState, BusyStates } from '#tests/support/sims/busyStates';
import type SimDriver from '#tests/support/sims/SimDriver';

async function shineAll(sim: SimDriver): Promise<void> {
  await sim.showScreen(1);
  await sim.hand.drag('Green', [1000, 140]);
  await sim.hand.drag('Blue', [1000, 212]);
  await sim.pass(1.5);
}

export const guidePicture: BusyState = shineAll;

export default {
  'three beams of photons': async (sim) => {
    await shineAll(sim);
    await sim.hand.tap('Photons');
  },
  'white photons at the filter': async (sim) => {
    await sim.showScreen(2);
    // All four are tapped before time passes, so it runs with the full scene.
    for (const name of ['Flashlight', 'Filter', 'Photons', 'Silhouette']) {
      await sim.hand.tap(name);
    }
    await sim.pass(2);
  },
} satisfies BusyStates;
