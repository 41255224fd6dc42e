// Collects what has happened to the charges since a picture of their potential was last brought up to date. However
// often a charge has moved, that is one change.
import type Vector2 from '#mox/Vector2';
import type ObservableArray from '#pulvo/ObservableArray';
import type ChargedParticle from '#sims/voxen/model/ChargedParticle';
import watchCharges from '#sims/voxen/model/watchCharges';

/** A charge that has come has no `from`, and one that has left no `to`. */
export interface ChargeChange {
  charge: number;
  from: Vector2 | null;
  to: Vector2 | null;
}

class ChargeTracker {
  readonly dispose: () => void;

  private readonly particles: ObservableArray<ChargedParticle>;
  private readonly changes = new Map<ChargedParticle, ChargeChange>();

  constructor(particles: ObservableArray<ChargedParticle>) {
    this.particles = particles;
    this.dispose = watchCharges(particles, (particle, from, to) => this.record(particle, from, to));
  }

  /** Hands the changes over, and forgets them. */
  takeChanges(): ChargeChange[] {
    const changes = [...this.changes.values()];
    this.changes.clear();
    return changes;
  }

  /** For a blank picture: every charge has just come. */
  startOver(): void {
    this.changes.clear();
    this.particles.forEach((particle) => {
      this.record(particle, null, particle.position);
    });
  }

  private record(particle: ChargedParticle, from: Vector2 | null, to: Vector2 | null): void {
    const change = { charge: particle.charge, from, ...this.changes.get(particle), to };
    if (change.from || change.to) {
      this.changes.set(particle, change);
    } else {
      this.changes.delete(particle);
    }
  }
}

export default ChargeTracker;
