/*
 * Sets sliders for a picture, or holds a thumb down and returns a function that moves it with
 * time.
 */
import type { BusyState, BusyStates } from '#tests/support/sims/busyStates';

export const guidePicture: BusyState = (sim) => sim.setSlider(/^Length/, 1.8);

export default {
  async 'the length dragged'(sim) {
    await sim.hand.press([468, 582]);
    // The hand swings between x = 410 and x = 550, below between 160 and 240.
    return (seconds) => sim.hand.moveTo([480 + 70 * Math.sin(4 * seconds), 582], 0);
  },

  async 'the resistivity of the largest wire dragged'(sim) {
    await sim.setSlider(/^Length/, 2);
    await sim.setSlider(/^Area/, 2);
    await sim.hand.press([160, 582]);
    return (seconds) => sim.hand.moveTo([200 + 40 * Math.sin(4 * seconds), 582], 0);
  },
} satisfies BusyStates;
