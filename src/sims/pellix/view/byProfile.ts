// A color of the scenery, in the dark and on the projector's white.
import DerivedProperty from '#pulvo/DerivedProperty';
import type { ReadOnlyProperty } from '#pulvo/ReadOnlyProperty';
import profile from '#sims/pellix/view/PellixColorProfile';

export default function byProfile(dark: string, projector: string): ReadOnlyProperty<string> {
  return new DerivedProperty([profile.profileNameProperty], (name) => (name === 'projector' ? projector : dark));
}
