// A lone oxygen atom, as a split leaves it.
import Vector2 from '#mox/Vector2';
import Atom from '#sims/photra/photon-absorption/model/Atom';
import Molecule, { type MoleculeOptions } from '#sims/photra/photon-absorption/model/Molecule';
import photra from '#sims/photra/photra';

class O extends Molecule {
  constructor(options?: MoleculeOptions) {
    super(options);
    this.addAtom(Atom.oxygen());
    this.initializeAtomOffsets();
  }

  /**
   * Reads the first atom, so it must be added before. With an offset of zero the atom sits on the
   * center, and a rotation doesn't move it.
   */
  initializeAtomOffsets(): void {
    this.addInitialAtomCogOffset(this.atoms[0], new Vector2());
    this.updateAtomPositions();
  }
}

photra.register('O', O);
export default O;
