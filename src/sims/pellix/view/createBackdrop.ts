// The light that rises behind the spheres: plum over the bench, blue among the atoms.
import DerivedProperty from '#pulvo/DerivedProperty';
import profile from '#sims/pellix/view/PellixColorProfile';
import layout from '#sims/quadrix/view/layout';
import LinearGradient from '#vellar/util/LinearGradient';

// Halfway down, and at the ruler.
const COLORS = {
  macro: { default: ['#2e1554', '#6a2f8f'], projector: ['#faf6fd', '#e6d8f5'] },
  atomic: { default: ['#0d1f5c', '#17479e'], projector: ['#f5f9fe', '#d3e4fa'] },
};

export default function createBackdrop(scale: keyof typeof COLORS): LinearGradient {
  const follow = (stop: number) =>
    new DerivedProperty(
      [profile.profileNameProperty],
      (name) => COLORS[scale][name === 'projector' ? 'projector' : 'default'][stop],
    );
  return new LinearGradient(0, 0, 0, layout.rulerBottom)
    .addColorStop(0, profile.backgroundProperty)
    .addColorStop(0.45, follow(0))
    .addColorStop(1, follow(1));
}
