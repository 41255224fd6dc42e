// Where the particles of a schematic atom lie, in view units from its center. None hides another, so all can be counted.
import Vector2 from '#mox/Vector2';
import nuklo from '#nuklo/nuklo';

// Neighbors in the nucleus just touch.
const NUCLEON_RADIUS = 12;
const NUCLEON_SPACING = 2 * NUCLEON_RADIUS + 0.1;
const ROW_SPACING = (NUCLEON_SPACING * Math.sqrt(3)) / 2;

const SHELL_RADII = [130, 210] as const;

// In sixteenths of a turn. Opposite places are filled in turn, and the top and the bottom stay free for labels.
const INNER_PLACES = [8, 0];
const OUTER_PLACES = [15, 7, 11, 3, 13, 5, 9, 1];

// By the number of nucleons.
const nuclei: (readonly Vector2[])[] = [];

const atomLayout = {
  NUCLEON_RADIUS,
  ELECTRON_RADIUS: 9,
  SHELL_RADII,
  INNER_CAPACITY: INNER_PLACES.length,

  /** In the order in which they are filled: the inner shell first. */
  ELECTRON_PLACES: [INNER_PLACES, OUTER_PLACES].flatMap((places, shell) =>
    places.map((place) => Vector2.createPolar(SHELL_RADII[shell], (place * Math.PI) / 8)),
  ) as readonly Vector2[],

  /** Round the origin, from the middle outward. */
  nucleonPlaces(count: number): readonly Vector2[] {
    nuclei[count] ??= createNucleus(count);
    return nuclei[count];
  },

  /** Both kinds in turn from the center outward, and then what is left of the more numerous. */
  interleave<T>(protons: readonly T[], neutrons: readonly T[]): T[] {
    const pairCount = Math.min(protons.length, neutrons.length);
    const pairs = protons.slice(0, pairCount).flatMap((proton, index) => [proton, neutrons[index]]);
    return [...pairs, ...protons.slice(pairCount), ...neutrons.slice(pairCount)];
  },
};

/** Each nucleon joins at the free place of a honeycomb that is nearest to the middle of those before it. */
function createNucleus(count: number): Vector2[] {
  const free = createHoneycomb(Math.ceil(Math.sqrt(count)));
  const sum = new Vector2(0, 0);
  const places: Vector2[] = [];
  while (places.length < count) {
    const middle = sum.dividedScalar(Math.max(1, places.length));
    const distances = free.map((place) => place.distance(middle));
    const [next] = free.splice(distances.indexOf(Math.min(...distances)), 1);
    places.push(next);
    sum.add(next);
  }
  return places.map((place) => place.minus(sum.dividedScalar(count)));
}

function createHoneycomb(rowsEachWay: number): Vector2[] {
  const steps = Array.from({ length: 2 * rowsEachWay + 1 }, (_, index) => index - rowsEachWay);
  return steps.flatMap((row) =>
    steps.map((column) => new Vector2((column + (row % 2 ? 0.5 : 0)) * NUCLEON_SPACING, row * ROW_SPACING)),
  );
}

nuklo.register('atomLayout', atomLayout);
export default atomLayout;
