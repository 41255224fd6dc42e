/*
 * Fires at speed 20 from a set height, with two shots for the picture and five in quick succession
 * for the default state.
 */
import type { BusyState, BusyStates } from '#tests/support/sims/busyStates';

export const guidePicture: BusyState = async (sim) => {
  await sim.showScreen(2);
  await sim.setSlider(/^Height/, 8);
  await sim.setSlider(/^Speed/, 20);
  await sim.hand.tap('Air resistance');
  await sim.hand.tap('Fire');
  await sim.pass(4);
  // The second tap undoes the first, so the two shots differ in air resistance.
  await sim.hand.tap('Air resistance');
  await sim.hand.tap('Fire');
  // Under the mouse the button is pale.
  await sim.hand.tap([500, 300]);
  await sim.pass(2.2);
};

export default {
  async 'five shots in the air with all arrows'(sim) {
    await sim.showScreen(2);
    await sim.setSlider(/^Height/, 12);
    await sim.setSlider(/^Speed/, 20);
    for (const angle of [45, 55, 65, 75, 85]) {
      await sim.setSlider(/^Angle/, angle);
      await sim.hand.tap('Fire');
      // Short waits keep the shots close together: the first has flown for 1.25 when the last has
      // flown for 0.25.
      await sim.pass(0.25);
    }
    await sim.hand.tap('Slow');
  },
} satisfies BusyStates;
