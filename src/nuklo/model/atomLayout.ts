// Where the particles of a schematic atom lie, in view units from its centre. None hides another, so all can be counted.
import Vector2 from '#mox/Vector2';
import nuklo from '#nuklo/nuklo';

// Nucleons lie like the seeds of a sunflower. With a smaller spacing, two of them overlap.
const SPIRAL_SPACING = 15.6;
const GOLDEN_ANGLE = (137.5 * Math.PI) / 180;

const SHELL_RADII = [130, 210] as const;

// In sixteenths of a turn. Opposite places are filled in turn, and the top and the bottom stay free for labels.
const INNER_PLACES = [8, 0];
const OUTER_PLACES = [15, 7, 11, 3, 13, 5, 9, 1];

const atomLayout = {
  NUCLEON_RADIUS: 12,
  ELECTRON_RADIUS: 9,
  SHELL_RADII,
  INNER_CAPACITY: INNER_PLACES.length,

  /** In the order in which they are filled: the inner shell first. */
  ELECTRON_PLACES: [INNER_PLACES, OUTER_PLACES].flatMap((places, shell) =>
    places.map((place) => Vector2.createPolar(SHELL_RADII[shell], (place * Math.PI) / 8)),
  ) as readonly Vector2[],

  nucleonPlace(index: number, count: number): Vector2 {
    return count === 1
      ? Vector2.ZERO
      : Vector2.createPolar(SPIRAL_SPACING * Math.sqrt(index + 0.5), index * GOLDEN_ANGLE);
  },

  /** Both kinds in turn from the centre outward, and then what is left of the more numerous. */
  interleave<T>(protons: readonly T[], neutrons: readonly T[]): T[] {
    const pairCount = Math.min(protons.length, neutrons.length);
    const pairs = protons.slice(0, pairCount).flatMap((proton, index) => [proton, neutrons[index]]);
    return [...pairs, ...protons.slice(pairCount), ...neutrons.slice(pairCount)];
  },
};

nuklo.register('atomLayout', atomLayout);
export default atomLayout;
