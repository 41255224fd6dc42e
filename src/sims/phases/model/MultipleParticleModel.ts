// About a hundred molecules of one substance in a container with a lid, held at a temperature. They move in a plane by
// Newton's laws; `engine/` has the forces. Nothing tells them to melt or to boil, but the thermometer is calibrated so
// that they do it at the real substance's temperatures.
//
// Lengths are in picometers, the normalized ones in σ. Temperatures are in kelvins, the pressure in the engine's units.
import temperatureString from 'string!PHASES/temperature';
import garrow from '#garrow/garrow';
import type Random from '#mox/Random';
import Range from '#mox/Range';
import { linear } from '#mox/scalars';
import BooleanProperty from '#pulvo/BooleanProperty';
import DerivedProperty from '#pulvo/DerivedProperty';
import Emitter from '#pulvo/Emitter';
import NumberProperty from '#pulvo/NumberProperty';
import Property from '#pulvo/Property';
import FixedStepper from '#sims/common/FixedStepper';
import Quantity from '#sims/common/Quantity';
import CNDConstants from '#sims/phases/CNDConstants';
import type CNDAtom from '#sims/phases/model/atoms/CNDAtom';
import ConfigurableCondraAtom from '#sims/phases/model/atoms/ConfigurableCondraAtom';
import createEpsilonQuantity from '#sims/phases/model/createEpsilonQuantity';
import AtomPositionUpdater from '#sims/phases/model/engine/AtomPositionUpdater';
import ForceAndMotionCalculator, { type Container } from '#sims/phases/model/engine/ForceAndMotionCalculator';
import HeatBath from '#sims/phases/model/engine/HeatBath';
import MoleculeDataSet from '#sims/phases/model/engine/MoleculeDataSet';
import MonatomicPhaseStateChanger from '#sims/phases/model/MonatomicPhaseStateChanger';
import PhaseState from '#sims/phases/model/PhaseState';
import PhaseStateChanger from '#sims/phases/model/PhaseStateChanger';
import SubstanceType from '#sims/phases/model/SubstanceType';
import substances, { type Substance, type Transitions } from '#sims/phases/model/substances';
import phases from '#sims/phases/phases';

const { CONTAINER_SIZE, NOMINAL_TIME_STEP } = CNDConstants;
const { DEFAULT_INTERACTION_POTENTIAL } = ConfigurableCondraAtom;

const LOWEST_LID = 0.15 * CONTAINER_SIZE;

// Seconds over which the pressure is smoothed. Shorter: one hard hit bursts the lid. Longer: the dial lags.
const PRESSURE_TIME = 1;

class MultipleParticleModel implements Container {
  /** The pressure at which the lid flies off. */
  static readonly MAX_PRESSURE = 0.5;

  readonly substanceProperty = new Property<SubstanceType>(SubstanceType.NEON);
  readonly adjustableEpsilonProperty = createEpsilonQuantity();
  readonly transitionsProperty = new DerivedProperty(
    [this.substanceProperty, this.adjustableEpsilonProperty],
    (_, epsilon) => this.substance.transitions ?? transitionsOf(epsilon),
  );

  readonly temperatureSetPointProperty = new Quantity(1, {
    label: temperatureString,
    unit: 'K',
    range: [1, this.substance.maxTemperature],
    step: 1,
  });
  readonly particleContainerHeightProperty = new NumberProperty(CONTAINER_SIZE);
  readonly targetContainerHeightProperty = new NumberProperty(CONTAINER_SIZE, {
    range: new Range(LOWEST_LID, CONTAINER_SIZE),
  });
  readonly isExplodedProperty = new BooleanProperty(false);

  /** As a share of what the lid holds. */
  readonly loadProperty = new NumberProperty(0);

  readonly particles: CNDAtom[] = [];
  /** After the particles have moved, or were replaced. */
  readonly particlesChangedEmitter = new Emitter();

  particleDiameter = 1;
  normalizedContainerWidth = 0;
  normalizedContainerHeight = 0;
  normalizedTotalContainerHeight = 0;

  // The engine, which is made anew with each filling.
  moleculeDataSet!: MoleculeDataSet;
  moleculeForceAndMotionCalculator!: ForceAndMotionCalculator;
  heatBath!: HeatBath;
  phaseStateChanger!: PhaseStateChanger;

  readonly random: Random;
  private pressure = 0;
  private readonly stepper = new FixedStepper(NOMINAL_TIME_STEP, (dt) => this.stepInternal(dt), { maxSteps: 3 });

  constructor(random: Random = garrow.random) {
    this.random = random;
    this.substanceProperty.link(() => this.initializeParticles(PhaseState.SOLID));
  }

  get substance(): Substance {
    if (!SubstanceType.includes(this.substanceProperty.value)) {
      throw new Error('unsupported substance');
    }
    return substances[this.substanceProperty.value.name];
  }

  get normalizedTargetHeight(): number {
    return this.targetContainerHeightProperty.value / this.particleDiameter;
  }

  get escapeHeight(): number {
    return this.isExplodedProperty.value ? this.normalizedTotalContainerHeight : Infinity;
  }

  getSigma(): number {
    return this.substance.sigma;
  }

  /** ε/k. The adjustable atom's is the engine's, which needs up to a second to follow its slider. */
  getEpsilon(): number {
    return (
      this.substance.epsilon ?? convertScaledEpsilonToEpsilon(this.moleculeForceAndMotionCalculator.getScaledEpsilon())
    );
  }

  getModelPressure(): number {
    return this.pressure;
  }

  /** In multiples of the melting temperature. */
  setTemperature(multiple: number): void {
    this.temperatureSetPointProperty.value = multiple * this.transitionsProperty.value.melting;
  }

