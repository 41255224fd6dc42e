/*
 * Current is voltage over resistance, so the busy state pairs a voltage of 9 with resistance 10.
 */
import type { BusyState, BusyStates } from '#tests/support/sims/busyStates';

export const guidePicture: BusyState = (sim) => sim.setSlider(/^Voltage/, 6);

export default {
  async 'the strongest current'(sim) {
    await sim.setSlider(/^Voltage/, 9);
    await sim.setSlider(/^Resistance/, 10);
  },
} satisfies BusyStates;
