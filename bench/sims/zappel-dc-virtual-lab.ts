/*
 * Lays out a circuit with meters for this lab's picture, and passes on the busy states of the
 * plain lab unchanged. The numbers in each element are indexes into the list of points before it.
 */
import type { BusyState } from '#tests/support/sims/busyStates';
import CircuitLab from '#tests/support/sims/CircuitLab';

export { default } from './zappel-dc.ts';

export const guidePicture: BusyState = async (sim) => {
  const lab = new CircuitLab(sim);
  await lab.layOut(
    // biome-ignore format: one row of the circuit a line
    [
      [220, 90], [300, 90], [402, 90], [500, 90], [621, 90], [720, 90],
      [220, 270], [330, 270], [440, 270], [590, 270], [615.46, 244.54], [720, 244.54],
    ],
    // biome-ignore format: the same, and then the two sides
    [
      ['wire', 0, 1], ['battery', 2, 1], ['wire', 2, 3], ['seriesAmmeter', 3, 4], ['wire', 4, 5],
      ['wire', 6, 7], ['resistor', 7, 8, { resistance: 20 }], ['wire', 8, 9], ['lightBulb', 9, 10], ['wire', 10, 11],
      ['wire', 0, 6], ['wire', 5, 11],
    ],
  );
  // The voltmeter's probes go to the resistor's two ends, points 7 and 8. The ammeter's probe goes
  // onto the wire from point 10 to 11.
  await lab.take('VoltmeterNode', [385, 510]);
  await lab.moveProbe('red', [330, 272]);
  await lab.moveProbe('black', [440, 272]);
  await lab.take('AmmeterNode', [660, 400]);
  await lab.moveProbe('ammeter', [675, 245]);
  await sim.hand.tap('Values');
};