  /** The set point in the engine's units. */
  getBathTemperature(): number {
    const transitions = this.substance.transitions ?? transitionsOf(this.getEpsilon());
    const strength = this.moleculeForceAndMotionCalculator.getScaledEpsilon();
    return strength * calibrate(this.temperatureSetPointProperty.value, transitions);
  }

  /** Fills the container anew, under a lid at full height. */
  initializeParticles(phase: PhaseState): void {
    const { substance, particles } = this;
    this.particleDiameter = substance.sigma;
    this.temperatureSetPointProperty.rangeProperty.value = new Range(1, substance.maxTemperature);
    this.setContainerExploded(false);

    particles.length = 0;
    for (let molecule = 0; molecule < substance.count; molecule++) {
      particles.push(...substance.atoms.map(({ create }) => create()));
    }
    const molecules = new MoleculeDataSet(substance.kind, substance.count);
    const Changer = substance.atoms.length === 1 ? MonatomicPhaseStateChanger : PhaseStateChanger;
    this.moleculeDataSet = molecules;
    this.moleculeForceAndMotionCalculator = new ForceAndMotionCalculator(molecules, this, this.targetScaledEpsilon);
    this.heatBath = new HeatBath(molecules, this.random);
    this.phaseStateChanger = new Changer(this, new AtomPositionUpdater(substance, particles));

    this.phaseStateChanger.setPhase(phase);
    this.publish();
  }

  resetContainerSize(): void {
    this.particleContainerHeightProperty.reset();
    this.targetContainerHeightProperty.reset();
    this.normalizedContainerWidth = CONTAINER_SIZE / this.particleDiameter;
    this.normalizedContainerHeight = this.particleContainerHeightProperty.value / this.particleDiameter;
    this.normalizedTotalContainerHeight = this.normalizedContainerHeight;
  }

  /** A lid that is put on lies at full height, and has felt nothing yet. */
  setContainerExploded(isExploded: boolean): void {
    if (!isExploded) {
      this.resetContainerSize();
      this.pressure = 0;
    }
    this.isExplodedProperty.value = isExploded;
  }

  /** Closes a burst container. If molecules have escaped they are gone, and the rest starts as a gas. */
  returnLid(): void {
    if (!this.isExplodedProperty.value) {
      return;
    }
    const molecules = this.moleculeDataSet;
    const { x, y, count } = molecules;
    for (let i = count - 1; i >= 0; i--) {
      if (x[i] < 0 || x[i] > this.normalizedContainerWidth || y[i] < 0 || y[i] > this.normalizedTotalContainerHeight) {
        molecules.removeMolecule(i);
      }
    }
    this.particles.length = molecules.count * molecules.getAtomsPerMolecule();
    this.setContainerExploded(false);
    if (molecules.count < count) {
      this.phaseStateChanger.setPhase(PhaseState.GAS);
    }
    this.publish();
  }

  step(dt: number): void {
    if (this.stepper.step(dt) > 0) {
      this.publish();
    }
  }

  /** One step of the engine. The bath is tuned to a `dt` of `NOMINAL_TIME_STEP`. */
  stepInternal(dt: number): void {
    const calculator = this.moleculeForceAndMotionCalculator;
    calculator.approachScaledEpsilon(this.targetScaledEpsilon);
    calculator.step(dt);
    this.heatBath.apply(this.getBathTemperature(), this.escapeHeight);
    this.pressure += ((calculator.lidPressure - this.pressure) * dt) / PRESSURE_TIME;
    if (this.pressure >= MultipleParticleModel.MAX_PRESSURE) {
      this.setContainerExploded(true);
    }
  }

  updatePressure(): void {
    this.loadProperty.value = Math.min(1, this.pressure / MultipleParticleModel.MAX_PRESSURE);
  }

  reset(): void {
    const { substance } = this;
    this.adjustableEpsilonProperty.reset();
    this.stepper.reset();
    this.substanceProperty.reset();
    // Another substance has filled the container by itself.
    if (this.substance === substance) {
      this.initializeParticles(PhaseState.SOLID);
    }
  }

  private get targetScaledEpsilon(): number {
    return this.substance.epsilon === null ? this.adjustableEpsilonProperty.value / DEFAULT_INTERACTION_POTENTIAL : 1;
  }

  /** Brings what the view reads up to the engine's state. */
  private publish(): void {
    this.phaseStateChanger.positionUpdater.updateAtomPositions(this.moleculeDataSet);
    this.particleContainerHeightProperty.value = this.normalizedContainerHeight * this.particleDiameter;
    this.updatePressure();
    this.particlesChangedEmitter.emit();
  }
}

function convertScaledEpsilonToEpsilon(scaledEpsilon: number): number {
  return scaledEpsilon * DEFAULT_INTERACTION_POTENTIAL;
}

/** In the proportions that argon has. */
function transitionsOf(epsilon: number): Transitions {
  return { melting: 0.7 * epsilon, critical: 1.26 * epsilon };
}

/**
 * From kelvins to the engine's temperature. So few molecules melt gradually, between 0.25 and 0.44; that stretch is
 * squeezed into 4 % on either side of the real melting point. At 0.8 liquid and vapor have become one.
 */
function calibrate(kelvins: number, { melting, critical }: Transitions): number {
  const stillSolid = 0.96 * melting;
  const allLiquid = 1.04 * melting;
  if (kelvins < stillSolid) {
    return linear(0, stillSolid, 0, 0.25, kelvins);
  }
  if (kelvins < allLiquid) {
    return linear(stillSolid, allLiquid, 0.25, 0.44, kelvins);
  }
  return kelvins < critical ? linear(allLiquid, critical, 0.44, 0.8, kelvins) : (0.8 * kelvins) / critical;
}

phases.register('MultipleParticleModel', MultipleParticleModel);
export default MultipleParticleModel;
