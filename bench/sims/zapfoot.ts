/*
 * Rubs by moving the arm to and fro, then either lets time pass for a picture or moves the leg
 * through the page's own model.
 */
import type ZapfootModel from '#sims/zapfoot/model/ZapfootModel';
import type { BusyState, BusyStates } from '#tests/support/sims/busyStates';
import type SimDriver from '#tests/support/sims/SimDriver';

async function swing(sim: SimDriver, times: number): Promise<void> {
  await sim.hand.press([305, 500]);
  for (let count = 0; count < times; count++) {
    // The press was at 305, so even counts go right; eight moves end at 305 again.
    await sim.hand.moveTo([count % 2 === 0 ? 495 : 305, 500], 4);
  }
  await sim.hand.release();
}

export const guidePicture: BusyState = async (sim) => {
  await sim.setSlider('Arm', 4);
  await swing(sim, 8);
  await sim.pass(2);
};

export default {
  async 'rubbing and sparking'(sim) {
    await sim.setSlider('Arm', 4);
    await swing(sim, 8);

    // One position a frame, to and fro.
    let frame = 0;
    // Twelve calls make one cycle: 3, 2, 1, 0, -1, -2, -3, then back up.
    return () =>
      sim.probe.evaluate(
        ({ screen }, position) => (screen.model as ZapfootModel).leg.moveToPosition(position),
        Math.abs((frame++ % 12) - 6) - 3,
      );
  },
} satisfies BusyStates;
