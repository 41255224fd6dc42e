// A single, double or triple bond between two atoms.
import type Atom from '#sims/photra/photon-absorption/model/Atom';
import photra from '#sims/photra/photra';

/**
 * The atoms are named by id, not nested, so a restored bond can be tied to the very atoms that its
 * molecule holds.
 */
export interface AtomicBondState {
  bondCount: number;
  atom1ID: number;
  atom2ID: number;
}

class AtomicBond {
  readonly atom1: Atom;
  readonly atom2: Atom;
  readonly bondCount: number = 0;

  /**
   * Without options the bond is single. The atoms are kept by reference, so their positions are
   * read where they change.
   */
  constructor(atom1: Atom, atom2: Atom, { bondCount = 1 } = {}) {
    this.atom1 = atom1;
    this.atom2 = atom2;
    this.bondCount = bondCount;
  }

  toStateObject(): AtomicBondState {
    return { bondCount: this.bondCount, atom1ID: this.atom1.uniqueID, atom2ID: this.atom2.uniqueID };
  }
}

photra.register('AtomicBond', AtomicBond);
export default AtomicBond;
