// A made-up atom, whose size and attraction the student sets.
import CNDConstants from '#sims/phases/CNDConstants';
import AtomType from '#sims/phases/model/atoms/AtomType';
import CNDAtom from '#sims/phases/model/atoms/CNDAtom';
import phases from '#sims/phases/phases';

/**
 * Builds an atom from fixed starting values instead of an element's data: a mass of 25 and a
 * radius of 175.
 */
const MASS = 25;

class ConfigurableCondraAtom extends CNDAtom {
  static readonly DEFAULT_RADIUS = 175;
  /**
   * Must follow `DEFAULT_RADIUS`, since static fields are set in order. `atomPairs` adds two of
   * these: σ = 175 + 175 = 350.
   */
  static readonly RADIUS = ConfigurableCondraAtom.DEFAULT_RADIUS;
  /** ε/k in kelvins. */
  static readonly DEFAULT_INTERACTION_POTENTIAL = CNDConstants.MAX_EPSILON / 2;

  constructor(x: number, y: number) {
    super(x, y, ConfigurableCondraAtom.DEFAULT_RADIUS, MASS, CNDConstants.ADJUSTABLE_ATTRACTION_COLOR);
  }

  getType(): AtomType {
    return AtomType.ADJUSTABLE;
  }
}

phases.register('ConfigurableCondraAtom', ConfigurableCondraAtom);
export default ConfigurableCondraAtom;
