// Follows a list of charges: whatever changes their field is told to one listener.
import type Vector2 from '#mox/Vector2';
import type ObservableArray from '#pulvo/ObservableArray';
import type { PropertyListener } from '#pulvo/ReadOnlyProperty';
import type ChargedParticle from '#sims/voxen/model/ChargedParticle';

/** A charge that comes has no `from`, and one that leaves no `to`. */
export type ChargeListener = (particle: ChargedParticle, from: Vector2 | null, to: Vector2 | null) => void;

/** The charges that are there already are told as coming. Returns the function that ends the watch. */
export default function watchCharges(particles: ObservableArray<ChargedParticle>, listener: ChargeListener) {
  const moveListeners = new Map<ChargedParticle, PropertyListener<Vector2>>();
  const unlink = (particle: ChargedParticle) => {
    particle.positionProperty.unlink(moveListeners.get(particle)!);
    moveListeners.delete(particle);
  };
  const onAdded = (particle: ChargedParticle) => {
    moveListeners.set(particle, (to, from) => listener(particle, from ?? null, to));
    particle.positionProperty.link(moveListeners.get(particle)!);
  };
  const onRemoved = (particle: ChargedParticle) => {
    unlink(particle);
    listener(particle, particle.position, null);
  };

  particles.forEach(onAdded);
  particles.addItemAddedListener(onAdded);
  particles.addItemRemovedListener(onRemoved);
  return (): void => {
    particles.removeItemAddedListener(onAdded);
    particles.removeItemRemovedListener(onRemoved);
    particles.forEach(unlink);
  };
}
