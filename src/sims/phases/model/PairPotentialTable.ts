// The depth of the well between two atoms, as ε/k in kelvins.
import AtomType from '#sims/phases/model/atoms/AtomType';
import ConfigurableCondraAtom from '#sims/phases/model/atoms/ConfigurableCondraAtom';
import NeonAtom from '#sims/phases/model/atoms/NeonAtom';
import phases from '#sims/phases/phases';

/**
 * Finds the depth for two kinds of atoms by searching a short list of rows. Each pair stands there
 * once, and a pair without a row makes the lookup throw instead of yielding a default.
 */
const { ADJUSTABLE, ARGON, NEON, OXYGEN } = AtomType;

const DEPTHS: readonly [AtomType, AtomType, number][] = [
  [ARGON, ARGON, 119.8],
  [NEON, NEON, NeonAtom.EPSILON],
  [NEON, ARGON, 62.7],
  // A chemical bond.
  [OXYGEN, OXYGEN, 60_500],
  [ADJUSTABLE, ADJUSTABLE, ConfigurableCondraAtom.DEFAULT_INTERACTION_POTENTIAL],
];

const PairPotentialTable = {
  getInteractionPotential(first: AtomType, second: AtomType): number {
    // Either order matches: ARGON with NEON finds the row of NEON with ARGON, 62.7.
    const row = DEPTHS.find(([a, b]) => (a === first && b === second) || (a === second && b === first));
    if (!row) {
      throw new Error(`no potential is known between ${first} and ${second}`);
    }
    return row[2];
  },
};

phases.register('PairPotentialTable', PairPotentialTable);
export default PairPotentialTable;
