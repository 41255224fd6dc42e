// A solve of the full table against the dense solver on the same system. Ours also builds the equations and writes the
// results back, while the other is handed the finished matrix.
import Fennick from '#fennick/Fennick';
import buildFullTable from '#tests/support/buildFullTable';
import toNodalCircuit from '#zappel-common/model/toNodalCircuit';
import ZappelModel from '#zappel-common/model/ZappelModel';
import { race } from '../race.ts';

const model = new ZappelModel(Fennick.optional);
buildFullTable(model);
const { circuit } = model;
const { A, z } = toNodalCircuit(circuit).getMatrices();

export function describeTable(): string {
  return `${circuit.circuitElements.length} elements, ${A.m} unknowns, ${circuit.charges.length} charges`;
}

export function measure(solveCount: number): Record<string, number> {
  const repeated = (solve: () => unknown) => () => {
    for (let i = 0; i < solveCount; i++) {
      solve();
    }
  };
  return race(
    { 'Circuit.solve': repeated(() => circuit.solve()), 'Matrix.solve': repeated(() => A.solve(z)) },
    { warmUpRounds: 20 },
  );
}
