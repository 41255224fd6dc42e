import type { BusyState, BusyStates } from '#tests/support/sims/busyStates';

export const guidePicture: BusyState = (sim) => sim.setSlider(/^Length/, 1.8);

export default {
  async 'the length dragged'(sim) {
    await sim.hand.press([880, 140]);
    return (seconds) => sim.hand.moveTo([880 + 70 * Math.sin(4 * seconds), 140], 0);
  },
} satisfies BusyStates;
