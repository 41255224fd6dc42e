// Atoms and bonds round a center of gravity, which can fly, turn and vibrate. What a photon does to it is up to the
// strategy for that photon's wavelength. Lengths are in picometers, with y up.
import QorvioObject from '#fennick/QorvioObject';
import garrow from '#garrow/garrow';
import type Random from '#mox/Random';
import Vector2, { type Vector2State } from '#mox/Vector2';
import BooleanProperty from '#pulvo/BooleanProperty';
import Emitter from '#pulvo/Emitter';
import Property from '#pulvo/Property';
import Atom, { type AtomState } from '#sims/photra/photon-absorption/model/Atom';
import AtomicBond, { type AtomicBondState } from '#sims/photra/photon-absorption/model/AtomicBond';
import MoleculeIO from '#sims/photra/photon-absorption/model/MoleculeIO';
import NullPhotonAbsorptionStrategy from '#sims/photra/photon-absorption/model/NullPhotonAbsorptionStrategy';
import type Photon from '#sims/photra/photon-absorption/model/Photon';
import type PhotonAbsorptionStrategy from '#sims/photra/photon-absorption/model/PhotonAbsorptionStrategy';
import photra from '#sims/photra/photra';

export interface MoleculeOptions {
  initialPosition?: Vector2;
  random?: Random;
}

/**
 * Atom positions are recorded as they stand, turned and vibrated, in the same frame as the center.
 * The offsets are not stored, but worked out again from these.
 */
export interface MoleculeState {
  highElectronicEnergyState: boolean;
  centerOfGravity: Vector2State;
  atoms: AtomState[];
  atomicBonds: AtomicBondState[];
  velocity: Vector2State;
  absorptionHysteresisCountdownTime: number;
  currentVibrationRadians: number;
  currentRotationRadians: number;
}

// In hertz: slow enough to be watched.
const VIBRATION_FREQUENCY = 5;
const ROTATION_FREQUENCY = 1.1;

class Molecule extends QorvioObject {
  protected static override readonly qorvioDefaults = { qorvioType: MoleculeIO };

  /** It considers a photon that is nearer than this. */
  static readonly ABSORPTION_DISTANCE = 100;

  /**
   * Decides absorption and the direction of emission. A seeded one makes a run repeatable.
   */
  readonly random: Random;

  readonly centerOfGravityProperty: Property<Vector2>;
  /**
   * In picometers a second. It is changed in place, and read afresh at each step.
   */
  readonly velocity = new Vector2();
  readonly highElectronicEnergyStateProperty = new BooleanProperty(false);
  readonly vibratingProperty = new BooleanProperty(false);
  readonly rotatingProperty = new BooleanProperty(false);
  readonly rotationDirectionClockwiseProperty = new BooleanProperty(false);
  /**
   * Both angles grow without being wrapped. Change them through `setVibration` and `setRotation`,
   * because writing the field alone does not move the atoms.
   */
  currentVibrationRadians = 0;
  currentRotationRadians = 0;

  readonly atoms: Atom[] = [];
  readonly atomicBonds: AtomicBond[] = [];
  /**
   * The same atoms as in `atoms`. `addAtom` fills both, and the updates of position rely on
   * finding each id here.
   */
  readonly atomsByID = new Map<number, Atom>();

  /** By atom id, before the rotation: the offset at rest, and what the vibration adds at its peak and at present. */
  readonly initialAtomCogOffsets = new Map<number, Vector2>();
  readonly vibrationAmplitudes = new Map<number, Vector2>();
  readonly vibrationAtomOffsets = new Map<number, Vector2>();

  /** Light without an entry passes through. */
  readonly mapWavelengthToAbsorptionStrategy = new Map<number, PhotonAbsorptionStrategy>();
  /**
   * There is one at all times, so `step` and `isPhotonAbsorbed` need no check for null.
   */
  activePhotonAbsorptionStrategy: PhotonAbsorptionStrategy = new NullPhotonAbsorptionStrategy(this);
  /** Seconds for which it takes no photon. */
  absorptionHysteresisCountdownTime = 0;

  readonly photonEmittedEmitter = new Emitter<[Photon]>();
  readonly brokeApartEmitter = new Emitter();

  /**
   * Held weakly, so that a photon which is gone from everywhere else isn't kept in memory by
   * having been refused.
   */
  private readonly passingPhotons = new WeakSet<Photon>();

