// The light that rises behind the spheres: plum over the bench, blue among the atoms.
import byProfile from '#sims/pellix/view/byProfile';
import profile from '#sims/pellix/view/PellixColorProfile';
import layout from '#sims/quadrix/view/layout';
import LinearGradient from '#vellar/util/LinearGradient';

// Halfway down, and at the ruler.
const COLORS = {
  macro: [byProfile('#2e1554', '#faf6fd'), byProfile('#6a2f8f', '#e6d8f5')],
  atomic: [byProfile('#0d1f5c', '#f5f9fe'), byProfile('#17479e', '#d3e4fa')],
} as const;

export default function createBackdrop(scale: keyof typeof COLORS): LinearGradient {
  const [halfway, low] = COLORS[scale];
  return new LinearGradient(0, 0, 0, layout.rulerBottom)
    .addColorStop(0, profile.backgroundProperty)
    .addColorStop(0.45, halfway)
    .addColorStop(1, low);
}
