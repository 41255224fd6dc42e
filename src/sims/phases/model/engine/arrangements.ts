// Where the molecules stand at the start of each phase, for any number of them. Lengths are in σ.
import type Random from '#mox/Random';
import type { MoleculeKind } from '#sims/phases/model/engine/moleculeKinds';

export interface Place {
  x: number;
  y: number;
  angle: number;
}

interface Filling {
  kind: MoleculeKind;
  count: number;
  /** The side of the container. */
  size: number;
  random: Random;
}

// From a wall to the nearest center that it does not push.
const MARGIN = 0.5;

const UP = Math.PI / 2;
const TRIANGLE_HEIGHT = Math.sqrt(3) / 2;

const BLOCK_WIDTH_OVER_HEIGHT = 1.2;
const ICE_COLUMNS = 14;
const LIQUID_SHAKE = 0.1;
const GAS_CLEARANCE = 1.5;

const arrangements = {
  /** A block in the middle of the floor. */
  solid({ kind, count, size }: Filling): Place[] {
    if (!kind.solidSpacing) {
      return centered(honeycomb(count), size);
    }
    const [spacing, rowHeight] = kind.solidSpacing;
    const columns = Math.round(Math.sqrt((BLOCK_WIDTH_OVER_HEIGHT * count * rowHeight) / spacing));
    return centered(staggeredRows(count, columns, spacing, rowHeight), size);
  },

  /** Untidy rows from wall to wall. */
  liquid({ kind, count, size, random }: Filling): Place[] {
    const spacing = kind.liquidSpacing;
    const columns = Math.floor((size - 2 * MARGIN) / spacing);
    const rows = staggeredRows(count, columns, spacing, spacing * TRIANGLE_HEIGHT);
    return shaken(centered(rows, size), LIQUID_SHAKE, random);
  },

  /** Cells of a grid over the whole container, chosen by chance. */
  gas({ count, size, random }: Filling): Place[] {
    const columns = Math.ceil(Math.sqrt(count));
    const cell = (size - 2 * MARGIN) / columns;
    const grid = inRows(columns ** 2, columns, (column, row) => ({
      x: MARGIN + (column + 0.5) * cell,
      y: MARGIN + (row + 0.5) * cell,
      angle: 0,
    }));
    return shaken(random.shuffle(grid).slice(0, count), (cell - GAS_CLEARANCE) / 2, random);
  },
};

/** A last row that is not full stands in the middle. */
function inRows(count: number, columns: number, place: (column: number, row: number) => Place): Place[] {
  return Array.from({ length: count }, (_, index) => {
    const row = Math.floor(index / columns);
    const missing = Math.max(0, (row + 1) * columns - count);
    return place((index % columns) + Math.floor(missing / 2), row);
  });
}

function staggeredRows(count: number, columns: number, spacing: number, rowHeight: number): Place[] {
  return inRows(count, columns, (column, row) => ({
    x: (column + (row % 2) / 2) * spacing,
    y: MARGIN + row * rowHeight,
    angle: UP,
  }));
}

/** Six-sided rings of side 1, in which each arm points at an arm of a neighbor. */
function honeycomb(count: number): Place[] {
  return inRows(count, ICE_COLUMNS, (column, row) => {
    const isRaised = (column + row) % 2 === 1;
    return { x: column * TRIANGLE_HEIGHT, y: MARGIN + 1.5 * row + (isRaised ? 0.5 : 0), angle: isRaised ? -UP : UP };
  });
}

function centered(places: Place[], size: number): Place[] {
  const xs = places.map(({ x }) => x);
  const shift = (size - Math.min(...xs) - Math.max(...xs)) / 2;
  return places.map((place) => ({ ...place, x: place.x + shift }));
}

/** Moved by up to `amount` along both axes, and turned any way. */
function shaken(places: Place[], amount: number, random: Random): Place[] {
  const shake = () => amount * (2 * random.nextDouble() - 1);
  return places.map(({ x, y }) => ({ x: x + shake(), y: y + shake(), angle: 2 * Math.PI * random.nextDouble() }));
}

export default arrangements;
