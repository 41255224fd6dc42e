// The line of equal potential through a point. It is traced in steps at right angles to the field, each pulled back
// onto the line by Newton's method, until it closes or has left the bounds at both ends.
import type Bounds2 from '#mox/Bounds2';
import Vector2 from '#mox/Vector2';
import voxen from '#sims/voxen/voxen';

export interface ElectricField {
  getElectricPotential(position: Vector2): number;
  getElectricField(position: Vector2): Vector2;
}

// Meters. A step that has to be shorter than the shortest has met a saddle, where the line crosses itself.
const FIRST_STEP = 0.001;
const LONGEST_STEP = 0.05;
const SHORTEST_STEP = 1e-5;
const SADDLE_STEP = 0.001;

// Radians a step. Larger: the line shows corners. After a step that turned by less than half of it, steps grow.
const MAX_TURN = 0.1;
const GROWTH = 1.5;

// Shares of a step: how far it may be pulled aside, and how far beside it the start may lie if the line is to close.
const MAX_CORRECTION = 0.1;
const MAX_CLOSING_GAP = 0.05;

const CORRECTIONS = 3;
const MAX_TRIES = 4000;

// Under so many volts per meter the field shows no reliable direction, and the line is sought on a small circle.
const WEAK_FIELD = 1;
const SEARCH_RADIUS = 0.003;
const SEARCH_POINTS = 32;
const ROUNDING_VOLTS = 1e-12;

class ElectricPotentialLine {
  /** Where it was asked for. */
  readonly position: Vector2;
  readonly electricPotential: number = 0;
  /** None at a peak, in a hollow or on a plain of the potential. A closed line does not repeat its first point. */
  readonly points: readonly Vector2[] = [];
  readonly isClosed: boolean = false;

  private readonly bounds: Bounds2;
  private readonly field: ElectricField;

  constructor(position: Vector2, bounds: Bounds2, field: ElectricField) {
    this.position = position;
    this.bounds = bounds;
    this.field = field;
    this.electricPotential = field.getElectricPotential(position);

    const start = field.getElectricField(position).magnitude() < WEAK_FIELD ? this.findStartNearby() : position;
    if (start) {
      const { points, isClosed } = this.trace(start, 1);
      this.isClosed = isClosed;
      this.points = isClosed ? points : [...this.trace(start, -1).points.slice(1).reverse(), ...points];
    }
  }

  private findStartNearby(): Vector2 | null {
    const samples = Array.from({ length: SEARCH_POINTS }, (_, index) => {
      const point = this.position.plus(Vector2.createPolar(SEARCH_RADIUS, (2 * Math.PI * index) / SEARCH_POINTS));
      return { point, excess: this.excessAt(point) };
    }).filter(({ excess }) => Math.abs(excess) > ROUNDING_VOLTS);

    for (const [index, { point, excess }] of samples.entries()) {
      const next = samples[(index + 1) % samples.length];
      if (excess * next.excess < 0) {
        return this.correct(point.blend(next.point, excess / (excess - next.excess)));
      }
    }
    return null;
  }

  /** `sense` is 1 to set out with the field on the right hand, and −1 for the other way. */
  private trace(start: Vector2, sense: number): { points: Vector2[]; isClosed: boolean } {
    const points = [start];
    const firstDirection = this.directionAt(start, sense);
    let [point, direction, step] = [start, firstDirection, FIRST_STEP];

    for (let tries = 0; tries < MAX_TRIES && this.bounds.containsPoint(point); tries++) {
      const isAtSaddle = step < SHORTEST_STEP;
      const guess = point.plus(direction.times(isAtSaddle ? SADDLE_STEP : step));
      const next = this.correct(guess);
      let nextDirection = this.directionAt(next, sense);
      const turn = Math.acos(Math.min(1, direction.dot(nextDirection)));

      if (isAtSaddle) {
        if (!nextDirection.isFinite()) {
          break;
        }
        // Beyond a saddle the field stands on the other side of the line.
        if (turn > Math.PI / 2) {
          sense = -sense;
          nextDirection = nextDirection.negated();
        }
        step = FIRST_STEP;
      } else if (turn <= MAX_TURN && next.distance(guess) <= MAX_CORRECTION * step) {
        step = turn < MAX_TURN / 2 ? Math.min(LONGEST_STEP, GROWTH * step) : step;
      } else {
        step /= 2;
        continue;
      }

      // To come near the start is not enough: a figure eight does so halfway.
      if (points.length > 2 && liesOnChord(start, point, next) && nextDirection.dot(firstDirection) > 0) {
        return { points, isClosed: true };
      }
      points.push(next);
      [point, direction] = [next, nextDirection];
    }
    return { points, isClosed: false };
  }

  /** Not finite where there is no field. */
  private directionAt(point: Vector2, sense: number): Vector2 {
    const { x, y } = this.field.getElectricField(point);
    const scale = sense / Math.hypot(x, y);
    return new Vector2(-y * scale, x * scale);
  }

  private correct(guess: Vector2): Vector2 {
    let point = guess;
    for (let round = 0; round < CORRECTIONS; round++) {
      const field = this.field.getElectricField(point);
      point = point.plus(field.times(this.excessAt(point) / field.magnitudeSquared()));
    }
    return point;
  }

  private excessAt(point: Vector2): number {
    return this.field.getElectricPotential(point) - this.electricPotential;
  }
}

function liesOnChord(point: Vector2, from: Vector2, to: Vector2): boolean {
  const chord = to.minus(from);
  const offset = point.minus(from);
  const along = offset.dot(chord) / chord.magnitudeSquared();
  const beside = offset.crossScalar(chord) / chord.magnitudeSquared();
  return along >= 0 && along <= 1 && Math.abs(beside) <= MAX_CLOSING_GAP;
}

voxen.register('ElectricPotentialLine', ElectricPotentialLine);
export default ElectricPotentialLine;
