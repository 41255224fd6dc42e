/*
 * Brings the simulation to screen 3 with the force plot set up, for two uses: a still picture and
 * a lasting drag. The drag leaves "Gripper" pressed and returns a function that places the hand
 * for a given time.
 */
import type { BusyState, BusyStates } from '#tests/support/sims/busyStates';
import type SimDriver from '#tests/support/sims/SimDriver';

async function showForcePlot(sim: SimDriver): Promise<void> {
  await sim.showScreen(3);
  for (const name of ['Force plot', 'Applied force', 'Equilibrium position', 'Values']) {
    await sim.hand.tap(name);
  }
  // By place: the screen's button is also named "Energy", and the slider "Displacement".
  await sim.hand.tap([850, 172]);
  await sim.hand.tap([850, 273]);
  await sim.setSlider('Spring constant', 400);
}

export const guidePicture: BusyState = async (sim) => {
  await showForcePlot(sim);
  await sim.hand.drag('Gripper', [554, 108]);
};

export default {
  async 'the arm dragged over the force plot'(sim) {
    await showForcePlot(sim);
    await sim.hand.press('Gripper');
    // Here x swings between 166 and 606, once about every 1.57 seconds.
    return (seconds) => sim.hand.moveTo([386 + 220 * Math.sin(4 * seconds), 108], 0);
  },
} satisfies BusyStates;
