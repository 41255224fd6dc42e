// An atom of hydrogen in a water molecule.
import Element from '#elemra/Element';
import CNDConstants from '#sims/phases/CNDConstants';
import AtomType from '#sims/phases/model/atoms/AtomType';
import CNDAtom from '#sims/phases/model/atoms/CNDAtom';
import phases from '#sims/phases/phases';

/**
 * Supplies the base atom with hydrogen's radius, weight and color, and keeps one flag of its own
 * beside them.
 */
class HydrogenAtom extends CNDAtom {
  static readonly RADIUS = Element.H.vanDerWaalsRadius;

  /**
   * Fixed at creation, and false unless the caller asks otherwise. The inherited `equals` does not
   * compare it.
   */
  readonly renderBelowOxygen: boolean;

  constructor(x: number, y: number, renderBelowOxygen = false) {
    super(x, y, HydrogenAtom.RADIUS, Element.H.atomicWeight, CNDConstants.HYDROGEN_COLOR);
    this.renderBelowOxygen = renderBelowOxygen;
  }

  getType(): AtomType {
    return AtomType.HYDROGEN;
  }
}

phases.register('HydrogenAtom', HydrogenAtom);
export default HydrogenAtom;
