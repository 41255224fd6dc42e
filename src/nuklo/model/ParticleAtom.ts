// An atom that is built from single protons, neutrons and electrons. It gives each its place as a destination, and
// one that the user picks up leaves it.
import QorvioObject from '#fennick/QorvioObject';
import Vector2 from '#mox/Vector2';
import atomLayout from '#nuklo/model/atomLayout';
import type { default as Particle, ParticleType } from '#nuklo/model/Particle';
import nuklo from '#nuklo/nuklo';
import '#nuklo/wrapperTypes';
import DerivedProperty from '#pulvo/DerivedProperty';
import ObservableArray from '#pulvo/ObservableArray';
import Property from '#pulvo/Property';

const { ELECTRON_PLACES, INNER_CAPACITY } = atomLayout;

/**
 * Membership is kept in three places that must agree: the list for the particle's type, the
 * removal listener stored on the particle itself, and for an electron also a seat. Adding and
 * removing update them all and then call `arrange`, which works out every destination anew.
 */
class ParticleAtom extends QorvioObject {
  /**
   * The lists come before the derived properties, since `derive` reads their length properties
   * while the fields are being initialized.
   */
  readonly protons = new ObservableArray<Particle>();
  readonly neutrons = new ObservableArray<Particle>();
  readonly electrons = new ObservableArray<Particle>();

  readonly protonCountProperty = this.derive((protons) => protons);
  readonly neutronCountProperty = this.derive((_protons, neutrons) => neutrons);
  readonly electronCountProperty = this.derive((_protons, _neutrons, electrons) => electrons);
  readonly particleCountProperty = this.derive((protons, neutrons, electrons) => protons + neutrons + electrons);
  readonly massNumberProperty = this.derive((protons, neutrons) => protons + neutrons);

  /** In elementary charges. */
  readonly chargeProperty = this.derive((protons, _neutrons, electrons) => protons - electrons);

  readonly positionProperty = new Property(Vector2.ZERO, { useDeepEquality: true });

  /** From the atom's position to that of its nucleus. */
  readonly nucleusOffsetProperty = new Property(Vector2.ZERO, { useDeepEquality: true });

  /**
   * The keys are plain strings, so a lookup with an unknown type gives undefined, which
   * `extractParticle` turns into an error.
   */
  private readonly listsByType = new Map<string, ObservableArray<Particle>>([
    ['proton', this.protons],
    ['neutron', this.neutrons],
    ['electron', this.electrons],
  ]);

  /** Who sits at each of the shells' places. */
  private readonly seats: (Particle | null)[] = ELECTRON_PLACES.map(() => null);

  constructor() {
    super();
    // Lazy, because a new atom has nothing to arrange yet.
    this.positionProperty.lazyLink(() => this.arrange());
    this.nucleusOffsetProperty.lazyLink(() => this.arrange());
  }

  addParticle(particle: Particle): void {
    // The listener doubles as the mark that a particle is in some atom, be it this one or another.
    if (particle.particleAtomRemovalListener) {
      throw new Error('Attempt to add particle that is in an atom already.');
    }
    // Seating can throw when the shells are full. It comes before the listener and the list, so a
    // refused electron is left as it was.
    if (particle.type === 'electron') {
      this.seat(particle);
    }
    particle.particleAtomRemovalListener = (isUserControlled) => {
      // An earlier listener to the same change may have removed it.
      if (isUserControlled && this.listOf(particle)) {
        this.removeParticle(particle);
      }
    };
    // Being lazy, it does not react to the present value: a particle that is held while it is
    // added stays until it is next picked up.
    particle.userControlledProperty.lazyLink(particle.particleAtomRemovalListener);
    this.listsByType.get(particle.type)!.push(particle);
    this.arrange();
  }

  removeParticle(particle: Particle): void {
    const list = this.listOf(particle);
    if (!list) {
      throw new Error('Attempt to remove particle that is not in this particle atom.');
    }

    // First, since a listener to the list may hand the particle to another atom.
    release(particle);
    // The seat is freed before the list tells its listeners, so one that adds an electron in
    // response finds room even if the shells were full.
    if (particle.type === 'electron') {
      this.unseat(particle);
    }
    list.remove(particle);
    this.arrange();
  }

