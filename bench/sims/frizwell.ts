import type FrizwellModel from '#sims/frizwell/model/FrizwellModel';
import type { BusyState, BusyStates } from '#tests/support/sims/busyStates';
import type Hand from '#tests/support/sims/Hand';
import type SimDriver from '#tests/support/sims/SimDriver';

/** Back and forth over two rows of the sweater's pairs at a time. The balloon stays held. */
async function rub(hand: Hand, balloon: string, rows: number[]): Promise<void> {
  await hand.press(balloon);
  for (const y of rows) {
    for (const x of [300, 70, 300]) {
      await hand.moveTo([x, y], 2);
    }
  }
}

async function chargeBoth(sim: SimDriver, yellowRows: number[], greenRows: number[]): Promise<void> {
  await sim.hand.tap('Second balloon');
  await rub(sim.hand, 'Green balloon', greenRows);
  await sim.hand.moveTo([844, 200]);
  await sim.hand.release();
  await rub(sim.hand, 'Yellow balloon', yellowRows);
}

export const guidePicture: BusyState = async (sim) => {
  await chargeBoth(sim, [300], [150]);
  await sim.hand.moveTo([430, 280]);
};

export default {
  async 'two balloons in flight'(sim) {
    await chargeBoth(sim, [340, 430], [110, 200]);
    await sim.hand.moveTo([600, 400]);
    await sim.hand.release();

    // A flight is soon over, so both are put back in the air whenever one has landed.
    return () =>
      sim.probe.evaluate(({ screen }) => {
        const { balloons } = screen.model as FrizwellModel;
        if (balloons.some((balloon) => balloon.isSticking())) {
          for (const { locationProperty } of balloons) {
            locationProperty.reset();
          }
        }
      });
  },
} satisfies BusyStates;
