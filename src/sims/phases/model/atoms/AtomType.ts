// The kinds of atoms.
import Enumeration from '#qorv-core/Enumeration';
import phases from '#sims/phases/phases';

/**
 * The values that atoms return from `getType`, and by which `PairPotentialTable` compares its
 * rows.
 */
const AtomType = new Enumeration(['ARGON', 'NEON', 'OXYGEN', 'HYDROGEN', 'ADJUSTABLE']);
type AtomType = (typeof AtomType.VALUES)[number];

phases.register('AtomType', AtomType);
export default AtomType;
