// An atom and three buckets, in view units from the atom's center, y down. Each particle is in the atom, in its bucket
// or in a hand. There are no forces: particles glide to their places, and a nucleus that is not stable only trembles.
import Vector2 from '#mox/Vector2';
import Particle, { type ParticleType } from '#nuklo/model/Particle';
import ParticleAtom from '#nuklo/model/ParticleAtom';
import Bucket from '#sims/protiva/atom/model/Bucket';
import elements from '#sims/protiva/model/elements';
import supply from '#sims/protiva/model/supply';

const CAPTURE_RADIUS = 240;
const BUCKET_SPACING = 200;
const BUCKET_Y = 308;

// The two frequencies, in radians a second, have no simple ratio: the trembling must not look like an orbit.
const TREMBLE = { amplitude: 2.5, x: 41, y: 53 };

class AtomModel {
  static readonly CAPTURE_RADIUS = CAPTURE_RADIUS;

  readonly atom = new ParticleAtom();
  readonly buckets = {
    proton: new Bucket('proton', new Vector2(-BUCKET_SPACING, BUCKET_Y)),
    neutron: new Bucket('neutron', new Vector2(0, BUCKET_Y)),
    electron: new Bucket('electron', new Vector2(BUCKET_SPACING, BUCKET_Y)),
  };
  readonly particles = Particle.TYPES.flatMap((type) => Array.from({ length: supply[type] }, () => new Particle(type)));

  private trembleTime = 0;

  constructor() {
    for (const particle of this.particles) {
      particle.userControlledProperty.lazyLink((isHeld) => !isHeld && this.drop(particle));
    }
    this.reset();
  }

  /** From the bucket to the atom, if there is one left. */
  add(type: ParticleType): void {
    const particle = this.buckets[type].take();
    if (particle) {
      this.atom.addParticle(particle);
    }
  }

  takeBack(type: ParticleType): void {
    const particle = this.atom.extractParticle(type);
    if (particle) {
      this.buckets[type].add(particle);
    }
  }

  /** Of the atom's particles. Null if it has none. */
  findNearest(point: Vector2): Particle | null {
    const { protons, neutrons, electrons } = this.atom;
    const distanceOf = ({ positionProperty }: Particle) => positionProperty.value.distance(point);
    const particles = [protons, neutrons, electrons].flatMap((list) => list.getArray());
    return particles.sort((a, b) => distanceOf(a) - distanceOf(b))[0] ?? null;
  }

  step(dt: number): void {
    const { protonCountProperty, massNumberProperty, nucleusOffsetProperty } = this.atom;
    if (elements.isUnstable(protonCountProperty.value, massNumberProperty.value)) {
      this.trembleTime += dt;
      const swing = (frequency: number) => TREMBLE.amplitude * Math.sin(frequency * this.trembleTime);
      nucleusOffsetProperty.value = new Vector2(swing(TREMBLE.x), swing(TREMBLE.y));
    } else {
      nucleusOffsetProperty.reset();
    }
    for (const particle of this.particles) {
      particle.step(dt);
    }
  }

  reset(): void {
    for (const particle of this.particles) {
      particle.userControlledProperty.reset();
    }
    for (const type of Particle.TYPES) {
      while (this.atom[`${type}s`].length > 0) {
        this.atom.extractParticle(type);
      }
      this.buckets[type].clear();
    }
    for (const particle of this.particles) {
      this.buckets[particle.type].add(particle);
      particle.arrive();
    }
    this.atom.nucleusOffsetProperty.reset();
    this.trembleTime = 0;
  }

  private drop(particle: Particle): void {
    if (particle.positionProperty.value.distance(this.atom.positionProperty.value) <= CAPTURE_RADIUS) {
      this.atom.addParticle(particle);
    } else {
      this.buckets[particle.type].add(particle);
    }
  }
}

export default AtomModel;
