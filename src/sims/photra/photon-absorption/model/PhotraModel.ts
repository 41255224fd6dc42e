// A source that sends photons at one molecule, which rests at the origin. Lengths are in picometers. Light and motion
// are slowed to be watched, and a photon gives the molecule no push.
import garrow from '#garrow/garrow';
import Bounds2 from '#mox/Bounds2';
import type Random from '#mox/Random';
import Vector2 from '#mox/Vector2';
import BooleanProperty from '#pulvo/BooleanProperty';
import Property from '#pulvo/Property';
import FixedStepper from '#sims/common/FixedStepper';
import ChainMolecule from '#sims/photra/photon-absorption/model/ChainMolecule';
import lights, { type Light } from '#sims/photra/photon-absorption/model/lights';
import Molecule from '#sims/photra/photon-absorption/model/Molecule';
import moleculeKinds, { type MoleculeKind, type Reaction } from '#sims/photra/photon-absorption/model/moleculeKinds';
import Photon from '#sims/photra/photon-absorption/model/Photon';
import PhotonTarget from '#sims/photra/photon-absorption/model/PhotonTarget';
import photra from '#sims/photra/photra';

/**
 * The table gives a light that changes the target one of its reactions; 'passes' stands for a
 * light the table has no entry for.
 */
export type Outcome = Reaction | 'passes';

const WINDOW = new Bounds2(-280, -234, 280, 234);
/**
 * At x = -300, outside the window but well inside WORLD, whose left edge is at -380, so a new
 * photon is not dropped before it comes into view.
 */
const SOURCE = new Vector2(WINDOW.minX - 20, 0);

// A thing is dropped when all of it has left the window.
const WORLD = WINDOW.dilated(100);

/**
 * In seconds. The model advances in steps of this size whatever the frame time, and
 * STEPS_PER_PHOTON counts them.
 */
const STEP = 1 / 60;

// Two photons a second.
const STEPS_PER_PHOTON = 30;

class PhotraModel {
  static readonly WINDOW = WINDOW;

  readonly isOnProperty = new BooleanProperty(false);
  readonly lightProperty = new Property<Light>('infrared');
  readonly targetProperty = new Property<PhotonTarget>(PhotonTarget.SINGLE_CO2_MOLECULE);

  readonly photonsProperty = new Property<readonly Photon[]>([]);
  /** The target, or its pieces. */
  readonly moleculesProperty = new Property<readonly Molecule[]>([]);
  readonly isSplitProperty = new BooleanProperty(false);

  /** What this light does to this target. Null until it has been seen. */
  readonly outcomeProperty = new Property<Outcome | null>(null);

  private readonly random: Random;
  private readonly stepper = new FixedStepper(STEP, () => this.advance());
  /**
   * Counts down while the source is on. At 0 the next step sends a photon.
   */
  private stepsToPhoton = 0;

  constructor(random: Random = garrow.random) {
    this.random = random;
    this.lightProperty.lazyLink(() => this.startOver());
    // Linked at once, unlike the other two, because this first call makes the first molecule. It
    // needs random, so that is set before.
    this.targetProperty.link(() => this.startOver());
    this.isOnProperty.lazyLink(() => {
      // A source that is switched on sends its first photon on the next step instead of finishing
      // an old count.
      this.stepsToPhoton = 0;
    });
  }

  get targetKind(): MoleculeKind {
    return moleculeKinds[this.targetProperty.value];
  }

  step(dt: number): void {
    this.stepper.step(dt);
  }

  /**
   * Puts a whole molecule in the place of the old one or its pieces. Photons in flight and the
   * outcome stay, so the window's button can call this in the middle of a run.
   */
  renewMolecule(): void {
    const molecule = new ChainMolecule(this.targetKind, { random: this.random });
    molecule.photonEmittedEmitter.addListener((photon) => this.addPhoton(photon));
    molecule.brokeApartEmitter.addListener(() => {
      this.moleculesProperty.value = molecule.createPieces();
      this.isSplitProperty.value = true;
    });
    this.moleculesProperty.value = [molecule];
    this.isSplitProperty.value = false;
  }

  reset(): void {
    this.isOnProperty.reset();
    this.lightProperty.reset();
    this.targetProperty.reset();
    this.stepper.reset();
    // Called outright, so that photons, outcome and molecule are renewed even if light and target
    // already had their first values.
    this.startOver();
  }

  private startOver(): void {
    this.photonsProperty.value = [];
    this.outcomeProperty.value = null;
    this.stepsToPhoton = 0;
    this.renewMolecule();
  }

  private advance(): void {
    // Photons are removed during this loop. That is harmless because remove and addPhoton set a
    // new array and leave the one being walked through as it was.
    for (const photon of this.photonsProperty.value) {
      this.advancePhoton(photon);
    }
    // The list is read after the photons have moved. A photon given off in this loop makes its
    // first move in the next step.
    for (const molecule of this.moleculesProperty.value) {
      molecule.step(STEP);
      if (!WORLD.containsPoint(molecule.getCenterOfGravityPos())) {
        remove(this.moleculesProperty, molecule);
      }
    }
    // The count stands still while the source is off. From 0 it falls to -1 and a photon leaves at
    // once; from 30 it takes 30 steps, or half a second.
    if (this.isOnProperty.value && --this.stepsToPhoton <= 0) {
      this.stepsToPhoton = STEPS_PER_PHOTON;
      this.addPhoton(new Photon(lights.wavelengthOf(this.lightProperty.value), SOURCE));
    }
  }

  private advancePhoton(photon: Photon): void {
    photon.step(STEP);
    const location = photon.locationProperty.value;
    // Undefined for a light without an entry, and for a target such as N2 that has no reactions.
    const reaction = this.targetKind.reactions?.[this.lightProperty.value];

    // Molecules are asked only if the light has a reaction, and some stops at the first that takes
    // the photon, so two pieces cannot both have it.
    if (reaction && this.moleculesProperty.value.some((molecule) => molecule.queryAbsorbPhoton(photon))) {
      remove(this.photonsProperty, photon);
      this.outcomeProperty.value = reaction;
    } else if (!WORLD.containsPoint(location)) {
      remove(this.photonsProperty, photon);
    } else if (!reaction && location.x > Molecule.ABSORPTION_DISTANCE) {
      // Reached once the photon is to the right of the molecule's reach. A photon that could have
      // reacted but was not taken leaves the outcome as it was.
      this.outcomeProperty.value = 'passes';
    }
  }

  private addPhoton(photon: Photon): void {
    this.photonsProperty.value = [...this.photonsProperty.value, photon];
  }
}

/**
 * Compares by identity and sets a new array, which is what tells the listeners of the change.
 */
function remove<T>(listProperty: Property<readonly T[]>, item: T): void {
  listProperty.value = listProperty.value.filter((other) => other !== item);
}

photra.register('PhotraModel', PhotraModel);
export default PhotraModel;
