/*
 * Prepares a circuit in two ways: the picture is laid out from points and elements that refer to
 * them by index, while the busy state is built as a model here and carried over as a state object.
 */
import Fennick from '#fennick/Fennick';
import buildFullTable from '#tests/support/buildFullTable';
import type { BusyState, BusyStates } from '#tests/support/sims/busyStates';
import CircuitLab from '#tests/support/sims/CircuitLab';
import ZappelModel from '#zappel-common/model/ZappelModel';

export const guidePicture: BusyState = async (sim) => {
  const lab = new CircuitLab(sim);
  await lab.layOut(
    // biome-ignore format: one row of the circuit a line
    [
      [220, 190], [440, 190], [465.46, 164.54], [700, 164.54],
      [220, 345], [440, 345], [465.46, 319.54], [570, 319.54], [700, 319.54],
      [220, 480], [330, 480], [432, 480], [510, 480], [622, 480], [700, 480],
    ],
    // biome-ignore format: the same, and then the two sides
    [
      ['wire', 0, 1], ['lightBulb', 1, 2], ['wire', 2, 3],
      ['wire', 4, 5], ['lightBulb', 5, 6], ['wire', 6, 7], ['pencil', 7, 8],
      ['wire', 9, 10], ['battery', 10, 11, { voltage: 24 }], ['wire', 11, 12], ['switch', 12, 13, { closed: true }], ['wire', 13, 14],
      ['wire', 0, 4], ['wire', 4, 9], ['wire', 3, 8], ['wire', 8, 14],
    ],
  );
  // Midway between points 10 and 11, at x = 330 and 432, so the tap lands on the battery.
  await sim.hand.tap([381, 480]);
  await sim.pass(1);
};

export default {
  async 'all 85 elements, joined'(sim) {
    // The table must be filled before its state is taken. Inside the callback, `model` is the
    // simulation's own and hides this one.
    const model = new ZappelModel(Fennick.optional);
    buildFullTable(model);
    await new CircuitLab(sim).read(
      ({ model }, state) => model.circuit.setFromStateObject(state, model.viewTypeProperty),
      model.circuit.toStateObject(),
    );
    await sim.pass(0.5);
  },
} satisfies BusyStates;
