// Two atoms on the x axis, one pinned at the origin. The other obeys m·a = F(r), with the force of the Lennard-Jones
// potential; there is no friction, and no quantum effect. Lengths are in picometers, forces in piconewtons, and times in
// the atoms' own seconds, but for those of `step`.
import sizeString from 'string!PHASES/atomSize';
import { clamp } from '#mox/scalars';
import Emitter from '#pulvo/Emitter';
import NumberProperty from '#pulvo/NumberProperty';
import Property from '#pulvo/Property';
import Clock from '#sims/common/Clock';
import Quantity from '#sims/common/Quantity';
import CNDConstants from '#sims/phases/CNDConstants';
import atomPairs, { type AtomPair } from '#sims/phases/model/atomPairs';
import type CNDAtom from '#sims/phases/model/atoms/CNDAtom';
import createEpsilonQuantity from '#sims/phases/model/createEpsilonQuantity';
import LennardJonesCalculator from '#sims/phases/model/LennardJonesCalculator';
import PairPotentialTable from '#sims/phases/model/PairPotentialTable';
import phases from '#sims/phases/phases';

const { MAX_SIGMA, MIN_SIGMA, NOMINAL_TIME_STEP } = CNDConstants;

const KILOGRAMS_PER_MASS_UNIT = 1.6605402e-27;

// Fewer: the energy jumps visibly each time that the atom hits the steep side of the well.
const SMALL_STEPS = 100;

// Picometers a second; more than an atom gains from any place that it can be dragged to.
const MAX_VELOCITY = 2.5e16;

// An atom that has come this far is out of every window, and stops.
const MAX_DISTANCE = 5000;

const SEARCH_STEPS = 2000;

class DualAtomModel {
  readonly pairProperty = new Property<AtomPair>(atomPairs.argon);
  readonly adjustableSigmaProperty = new Quantity(atomPairs.adjustable.sigma, {
    label: sizeString,
    unit: 'pm',
    range: [MIN_SIGMA, MAX_SIGMA],
    step: 5,
  });
  readonly adjustableEpsilonProperty = createEpsilonQuantity();
  readonly clock = new Clock(NOMINAL_TIME_STEP, () => this.advance());

  /** The movable atom's x. It changes once a frame, where the atom's own position does so at every small step. */
  readonly distanceProperty = new NumberProperty(0);

  /** Where the atom was last at rest: held, or put there. From here on its energy is constant. */
  readonly restDistanceProperty = new NumberProperty(0);

  /** Before and after another pair takes the place of the two atoms. */
  readonly atomsRemovedEmitter = new Emitter();
  readonly atomsAddedEmitter = new Emitter();
  /** After a slider has changed the adjustable pair's well. */
  readonly potentialChangedEmitter = new Emitter();

  fixedAtom!: CNDAtom;
  movableAtom!: CNDAtom;
  readonly ljPotentialCalculator = new LennardJonesCalculator(0, 0);

  /** Both are sizes, without a sign. */
  attractiveForce = 0;
  repulsiveForce = 0;

  /** True while the atom is held. */
  motionPaused = false;

  constructor() {
    this.pairProperty.link((pair) => this.setPair(pair));
    for (const slider of [this.adjustableSigmaProperty, this.adjustableEpsilonProperty]) {
      slider.lazyLink(() => {
        if (this.isAdjustable) {
          this.followSliders();
          this.returnAtom();
          this.potentialChangedEmitter.emit();
        }
      });
    }
  }

  get isAdjustable(): boolean {
    return this.pairProperty.value === atomPairs.adjustable;
  }

  step(dt: number): void {
    this.clock.step(dt);
  }

  /** Puts the movable atom there, at rest. */
  placeAtom(distance: number): void {
    this.movableAtom.setVx(0);
    this.movableAtom.setPosition(distance, 0);
    this.updateForces();
    this.restDistanceProperty.value = distance;
    this.distanceProperty.value = distance;
  }

