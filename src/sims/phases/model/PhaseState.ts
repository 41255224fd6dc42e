// The phases in which the molecules can be arranged.
import Enumeration from '#qorv-core/Enumeration';
import phases from '#sims/phases/phases';

const PhaseState = new Enumeration(['SOLID', 'LIQUID', 'GAS']);
type PhaseState = (typeof PhaseState.VALUES)[number];

phases.register('PhaseState', PhaseState);
export default PhaseState;