  constructor({ initialPosition = new Vector2(), random = garrow.random }: MoleculeOptions = {}) {
    super();
    this.centerOfGravityProperty = new Property(initialPosition);
    this.random = random;
  }

  /** A record holds neither reactions nor a way to vibrate: the molecule keeps the shape in which it was recorded. */
  static fromStateObject(state: MoleculeState): Molecule {
    const center = Vector2.fromStateObject(state.centerOfGravity);
    const molecule = new Molecule({ initialPosition: center });
    molecule.highElectronicEnergyStateProperty.value = state.highElectronicEnergyState;
    molecule.velocity.set(Vector2.fromStateObject(state.velocity));
    molecule.absorptionHysteresisCountdownTime = state.absorptionHysteresisCountdownTime;
    molecule.currentVibrationRadians = state.currentVibrationRadians;
    molecule.currentRotationRadians = state.currentRotationRadians;

    for (const atom of state.atoms.map(Atom.fromStateObject)) {
      molecule.addAtom(atom);
      const offset = atom.positionProperty.value.minus(center);
      // Undoes the rotation that `updateAtomPositions` will apply. With the center at (10, 0), a
      // quarter turn and an atom at (10, 50), the offset (0, 50) is stored as (50, 0). Whatever
      // vibration the position held becomes part of the rest offset.
      molecule.addInitialAtomCogOffset(atom, offset.rotated(-state.currentRotationRadians));
    }
    const { atomsByID, atomicBonds } = molecule;
    // This needs the atoms in `atomsByID`, so it comes after the loop above.
    for (const { atom1ID, atom2ID, bondCount } of state.atomicBonds) {
      atomicBonds.push(new AtomicBond(atomsByID.get(atom1ID)!, atomsByID.get(atom2ID)!, { bondCount }));
    }
    return molecule;
  }

  /**
   * Gives the atom a vibration offset of zero, since `updateAtomPositions` expects one for each
   * atom that has a rest offset. The atom isn't placed until it has that offset too and the
   * positions are updated.
   */
  addAtom(atom: Atom): void {
    this.atoms.push(atom);
    this.atomsByID.set(atom.uniqueID, atom);
    this.vibrationAtomOffsets.set(atom.uniqueID, new Vector2());
  }

  addInitialAtomCogOffset(atom: Atom, offset: Vector2): void {
    this.initialAtomCogOffsets.set(atom.uniqueID, offset);
  }

  step(dt: number): void {
    // The strategy goes first. If it emits its photon now, the countdown that it sets already
    // loses this step's time below: 0.2 s becomes about 0.183 s at 60 steps a second.
    this.activePhotonAbsorptionStrategy.step(dt);
    // The countdown drops below zero once and then rests there. Zero and less both mean that it is
    // over.
    if (this.absorptionHysteresisCountdownTime >= 0) {
      this.absorptionHysteresisCountdownTime -= dt;
    }
    if (this.vibratingProperty.value) {
      // At 60 steps a second this is 30 degrees a step, so one vibration takes 12 steps.
      this.advanceVibration(VIBRATION_FREQUENCY * dt * 2 * Math.PI);
    }
    if (this.rotatingProperty.value) {
      // With y up, a positive angle turns counterclockwise.
      const sense = this.rotationDirectionClockwiseProperty.value ? -1 : 1;
      this.rotate(sense * ROTATION_FREQUENCY * dt * 2 * Math.PI);
    }
    const { x, y } = this.getCenterOfGravityPos();
    this.setCenterOfGravityPos(x + this.velocity.x * dt, y + this.velocity.y * dt);
  }

  /** Whether it takes the photon. A photon has one chance, however many steps it spends in reach. */
  queryAbsorbPhoton(photon: Photon): boolean {
    // A photon that fails here is not marked, so one that is still too far away is asked again at
    // a later step. The dice are rolled only after all of this holds.
    const isConsidered =
      !this.isPhotonAbsorbed() &&
      this.absorptionHysteresisCountdownTime <= 0 &&
      photon.locationProperty.value.distance(this.getCenterOfGravityPos()) < Molecule.ABSORPTION_DISTANCE &&
      !this.isPhotonMarkedForPassThrough(photon);
    const strategy = this.mapWavelengthToAbsorptionStrategy.get(photon.wavelength);
    if (!isConsidered || !strategy) {
      return false;
    }
    if (!strategy.queryAndAbsorbPhoton(photon)) {
      this.markPhotonForPassThrough(photon);
      return false;
    }
    // It is told of the photon again once it is in charge.
    this.activePhotonAbsorptionStrategy = strategy;
    // The base method finds the photon already held, rolls no dice and answers false, so this
    // answer must not be taken for the result.
    strategy.queryAndAbsorbPhoton(photon);
    return true;
  }

