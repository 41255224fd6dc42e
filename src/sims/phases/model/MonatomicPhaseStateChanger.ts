// The phase changer of single atoms, which lets them run for a moment so that they are not first seen in exact rows.
import CNDConstants from '#sims/phases/CNDConstants';
import type PhaseState from '#sims/phases/model/PhaseState';
import PhaseStateChanger from '#sims/phases/model/PhaseStateChanger';
import phases from '#sims/phases/phases';

const SETTLING_STEPS = 5;

class MonatomicPhaseStateChanger extends PhaseStateChanger {
  override setPhase(phase: PhaseState): void {
    super.setPhase(phase);
    for (let step = 0; step < SETTLING_STEPS; step++) {
      this.multipleParticleModel.stepInternal(CNDConstants.NOMINAL_TIME_STEP);
    }
  }
}

phases.register('MonatomicPhaseStateChanger', MonatomicPhaseStateChanger);
export default MonatomicPhaseStateChanger;
