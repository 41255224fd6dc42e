/*
 * Both states hold the magnet at two coils with field lines; one shakes it frame by frame, the
 * other moves it once.
 */
import type { BusyState, BusyStates } from '#tests/support/sims/busyStates';

export default {
  async 'the magnet shaken in two coils, with field lines'(sim) {
    await sim.hand.tap('Two coils');
    await sim.hand.tap('Field lines');
    await sim.hand.press([750, 310]);
    // The cosine starts the swing at x 710, and its other end is 410.
    return (seconds) => sim.hand.moveTo([560 + 150 * Math.cos(9 * seconds), 310], 0);
  },
} satisfies BusyStates;

export const guidePicture: BusyState = async (sim) => {
  await sim.hand.tap('Two coils');
  await sim.hand.tap('Field lines');
  await sim.hand.press([750, 310]);
  await sim.hand.moveTo([545, 310], 14);
};