  /** Removes the particle of that type that came last. Null if there is none. */
  extractParticle(type: ParticleType): Particle | null {
    const list = this.listsByType.get(type);
    if (!list) {
      throw new Error('Attempt to remove unknown particle type.');
    }
    if (list.length === 0) {
      return null;
    }
    // Particles are pushed at the end, so the last index holds the newest.
    const particle = list.get(list.length - 1);
    this.removeParticle(particle);
    return particle;
  }

  override dispose(): void {
    // These go before the lists, as the derived ones are linked to the lists' length properties
    // and unlink from them here.
    const properties = [
      this.particleCountProperty,
      this.massNumberProperty,
      this.chargeProperty,
      this.protonCountProperty,
      this.neutronCountProperty,
      this.electronCountProperty,
      this.positionProperty,
      this.nucleusOffsetProperty,
    ];
    for (const property of properties) {
      property.dispose();
    }
    for (const list of this.listsByType.values()) {
      // The particles may outlive the atom. Without their listener they no longer refer to it, and
      // another atom can accept them.
      list.forEach(release);
      list.dispose();
    }
    super.dispose();
  }

  private seat(electron: Particle): void {
    // The lowest free index wins. Indexes 0 and 1 are the inner shell and 2 to 9 the outer one, so
    // the inner shell fills first.
    const free = this.seats.indexOf(null);
    if (free < 0) {
      throw new Error('Attempt to add electron to an atom whose shells are full.');
    }
    this.seats[free] = electron;
  }

  /** An outer electron fills a gap in the inner shell. */
  private unseat(electron: Particle): void {
    const { seats } = this;
    const gap = seats.indexOf(electron);
    // The first occupied outer seat, or -1 if there is none. When the leaving electron sits in the
    // outer shell this may be its own seat, but then the result is not used.
    const outer = seats.findIndex((other, index) => other && index >= INNER_CAPACITY);
    seats[gap] = null;
    // With all ten seats taken, removing the electron at 0 moves the one at 2 to 0. Seat 2 is then
    // free for the next electron.
    if (gap < INNER_CAPACITY && outer >= 0) {
      seats[gap] = seats[outer];
      seats[outer] = null;
    }
  }

  private arrange(): void {
    const center = this.positionProperty.value;
    // The offset shifts the nucleons alone; the shells stay round the atom's position.
    const nucleusCenter = center.plus(this.nucleusOffsetProperty.value);
    // One proton and two neutrons give proton, neutron, neutron. The places run from the middle
    // outward, so the kinds mix at the center.
    const nucleons = atomLayout.interleave(this.protons.getArray(), this.neutrons.getArray());
    const places = atomLayout.nucleonPlaces(nucleons.length);
    for (const [index, nucleon] of nucleons.entries()) {
      nucleon.destination = nucleusCenter.plus(places[index]);
    }
    // A seat's index is also the index of its place, so empty seats are skipped, not closed up.
    for (const [index, electron] of this.seats.entries()) {
      if (electron) {
        electron.destination = center.plus(ELECTRON_PLACES[index]);
      }
    }
  }

  private listOf(particle: Particle): ObservableArray<Particle> | undefined {
    return [...this.listsByType.values()].find((list) => list.contains(particle));
  }

  /**
   * Each result depends on all three lengths but notifies only when it changes itself: a new
   * neutron raises the mass number and leaves the charge silent.
   */
  private derive(compute: (protons: number, neutrons: number, electrons: number) => number) {
    return new DerivedProperty(
      [this.protons.lengthProperty, this.neutrons.lengthProperty, this.electrons.lengthProperty],
      compute,
    );
  }
}

function release(particle: Particle): void {
  // Unlinking needs the very function that was linked, so it must come before the delete.
  particle.userControlledProperty.unlink(particle.particleAtomRemovalListener!);
  delete particle.particleAtomRemovalListener;
}

nuklo.register('ParticleAtom', ParticleAtom);
export default ParticleAtom;