  returnAtom(): void {
    this.placeAtom(this.ljPotentialCalculator.calculateMinimumForceDistance());
  }

  /** Any other pair keeps its size. */
  setAdjustableAtomSigma(sigma: number): void {
    if (!this.isAdjustable || sigma === this.ljPotentialCalculator.getSigma()) {
      return;
    }
    const allowed = clamp(sigma, MIN_SIGMA, MAX_SIGMA);
    this.ljPotentialCalculator.setSigma(allowed);
    this.fixedAtom.setRadius(allowed / 2);
    this.movableAtom.setRadius(allowed / 2);
    this.returnAtom();
  }

  updateForces(): void {
    // The forces grow without limit toward 0.
    const closest = (this.fixedAtom.radius + this.movableAtom.radius) / 8;
    const distance = Math.max(Math.abs(this.movableAtom.getX()), closest);
    this.attractiveForce = this.ljPotentialCalculator.calculateAttractiveLjForce(distance);
    this.repulsiveForce = this.ljPotentialCalculator.calculateRepulsiveLjForce(distance);
  }

  /** The position moves by the new velocity, not the old: so the energy does not drift. */
  updateAtomMotion(dt: number): void {
    const atom = this.movableAtom;
    atom.setAx((this.repulsiveForce - this.attractiveForce) / (atom.mass * KILOGRAMS_PER_MASS_UNIT));
    if (!this.motionPaused) {
      atom.setVx(Math.min(atom.getVx() + atom.getAx() * dt, MAX_VELOCITY));
      atom.setPosition(atom.getX() + atom.getVx() * dt, 0);
    }
  }

  /** Where an atom that is let go at this distance turns round, on the well's inner side. 0 if it is there already. */
  approximateEquivalentPotentialDistance(distance: number): number {
    const calculator = this.ljPotentialCalculator;
    let inner = calculator.calculateMinimumForceDistance();
    if (distance < inner) {
      console.log('- Error: Distance value out of range.');
      return 0;
    }
    const step = (distance - calculator.getSigma()) / SEARCH_STEPS;
    const level = calculator.calculateLjPotential(distance);
    for (let count = 0; count < SEARCH_STEPS && calculator.calculateLjPotential(inner) <= level; count++) {
      inner -= step;
    }
    return inner;
  }

  reset(): void {
    this.pairProperty.reset();
    this.adjustableSigmaProperty.reset();
    this.adjustableEpsilonProperty.reset();
    this.clock.reset();
    this.motionPaused = false;
    this.returnAtom();
  }

  private setPair({ Fixed, Movable, sigma }: AtomPair): void {
    this.atomsRemovedEmitter.emit();
    this.fixedAtom = new Fixed(0, 0);
    this.movableAtom = new Movable(0, 0);
    this.ljPotentialCalculator.setSigma(sigma);
    this.ljPotentialCalculator.setEpsilon(
      PairPotentialTable.getInteractionPotential(this.fixedAtom.getType(), this.movableAtom.getType()),
    );
    if (this.isAdjustable) {
      this.followSliders();
    }
    this.returnAtom();
    this.atomsAddedEmitter.emit();
  }

  private advance(): void {
    const dt = (NOMINAL_TIME_STEP * this.pairProperty.value.timeScale) / SMALL_STEPS;
    for (let step = 0; step < SMALL_STEPS && this.movableAtom.getX() < MAX_DISTANCE; step++) {
      this.updateAtomMotion(dt);
      this.updateForces();
    }
    this.distanceProperty.value = this.movableAtom.getX();
  }

  private followSliders(): void {
    this.ljPotentialCalculator.setEpsilon(this.adjustableEpsilonProperty.value);
    this.setAdjustableAtomSigma(this.adjustableSigmaProperty.value);
  }
}

phases.register('DualAtomModel', DualAtomModel);
export default DualAtomModel;
