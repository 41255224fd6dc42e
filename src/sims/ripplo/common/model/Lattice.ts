// The wave equation on a square grid, as a field u and its flow (vx, vy), which lie half a cell and half a step apart.
// A hidden border takes up what leaves the visible square. It is a perfectly matched layer: it damps only the part of
// u that moves across it, and so u is kept as the sum of ux and uy. Its echo is under a thousandth.

import Emitter from '#pulvo/Emitter';
import ripplo from '#sims/ripplo/ripplo';

// Above 0.707 the lattice explodes; far below, short waves lag.
const CELLS_PER_STEP = 2 / 3;

// In cells. The first of the border is not damped, since a source on the edge reaches into it.
const BORDER = 16;
const UNDAMPED = 1;

// At the outer rim, per step. Gentler, and short waves that graze the border come back from the rim. Steeper, and long
// ones come back from the steps between its cells.
const MOST_DAMPING = 1.6;

// A source of a single cell would leave speckle.
const SOURCE_WEIGHTS = [0.25, 0.5, 0.25];

/** For each column or row: the share of a value that a step keeps, and the weight of the difference that drives it. */
interface Damping {
  keep: Float32Array;
  drive: Float32Array;
}

class Lattice {
  static readonly CELLS_PER_STEP = CELLS_PER_STEP;

  readonly width: number = 0;
  readonly height: number = 0;
  readonly changedEmitter = new Emitter();

  /** With the border. */
  private readonly side: number = 0;
  private readonly u: Float32Array;
  private readonly ux: Float32Array;
  private readonly uy: Float32Array;
  private readonly vx: Float32Array;
  private readonly vy: Float32Array;
  private readonly allowed: Uint8Array;
  private readonly atCells: Damping;
  private readonly betweenCells: Damping;

  constructor(size: number) {
    this.width = size;
    this.height = size;
    this.side = size + 2 * BORDER;
    const createField = () => new Float32Array(this.side ** 2);
    this.u = createField();
    this.ux = createField();
    this.uy = createField();
    this.vx = createField();
    this.vy = createField();
    this.allowed = new Uint8Array(this.side ** 2).fill(1);
    this.atCells = createDamping(size, 0);
    this.betweenCells = createDamping(size, 0.5);
  }

  /** A cell that is not allowed reads as still. */
  getValue(x: number, y: number): number {
    const index = this.indexOf(x, y);
    return this.u[index] * this.allowed[index];
  }

  /** It only hides the cell: to zero its value would distort the waves around it. */
  setAllowed(x: number, y: number, allowed: boolean): void {
    this.allowed[this.indexOf(x, y)] = allowed ? 1 : 0;
  }

  /** A source adds and never sets: a pinned cell would scatter the waves of another. */
  addAtPoint(x: number, y: number, amount: number): void {
    for (let row = 0; row < SOURCE_WEIGHTS.length; row++) {
      this.addInRow(x, y + row - 1, amount * SOURCE_WEIGHTS[row]);
    }
  }

  /** Through the border too, so that the line has no ends from which circles would spread. */
  addAlongColumn(x: number, amount: number): void {
    for (let y = -BORDER; y < this.height + BORDER; y++) {
      this.addInRow(x, y, amount);
    }
  }

  step(): void {
    this.stepFlow();
    this.stepField();
  }

  clear(): void {
    for (const field of [this.u, this.ux, this.uy, this.vx, this.vy]) {
      field.fill(0);
    }
  }

  private stepFlow(): void {
    const { side, u, vx, vy } = this;
    const { keep, drive } = this.betweenCells;
    for (let y = 0; y < side; y++) {
      const keepY = keep[y];
      const driveY = drive[y];
      // Nothing flows through the outer rim: beyond it, a cell is its own neighbor.
      const down = y < side - 1 ? side : 0;
      for (let x = 0, i = y * side; x < side; x++, i++) {
        const right = x < side - 1 ? 1 : 0;
        vx[i] = keep[x] * vx[i] - drive[x] * (u[i + right] - u[i]);
        vy[i] = keepY * vy[i] - driveY * (u[i + down] - u[i]);
      }
    }
  }

  private stepField(): void {
    const { side, u, ux, uy, vx, vy } = this;
    const { keep, drive } = this.atCells;
    for (let y = 0; y < side; y++) {
      const keepY = keep[y];
      const driveY = drive[y];
      for (let x = 0, i = y * side; x < side; x++, i++) {
        ux[i] = keep[x] * ux[i] - drive[x] * (vx[i] - (x > 0 ? vx[i - 1] : 0));
        uy[i] = keepY * uy[i] - driveY * (vy[i] - (y > 0 ? vy[i - side] : 0));
        u[i] = ux[i] + uy[i];
      }
    }
  }

  private addInRow(x: number, y: number, amount: number): void {
    for (let column = 0; column < SOURCE_WEIGHTS.length; column++) {
      const index = this.indexOf(x + column - 1, y);
      this.ux[index] += amount * SOURCE_WEIGHTS[column];
      this.u[index] += amount * SOURCE_WEIGHTS[column];
    }
  }

  private indexOf(x: number, y: number): number {
    return (y + BORDER) * this.side + x + BORDER;
  }
}

function createDamping(size: number, offset: number): Damping {
  const halves = Array.from({ length: size + 2 * BORDER }, (_, index) => {
    const place = index + offset - BORDER;
    const depth = Math.max(0, Math.max(-place, place - (size - 1)) - UNDAMPED) / (BORDER - UNDAMPED);
    return (MOST_DAMPING * depth ** 2) / 2;
  });
  return {
    keep: Float32Array.from(halves, (half) => (1 - half) / (1 + half)),
    drive: Float32Array.from(halves, (half) => CELLS_PER_STEP / (1 + half)),
  };
}

ripplo.register('Lattice', Lattice);
export default Lattice;
