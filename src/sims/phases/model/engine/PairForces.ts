// The forces and torques that the molecules exert on one another.
//
// Two sites at the distance r have the energy 4e(r⁻⁸ − r⁻⁴). The usual powers, 12 and 6, leave a liquid in a plane only
// a narrow band of temperatures. Two arm tips at a distance d below `GRIP_RANGE` have −`GRIP_DEPTH`·(1 − d²/range²)².
import type MoleculeDataSet from '#sims/phases/model/engine/MoleculeDataSet';

const RANGE = 3;

// Closer than this, force/r grows no more: one step into the core would shoot both molecules through the walls.
const CORE_SQUARED = 0.5;

// With longer arms one tip holds two others, and the ice collapses.
const ARM_LENGTH = 0.485;
const GRIP_RANGE = 0.25;
const GRIP_DEPTH = 2.8;

/** The same points of every molecule, as offsets from its center. Those of molecule i begin at i × `count`. */
class Points {
  readonly count: number = 0;
  readonly x: Float64Array;
  readonly y: Float64Array;
  /** Of the distance between two centers beyond which no two of these points are in range. */
  readonly contactSquared: number = 0;

  private readonly along: readonly number[];
  private readonly across: readonly number[];

  constructor(moleculeCount: number, along: readonly number[], across: readonly number[], range: number) {
    this.count = along.length;
    const extent = Math.max(0, ...along.map((offset, point) => Math.hypot(offset, across[point])));
    this.contactSquared = (range + 2 * extent) ** 2;
    this.along = along;
    this.across = across;
    this.x = new Float64Array(moleculeCount * this.count);
    this.y = new Float64Array(moleculeCount * this.count);
  }

  turn(molecule: number, cos: number, sin: number): void {
    const { count, along, across } = this;
    for (let point = 0; point < count; point++) {
      this.x[molecule * count + point] = along[point] * cos - across[point] * sin;
      this.y[molecule * count + point] = along[point] * sin + across[point] * cos;
    }
  }
}

class PairForces {
  readonly fx: Float64Array;
  readonly fy: Float64Array;
  readonly torque: Float64Array;

  private readonly molecules: MoleculeDataSet;
  private readonly sites: Points;
  private readonly tips: Points;

  /** Two indices for each pair of neighbors. */
  private readonly pairs: Uint16Array;
  private pairsEnd = 0;

  constructor(molecules: MoleculeDataSet) {
    const { count } = molecules;
    const { sites, arms } = molecules.kind;
    this.molecules = molecules;
    this.fx = new Float64Array(count);
    this.fy = new Float64Array(count);
    this.torque = new Float64Array(count);
    this.pairs = new Uint16Array(count * count);
    this.sites = new Points(
      count,
      sites,
      sites.map(() => 0),
      RANGE,
    );
    this.tips = new Points(
      count,
      arms.map((angle) => ARM_LENGTH * Math.cos(angle)),
      arms.map((angle) => ARM_LENGTH * Math.sin(angle)),
      GRIP_RANGE,
    );
  }

  /** Leaves out the molecules above `ceiling`. With about a hundred molecules, a grid of cells would not pay. */
  listNeighbors(ceiling: number): void {
    const { x, y, count, kind } = this.molecules;
    const { pairs } = this;
    const reachSquared = kind.reach ** 2;
    let end = 0;
    for (let i = 0; i < count; i++) {
      for (let j = 0; j < i; j++) {
        const dx = x[i] - x[j];
        const dy = y[i] - y[j];
        if (dx * dx + dy * dy < reachSquared && y[i] <= ceiling && y[j] <= ceiling) {
          pairs[end++] = i;
          pairs[end++] = j;
        }
      }
    }
    this.pairsEnd = end;
  }

  /** Fills `fx`, `fy` and `torque` from the listed neighbors. `strength` multiplies the depth of the sites' well. */
  update(strength: number): void {
    this.fx.fill(0);
    this.fy.fill(0);
    this.torque.fill(0);
    if (this.molecules.kind.inertia > 0) {
      this.turnPoints();
    }
    this.addSiteForces(strength * this.molecules.kind.depth);
    if (this.tips.count > 0) {
      this.addGripForces();
    }
  }

  private turnPoints(): void {
    const { angle, count } = this.molecules;
    for (let i = 0; i < count; i++) {
      const cos = Math.cos(angle[i]);
      const sin = Math.sin(angle[i]);
      this.sites.turn(i, cos, sin);
      this.tips.turn(i, cos, sin);
    }
  }

  /** Most of a frame is spent here. So the sums of a pair stay in variables, and reach the arrays once. */
  private addSiteForces(depth: number): void {
    const { x, y } = this.molecules;
    const { pairs, pairsEnd, sites } = this;
    const { count, x: siteX, y: siteY, contactSquared } = sites;
    for (let pair = 0; pair < pairsEnd; pair += 2) {
      const i = pairs[pair];
      const j = pairs[pair + 1];
      const centerX = x[i] - x[j];
      const centerY = y[i] - y[j];
      if (centerX * centerX + centerY * centerY >= contactSquared) {
        continue;
      }
      let fx = 0;
      let fy = 0;
      let torque = 0;
      for (let a = i * count; a < (i + 1) * count; a++) {
        const ax = siteX[a];
        const ay = siteY[a];
        for (let b = j * count; b < (j + 1) * count; b++) {
          const dx = centerX + ax - siteX[b];
          const dy = centerY + ay - siteY[b];
          const square = dx * dx + dy * dy;
          if (square < RANGE * RANGE) {
            const inverse = 1 / Math.max(square, CORE_SQUARED);
            const fourth = inverse * inverse;
            const forceOverDistance = 16 * depth * fourth * inverse * (2 * fourth - 1);
            fx += forceOverDistance * dx;
            fy += forceOverDistance * dy;
            torque += forceOverDistance * (ax * dy - ay * dx);
          }
        }
      }
      this.push(i, j, fx, fy, torque);
    }
  }

  private addGripForces(): void {
    const { x, y } = this.molecules;
    const { pairs, pairsEnd, tips } = this;
    const { count, x: tipX, y: tipY, contactSquared } = tips;
    for (let pair = 0; pair < pairsEnd; pair += 2) {
      const i = pairs[pair];
      const j = pairs[pair + 1];
      const centerX = x[i] - x[j];
      const centerY = y[i] - y[j];
      if (centerX * centerX + centerY * centerY >= contactSquared) {
        continue;
      }
      for (let a = i * count; a < (i + 1) * count; a++) {
        for (let b = j * count; b < (j + 1) * count; b++) {
          const dx = centerX + tipX[a] - tipX[b];
          const dy = centerY + tipY[a] - tipY[b];
          const closeness = 1 - (dx * dx + dy * dy) / GRIP_RANGE ** 2;
          if (closeness > 0) {
            const forceOverDistance = (-4 * GRIP_DEPTH * closeness) / GRIP_RANGE ** 2;
            const torque = forceOverDistance * (tipX[a] * dy - tipY[a] * dx);
            this.push(i, j, forceOverDistance * dx, forceOverDistance * dy, torque);
          }
        }
      }
    }
  }

  /** A force and a torque on molecule i, and on j what keeps the pair's momentum and angular momentum. */
  private push(i: number, j: number, fx: number, fy: number, torque: number): void {
    const { x, y } = this.molecules;
    this.fx[i] += fx;
    this.fy[i] += fy;
    this.torque[i] += torque;
    this.fx[j] -= fx;
    this.fy[j] -= fy;
    this.torque[j] -= torque + (x[i] - x[j]) * fy - (y[i] - y[j]) * fx;
  }
}

export default PairForces;
