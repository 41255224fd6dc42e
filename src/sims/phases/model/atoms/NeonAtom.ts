// An atom of neon.
import Element from '#elemra/Element';
import CNDConstants from '#sims/phases/CNDConstants';
import AtomType from '#sims/phases/model/atoms/AtomType';
import CNDAtom from '#sims/phases/model/atoms/CNDAtom';
import phases from '#sims/phases/phases';

/**
 * Supplies the base atom with neon's radius, weight and color. It also holds the depth of the well
 * between two neon atoms, which `PairPotentialTable` takes from here for its row.
 */
class NeonAtom extends CNDAtom {
  static readonly RADIUS = Element.Ne.vanDerWaalsRadius;
  /** ε/k in kelvins. */
  static readonly EPSILON = 32.8;

  constructor(x: number, y: number) {
    super(x, y, NeonAtom.RADIUS, Element.Ne.atomicWeight, CNDConstants.NEON_COLOR);
  }

  getType(): AtomType {
    return AtomType.NEON;
  }
}

phases.register('NeonAtom', NeonAtom);
export default NeonAtom;
