// Arranges the molecules that are in the container as a solid, a liquid or a gas, at a temperature that keeps them so.
import CNDConstants from '#sims/phases/CNDConstants';
import type AtomPositionUpdater from '#sims/phases/model/engine/AtomPositionUpdater';
import arrangements from '#sims/phases/model/engine/arrangements';
import type MultipleParticleModel from '#sims/phases/model/MultipleParticleModel';
import PhaseState from '#sims/phases/model/PhaseState';
import phases from '#sims/phases/phases';

/**
 * Writes the places and angles of an arrangement into the model's own data set and sets the
 * phase's temperature. `setPhase` then also renews the velocities and moves the drawn atoms; the
 * methods for a single phase leave both steps to their caller.
 */
class PhaseStateChanger {
  readonly multipleParticleModel: MultipleParticleModel;
  readonly positionUpdater: AtomPositionUpdater;

  constructor(model: MultipleParticleModel, positionUpdater: AtomPositionUpdater) {
    this.multipleParticleModel = model;
    this.positionUpdater = positionUpdater;
  }

  setPhase(phase: PhaseState): void {
    if (phase === PhaseState.SOLID) {
      this.setPhaseSolid();
    } else if (phase === PhaseState.LIQUID) {
      this.setPhaseLiquid();
    } else {
      this.setPhaseGas();
    }
    const model = this.multipleParticleModel;
    // Replaces the velocities and spins left from the former arrangement. It comes after the
    // branches above, which set the model's temperature.
    model.heatBath.stir(model.getBathTemperature());
    this.positionUpdater.updateAtomPositions(model.moleculeDataSet);
  }

  setPhaseSolid(): void {
    this.loadSavedState('solid');
    this.multipleParticleModel.setTemperature(CNDConstants.SOLID_TEMPERATURE);
  }

  setPhaseLiquid(): void {
    this.loadSavedState('liquid');
    this.multipleParticleModel.setTemperature(CNDConstants.LIQUID_TEMPERATURE);
  }

  setPhaseGas(): void {
    const { melting, critical } = this.multipleParticleModel.transitionsProperty.value;
    this.loadSavedState('gas');
    // A substance whose critical temperature is twice its melting temperature gets twice
    // `GAS_TEMPERATURE`.
    this.multipleParticleModel.setTemperature((CNDConstants.GAS_TEMPERATURE * critical) / melting);
  }

  private loadSavedState(entry: keyof typeof arrangements): void {
    const { moleculeDataSet: molecules, normalizedContainerWidth: size, random } = this.multipleParticleModel;
    const { kind, count } = molecules;
    // The arrangement is asked for as many places as there are molecules now, so those that have
    // been removed do not come back. Velocities stay untouched here.
    arrangements[entry]({ kind, count, size, random }).forEach(({ x, y, angle }, index) => {
      molecules.x[index] = x;
      molecules.y[index] = y;
      molecules.angle[index] = angle;
    });
  }
}

phases.register('PhaseStateChanger', PhaseStateChanger);
export default PhaseStateChanger;
