// Remembers in which steps a point source on the left edge has emitted, and so knows which cells its waves are passing.
// On a surface a wave drags a faint wake behind it; the mask hides that.

import Lattice from '#sims/ripplo/common/model/Lattice';
import RipploConstants from '#sims/ripplo/common/RipploConstants';
import ripplo from '#sims/ripplo/ripplo';

// A ring of flags, one a step. It is a power of two, and longer than a wave takes along the diagonal.
const RING = 512;

// The steps before and after an emission that are shown with it. Fewer, and the wave has a cut edge.
const LEAD = 8;
const TRAIL = 30;

const SIZE = RipploConstants.CELLS_ACROSS + 1;

const stepsFor = (distance: number) => Math.round(distance / Lattice.CELLS_PER_STEP);

/** By the columns and the rows between a cell and the source. */
const TRAVEL_STEPS = new Uint16Array(SIZE * SIZE).map((_, index) =>
  stepsFor(Math.hypot(Math.floor(index / SIZE), index % SIZE)),
);

class TemporalMask {
  private readonly flags = new Uint8Array(RING);
  private row = 0;
  private isBlank = true;

  recordEmission(row: number, stepIndex: number): void {
    // Waves from the source's old place are still under way, and the flags cannot tell where.
    if (row !== this.row && !this.isBlank) {
      this.flags.fill(1);
    }
    this.row = row;
    this.isBlank = false;
    for (let step = stepIndex - LEAD; step <= stepIndex + TRAIL; step++) {
      this.flags[step & (RING - 1)] = 1;
    }
  }

  matches(x: number, y: number, stepIndex: number): boolean {
    return this.flags[(stepIndex - TRAVEL_STEPS[x * SIZE + Math.abs(y - this.row)]) & (RING - 1)] === 1;
  }

  /** Forgets the step whose wave has gone this far. It must be called in every step. */
  prune(distance: number, stepIndex: number): void {
    this.flags[(stepIndex - stepsFor(distance)) & (RING - 1)] = 0;
  }

  clear(): void {
    this.flags.fill(0);
    this.isBlank = true;
  }
}

ripplo.register('TemporalMask', TemporalMask);
export default TemporalMask;
