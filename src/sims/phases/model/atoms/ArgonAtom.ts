// An atom of argon.
import Element from '#elemra/Element';
import CNDConstants from '#sims/phases/CNDConstants';
import AtomType from '#sims/phases/model/atoms/AtomType';
import CNDAtom from '#sims/phases/model/atoms/CNDAtom';
import phases from '#sims/phases/phases';

/**
 * Supplies the base atom with argon's radius, weight and color, so that a caller gives only a
 * position. `atomPairs` reads the static radius without creating an atom, to work out σ.
 */
class ArgonAtom extends CNDAtom {
  static readonly RADIUS = Element.Ar.vanDerWaalsRadius;

  constructor(x: number, y: number) {
    super(x, y, ArgonAtom.RADIUS, Element.Ar.atomicWeight, CNDConstants.ARGON_COLOR);
  }

  getType(): AtomType {
    return AtomType.ARGON;
  }
}

phases.register('ArgonAtom', ArgonAtom);
export default ArgonAtom;
