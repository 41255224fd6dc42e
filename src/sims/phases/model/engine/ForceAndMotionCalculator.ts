// Moves the molecules by the velocity Verlet method, which keeps their energy. Beside their forces on one another they
// feel gravity, and walls and a floor that attract from afar and are stiff springs up close.
import { clamp } from '#mox/scalars';
import type MoleculeDataSet from '#sims/phases/model/engine/MoleculeDataSet';
import PairForces from '#sims/phases/model/engine/PairForces';
import phases from '#sims/phases/phases';

/** In σ. */
export interface Container {
  readonly normalizedContainerWidth: number;
  /** Where the lid is. The calculator moves it. */
  normalizedContainerHeight: number;
  readonly normalizedTargetHeight: number;
  /** Infinite under a lid. A molecule above it has left, and flies straight on. */
  readonly escapeHeight: number;
}

const SMALL_STEPS = 10;

// The engine's time in a second on the screen. A small step is then 0.016; longer ones miss the vibrations of ice.
const TIME_SCALE = 9.6;

// Far more than real molecules feel in so small a box: it makes the liquid collect at the bottom.
const GRAVITY = 0.02;

const WALL_STIFFNESS = 100;
const WALL_RANGE = 0.5;

// The energy at the floor is lower by this depth, and rises smoothly. Without it the liquid is a ball, not a puddle.
const FLOOR_DEPTH = 1.3;
const ATTRACTION_RANGE = 2;

// The same for the side walls. Less: the liquid draws back from them into a heap. More: it creeps up them.
const SIDE_DEPTH = 0.6;

const LID_SPEED = 0.8;

// The factor by which the attraction changes in a step at most: a jump would shoot atoms into the walls.
const STRENGTH_CHANGE = 1.05;

class ForceAndMotionCalculator {
  /** The force on the lid over the length that molecules can reach, as the mean of the last step. */
  lidPressure = 0;

  private readonly molecules: MoleculeDataSet;
  private readonly container: Container;
  private readonly forces: PairForces;
  private scaledEpsilon = 1;

  constructor(molecules: MoleculeDataSet, container: Container, scaledEpsilon: number) {
    this.molecules = molecules;
    this.container = container;
    this.forces = new PairForces(molecules);
    this.scaledEpsilon = scaledEpsilon;
  }

  /** It multiplies the sites' forces, gravity and the pull of floor and walls. 1 for all but the adjustable atom. */
  getScaledEpsilon(): number {
    return this.scaledEpsilon;
  }

  approachScaledEpsilon(target: number): void {
    this.scaledEpsilon = clamp(target, this.scaledEpsilon / STRENGTH_CHANGE, this.scaledEpsilon * STRENGTH_CHANGE);
  }

  /** `dt` is in seconds on the screen. */
  step(dt: number): void {
    const h = (dt * TIME_SCALE) / SMALL_STEPS;
    this.forces.listNeighbors(this.container.escapeHeight);
    this.updateForces();

    let lidForce = 0;
    for (let step = 0; step < SMALL_STEPS; step++) {
      this.accelerate(h / 2);
      this.move(h);
      lidForce += this.updateForces() / SMALL_STEPS;
      this.accelerate(h / 2);
    }
    this.lidPressure = lidForce / (this.container.normalizedContainerWidth - 2 * WALL_RANGE);
  }

  private accelerate(h: number): void {
    const { vx, vy, spin, count, kind } = this.molecules;
    const { fx, fy, torque } = this.forces;
    const spinPerTorque = kind.inertia > 0 ? h / kind.inertia : 0;
    for (let i = 0; i < count; i++) {
      vx[i] += fx[i] * h;
      vy[i] += fy[i] * h;
      spin[i] += torque[i] * spinPerTorque;
    }
  }

  private move(h: number): void {
    const { x, y, angle, vx, vy, spin, count } = this.molecules;
    for (let i = 0; i < count; i++) {
      x[i] += vx[i] * h;
      y[i] += vy[i] * h;
      angle[i] += spin[i] * h;
    }
    const { container } = this;
    const lid = container.normalizedContainerHeight;
    container.normalizedContainerHeight = clamp(
      container.normalizedTargetHeight,
      lid - LID_SPEED * h,
      lid + LID_SPEED * h,
    );
  }

  /** Returns the force on the lid. */
  private updateForces(): number {
    const { x, y, count } = this.molecules;
    const { scaledEpsilon, container, forces } = this;
    const { fx, fy, torque } = forces;
    const { escapeHeight } = container;
    const right = container.normalizedContainerWidth - WALL_RANGE;
    const top = escapeHeight === Infinity ? container.normalizedContainerHeight - WALL_RANGE : Infinity;
    forces.update(scaledEpsilon);

    let lidForce = 0;
    for (let i = 0; i < count; i++) {
      // Falling back beside the container, it would land deep in a wall's spring and be shot away.
      if (y[i] > escapeHeight) {
        fx[i] = fy[i] = torque[i] = 0;
        continue;
      }
      const onLid = spring(y[i] - top);
      fx[i] += spring(WALL_RANGE - x[i]) - spring(x[i] - right);
      fx[i] += scaledEpsilon * SIDE_DEPTH * (attraction(right - x[i]) - attraction(x[i] - WALL_RANGE));
      fy[i] +=
        spring(WALL_RANGE - y[i]) - onLid - scaledEpsilon * (GRAVITY + FLOOR_DEPTH * attraction(y[i] - WALL_RANGE));
      lidForce += onLid;
    }
    return lidForce;
  }
}

function spring(compression: number): number {
  return compression > 0 ? WALL_STIFFNESS * compression : 0;
}

/** The slope of the energy −t²(3 − 2t), where t runs from 0 at the end of the range to 1 where the spring begins. */
function attraction(gap: number): number {
  const t = 1 - gap / ATTRACTION_RANGE;
  return t > 0 && t < 1 ? (6 * t * (1 - t)) / ATTRACTION_RANGE : 0;
}

phases.register('ForceAndMotionCalculator', ForceAndMotionCalculator);
export default ForceAndMotionCalculator;
