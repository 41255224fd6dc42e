// An atom that is built from single protons, neutrons and electrons. A particle that the user picks up leaves it.
import QorvioObject from '#fennick/QorvioObject';
import Vector2 from '#mox/Vector2';
import nuklo from '#nuklo/nuklo';
import '#nuklo/wrapperTypes';
import DerivedProperty from '#pulvo/DerivedProperty';
import ObservableArray from '#pulvo/ObservableArray';
import Property from '#pulvo/Property';
import type { ReadOnlyProperty } from '#pulvo/ReadOnlyProperty';

export type ParticleType = 'proton' | 'neutron' | 'electron';

/** What an atom needs of a particle. */
export interface AtomParticle {
  readonly type: ParticleType;
  readonly userControlledProperty: ReadOnlyProperty<boolean>;
  /** There while the particle is in an atom. */
  particleAtomRemovalListener?: (isUserControlled: boolean) => void;
}

class ParticleAtom<Particle extends AtomParticle = AtomParticle> extends QorvioObject {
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

  private readonly listsByType = new Map<string, ObservableArray<Particle>>([
    ['proton', this.protons],
    ['neutron', this.neutrons],
    ['electron', this.electrons],
  ]);

  addParticle(particle: Particle): void {
    if (particle.particleAtomRemovalListener) {
      throw new Error('Attempt to add particle that is in an atom already.');
    }
    particle.particleAtomRemovalListener = (isUserControlled) => {
      // An earlier listener to the same change may have removed it.
      if (isUserControlled && this.listOf(particle)) {
        this.removeParticle(particle);
      }
    };
    particle.userControlledProperty.lazyLink(particle.particleAtomRemovalListener);
    this.listsByType.get(particle.type)!.push(particle);
  }

  removeParticle(particle: Particle): void {
    const list = this.listOf(particle);
    if (!list) {
      throw new Error('Attempt to remove particle that is not in this particle atom.');
    }

    // First, since a listener to the list may hand the particle to another atom.
    release(particle);
    list.remove(particle);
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
    const particle = list.get(list.length - 1);
    this.removeParticle(particle);
    return particle;
  }

  override dispose(): void {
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
      list.forEach(release);
      list.dispose();
    }
    super.dispose();
  }

  private listOf(particle: Particle): ObservableArray<Particle> | undefined {
    return [...this.listsByType.values()].find((list) => list.contains(particle));
  }

  private derive(compute: (protons: number, neutrons: number, electrons: number) => number) {
    return new DerivedProperty(
      [this.protons.lengthProperty, this.neutrons.lengthProperty, this.electrons.lengthProperty],
      compute,
    );
  }
}

function release(particle: AtomParticle): void {
  particle.userControlledProperty.unlink(particle.particleAtomRemovalListener!);
  delete particle.particleAtomRemovalListener;
}

nuklo.register('ParticleAtom', ParticleAtom);
export default ParticleAtom;