  isPhotonAbsorbed(): boolean {
    return this.activePhotonAbsorptionStrategy.hasPhoton;
  }

  isPhotonMarkedForPassThrough(photon: Photon): boolean {
    return this.passingPhotons.has(photon);
  }

  markPhotonForPassThrough(photon: Photon): void {
    this.passingPhotons.add(photon);
  }

  /** The strategy in charge forgets its photon, and gives way to a null strategy. */
  becomeIdle(): void {
    // The strategy stays in the map and is used again. If it kept its photon, it would refuse
    // every later one.
    this.activePhotonAbsorptionStrategy.reset();
    this.activePhotonAbsorptionStrategy = new NullPhotonAbsorptionStrategy(this);
  }

  /** Its owner puts the pieces in its place. */
  breakApart(): void {
    this.brokeApartEmitter.emit();
  }

  getCenterOfGravityPos(): Vector2 {
    return this.centerOfGravityProperty.value;
  }

  setCenterOfGravityPos(x: number, y: number): void {
    const center = this.getCenterOfGravityPos();
    if (x !== center.x || y !== center.y) {
      // A new vector is needed, not a change to the old one: an emitted photon starts with the
      // center's own vector as its location. The atoms don't follow the property by themselves,
      // hence the update after it.
      this.centerOfGravityProperty.value = new Vector2(x, y);
      this.updateAtomPositions();
    }
  }

  advanceVibration(radians: number): void {
    this.setVibration(this.currentVibrationRadians + radians);
  }

  /**
   * Every atom shares one phase, so offsets that balance at the peak balance throughout. At half
   * pi the offset is the whole amplitude, at pi it is back to zero. Without amplitudes only the
   * angle changes.
   */
  setVibration(radians: number): void {
    this.currentVibrationRadians = radians;
    for (const [id, amplitude] of this.vibrationAmplitudes) {
      this.vibrationAtomOffsets.set(id, amplitude.times(Math.sin(radians)));
    }
    this.updateAtomPositions();
  }

  rotate(radians: number): void {
    this.setRotation(this.currentRotationRadians + radians);
  }

  setRotation(radians: number): void {
    this.currentRotationRadians = radians;
    this.updateAtomPositions();
  }

  updateAtomPositions(): void {
    for (const [id, restOffset] of this.initialAtomCogOffsets) {
      // Vibration is added before the turn, so that a stretch stays along its bond. A rest offset
      // of (100, 0) with a stretch of (20, 0), after a quarter turn about a center at (10, 0),
      // puts the atom at (10, 120). The rest offset itself must not change, as each update starts
      // from it.
      const offset = restOffset.plus(this.vibrationAtomOffsets.get(id)!).rotate(this.currentRotationRadians);
      this.atomsByID.get(id)!.positionProperty.value = offset.add(this.getCenterOfGravityPos());
    }
  }

  /**
   * Brings back the first center and drops a held photon without emitting it. The velocity, the
   * atoms and the marks on refused photons stay.
   */
  reset(): void {
    this.highElectronicEnergyStateProperty.reset();
    this.centerOfGravityProperty.reset();
    this.becomeIdle();
    this.absorptionHysteresisCountdownTime = 0;
    this.vibratingProperty.reset();
    this.rotatingProperty.reset();
    this.rotationDirectionClockwiseProperty.reset();
    // Resetting the center moved no atom. This call and the next place them, so they have to come
    // after it.
    this.setRotation(0);
    this.setVibration(0);
  }

  toStateObject(): MoleculeState {
    return {
      highElectronicEnergyState: this.highElectronicEnergyStateProperty.value,
      centerOfGravity: this.getCenterOfGravityPos().toStateObject(),
      atoms: this.atoms.map((atom) => atom.toStateObject()),
      atomicBonds: this.atomicBonds.map((bond) => bond.toStateObject()),
      velocity: this.velocity.toStateObject(),
      absorptionHysteresisCountdownTime: this.absorptionHysteresisCountdownTime,
      currentVibrationRadians: this.currentVibrationRadians,
      currentRotationRadians: this.currentRotationRadians,
    };
  }
}

// `MoleculeIO` finds the class under this name when it restores a record.
photra.register('Molecule', Molecule);
export default Molecule;
