/*
 * Places two gauges for the picture; the default state opens both faucets and keeps one gauge
 * moving.
 */
import type { BusyState, BusyStates } from '#tests/support/sims/busyStates';

export const guidePicture: BusyState = async (sim) => {
  await sim.hand.tap('Cave');
  await sim.hand.drag('Gauge 2', [180, 332]);
  await sim.hand.drag('Gauge 1', [400, 332]);
};

export default {
  async 'both faucets open and a gauge dragged'(sim) {
    await sim.pressKey('Fill', 'End');
    await sim.pressKey('Drain', 'End');
    await sim.pressKey('Drain', 'ArrowLeft');
    await sim.hand.press('Gauge 1');
    await sim.hand.moveTo([380, 280]);
    // The hand is still pressed, and swings between y 230 and 330 from where it already is.
    return (seconds) => sim.hand.moveTo([380, 280 + 50 * Math.sin(4 * seconds)], 0);
  },
} satisfies BusyStates;
