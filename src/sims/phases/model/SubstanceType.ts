// What the container can be filled with.
import Enumeration from '#qorv-core/Enumeration';
import phases from '#sims/phases/phases';

const SubstanceType = new Enumeration(['NEON', 'ARGON', 'DIATOMIC_OXYGEN', 'WATER', 'ADJUSTABLE_ATOM']);
type SubstanceType = (typeof SubstanceType.VALUES)[number];

phases.register('SubstanceType', SubstanceType);
export default SubstanceType;
