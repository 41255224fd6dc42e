// The look of a dark page that has the projector option: dark, and light while the profile is "projector".
//
//   const look = followProfile(colors);
//   new ControlPanel(rows, { look });
import DerivedProperty from '#pulvo/DerivedProperty';
import palette, { type Look } from '#sims/common/palette';
import type ColorProfile from '#vellar-qorv/ColorProfile';

/** Call it once a page, beside the profile. */
export default function followProfile({ profileNameProperty }: Pick<ColorProfile, 'profileNameProperty'>): Look {
  const follow = (key: keyof Look) =>
    new DerivedProperty([profileNameProperty], (name) => (name === 'projector' ? palette.light : palette.dark)[key]);
  const keys = Object.keys(palette.light) as (keyof Look)[];
  return Object.fromEntries(keys.map((key) => [key, follow(key)])) as Record<keyof Look, DerivedProperty<string>>;
}
