// Puts the atoms that are drawn where the engine has their molecules.
import type CNDAtom from '#sims/phases/model/atoms/CNDAtom';
import type MoleculeDataSet from '#sims/phases/model/engine/MoleculeDataSet';
import type { Substance } from '#sims/phases/model/substances';
import phases from '#sims/phases/phases';

class AtomPositionUpdater {
  private readonly substance: Substance;
  private readonly atoms: readonly CNDAtom[];

  /** The atoms of one molecule follow one another, in the order of the substance's list. */
  constructor(substance: Substance, atoms: readonly CNDAtom[]) {
    this.substance = substance;
    this.atoms = atoms;
  }

  updateAtomPositions({ x, y, angle, count }: MoleculeDataSet): void {
    const { sigma, atoms: parts } = this.substance;
    for (let i = 0; i < count; i++) {
      const cos = Math.cos(angle[i]);
      const sin = Math.sin(angle[i]);
      for (let part = 0; part < parts.length; part++) {
        const { along, across } = parts[part];
        this.atoms[i * parts.length + part].setPosition(
          x[i] * sigma + along * cos - across * sin,
          y[i] * sigma + along * sin + across * cos,
        );
      }
    }
  }
}

phases.register('AtomPositionUpdater', AtomPositionUpdater);
export default AtomPositionUpdater;
