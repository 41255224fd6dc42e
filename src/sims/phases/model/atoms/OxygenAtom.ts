// An atom of oxygen, alone or in a molecule.
import Element from '#elemra/Element';
import CNDConstants from '#sims/phases/CNDConstants';
import AtomType from '#sims/phases/model/atoms/AtomType';
import CNDAtom from '#sims/phases/model/atoms/CNDAtom';
import phases from '#sims/phases/phases';

/**
 * Supplies the base atom with oxygen's radius, weight and color.
 */
class OxygenAtom extends CNDAtom {
  /**
   * Not used for σ in `atomPairs`, unlike the radii of the other atoms there: bonded oxygen atoms
   * have their own σ, 108.
   */
  static readonly RADIUS = Element.O.vanDerWaalsRadius;

  constructor(x: number, y: number) {
    super(x, y, OxygenAtom.RADIUS, Element.O.atomicWeight, CNDConstants.OXYGEN_COLOR);
  }

  getType(): AtomType {
    return AtomType.OXYGEN;
  }
}

phases.register('OxygenAtom', OxygenAtom);
export default OxygenAtom;
