// A track: the curve r(u) = (x(u), y(u)) of two natural splines through its control points, in meters. Whoever moves a
// point calls `updateSplines`.
import type Bounds2 from '#mox/Bounds2';
import { clamp } from '#mox/scalars';
import Vector2 from '#mox/Vector2';
import Events from '#pulvo/Events';
import type { ReadOnlyProperty } from '#pulvo/ReadOnlyProperty';
import boardelBasics from '#sims/boardel-basics/boardelBasics';
import type ControlPoint from '#sims/boardel-basics/model/ControlPoint';
import type Curvature from '#sims/boardel-basics/model/Curvature';
import Spline, { type Cubic } from '#sims/boardel-basics/model/Spline';

export interface Crossing {
  track: Track;
  u: number;
  /** How far along the chord it lies, from 0 to 1. */
  share: number;
}

const SAMPLES_PER_PIECE = 32;

// Meters. In a tighter bend the skater's steps become too many.
const LEAST_RADIUS = 0.03;

// The spiral on which a point is tried: meters and radians.
const SPIRAL = { tries: 80, firstDistance: 0.01, distanceStep: 0.07, angleStep: Math.PI / 9 };

// Each halves the doubt about the closest place, which starts at one sample.
const REFINEMENTS = 32;

class Track extends Events<{ changed: []; smoothed: [] }> {
  readonly controlPoints: readonly ControlPoint[];
  /** Smoothing keeps the points in here. */
  readonly availableModelBoundsProperty: ReadOnlyProperty<Bounds2>;

  /** The knots. Of N points the last is at u = (N − 1)/N. */
  u: number[] = [];
  x: number[] = [];
  y: number[] = [];
  xSpline!: Spline;
  ySpline!: Spline;

  private derived: ReturnType<typeof derive> | null = null;

  constructor(controlPoints: readonly ControlPoint[], availableModelBoundsProperty: ReadOnlyProperty<Bounds2>) {
    super();
    this.controlPoints = controlPoints;
    this.availableModelBoundsProperty = availableModelBoundsProperty;
    this.updateSplines();
  }

  get maxU(): number {
    return this.u[this.u.length - 1];
  }

  get ends(): ControlPoint[] {
    return [this.controlPoints[0], this.controlPoints[this.controlPoints.length - 1]];
  }

  /** Samples at even steps of u, from end to end. */
  get xSearchPoints(): readonly number[] {
    return this.getDerived().xSearchPoints;
  }

  get ySearchPoints(): readonly number[] {
    return this.getDerived().ySearchPoints;
  }

  updateSplines(): void {
    this.fitSplines();
    this.trigger('changed');
  }

  getPoint(u: number): Vector2 {
    return new Vector2(this.xSpline.at(u), this.ySpline.at(u));
  }

  getCurvature(u: number, curvature: Curvature): Curvature {
    const { xSplineDiff, ySplineDiff, xSplineDiffDiff, ySplineDiffDiff } = this.getDerived();
    const dx = xSplineDiff.at(u);
    const dy = ySplineDiff.at(u);
    const ddx = xSplineDiffDiff.at(u);
    const ddy = ySplineDiffDiff.at(u);
    const pace = Math.hypot(dx, dy);
    curvature.r = pace ** 3 / (dx * ddy - dy * ddx);
    curvature.tangentX = dx / pace;
    curvature.tangentY = dy / pace;
    curvature.pace = pace;
    curvature.reach = pace ** 2 / Math.hypot(ddx, ddy);
    return curvature;
  }

  getClosestU(point: Vector2): number {
    const { xSearchPoints, ySearchPoints, sampleStep } = this.getDerived();
    const distances = xSearchPoints.map((x, index) => point.distanceXY(x, ySearchPoints[index]));
    let best = distances.indexOf(Math.min(...distances)) * sampleStep;
    for (let count = 1; count <= REFINEMENTS; count++) {
      for (const direction of [-1, 1]) {
        const u = clamp(best + (direction * sampleStep) / 2 ** count, 0, this.maxU);
        if (this.getPoint(u).distance(point) < this.getPoint(best).distance(point)) {
          best = u;
        }
      }
    }
    return best;
  }

  /** Where the chord between two points meets the curve itself, from either side. */
  getCrossings(from: Vector2, to: Vector2): Crossing[] {
    const chord = to.minus(from);
    const crossings: Crossing[] = [];
    for (const [index, x] of this.xSpline.pieces.entries()) {
      // The cross product of the chord with r(u) − from, which is 0 on the chord's line.
      const y = this.ySpline.pieces[index];
      const term = (power: number) => chord.x * y[power] - chord.y * x[power];
      const across: Cubic = [term(0) - chord.crossScalar(from), term(1), term(2), term(3)];
      for (const s of Spline.rootsOf(across)) {
        const u = (index + s) * this.xSpline.spacing;
        const share = this.getPoint(u).subtract(from).dot(chord) / chord.magnitudeSquared();
        if (share >= 0 && share <= 1) {
          crossings.push({ track: this, u, share });
        }
      }
    }
    return crossings;
  }

  getMinimumRadiusOfCurvature(): number {
    return this.findTightestBend().radius;
  }

  getUWithHighestCurvature(): number {
    return this.findTightestBend().u;
  }

  /** Tries the point on an outward spiral until no bend is too tight. If that fails, the point is back in its place. */
  smooth(index: number): boolean {
    const point = this.controlPoints[index];
    const start = point.sourcePosition;
    let tries = 0;
    for (; tries < SPIRAL.tries && this.getMinimumRadiusOfCurvature() < LEAST_RADIUS; tries++) {
      const distance = SPIRAL.firstDistance + tries * SPIRAL.distanceStep;
      const candidate = start.plus(Vector2.createPolar(distance, tries * SPIRAL.angleStep));
      if (this.availableModelBoundsProperty.value.containsPoint(candidate)) {
        point.sourcePosition = candidate;
        this.fitSplines();
      }
    }
    const isSmooth = tries < SPIRAL.tries;
    if (!isSmooth) {
      point.sourcePosition = start;
    }
    this.updateSplines();
    this.trigger('smoothed');
    return isSmooth;
  }

  /** Tries one point after another, those nearest to the tightest bend first. */
  smoothPointOfHighestCurvature(excludedIndices: readonly number[]): boolean {
    const u = this.getUWithHighestCurvature();
    return [...this.u.keys()]
      .filter((index) => !excludedIndices.includes(index))
      .sort((a, b) => Math.abs(this.u[a] - u) - Math.abs(this.u[b] - u))
      .some((index) => this.smooth(index));
  }

  private fitSplines(): void {
    const points = this.controlPoints;
    this.u = points.map((_, index) => index / points.length);
    this.x = points.map(({ position }) => position.x);
    this.y = points.map(({ position }) => position.y);
    this.xSpline = Spline.through(this.x, 1 / points.length);
    this.ySpline = Spline.through(this.y, 1 / points.length);
    this.derived = null;
  }

  private getDerived(): ReturnType<typeof derive> {
    this.derived ??= derive(this.xSpline, this.ySpline);
    return this.derived;
  }

  /** A radius is here the chord between two samples over the tangent's turn: `r` misses a track that doubles back. */
  private findTightestBend(): { radius: number; u: number } {
    const { xSearchPoints: x, ySearchPoints: y, xSplineDiff, ySplineDiff, sampleStep } = this.getDerived();
    const bend = { radius: Infinity, u: 0 };
    const before = new Vector2(xSplineDiff.at(0), ySplineDiff.at(0));
    const after = new Vector2(0, 0);
    for (let index = 1; index < x.length; index++) {
      after.setXY(xSplineDiff.at(index * sampleStep), ySplineDiff.at(index * sampleStep));
      const turn = Math.abs(Math.atan2(before.crossScalar(after), before.dot(after)));
      const hasDirection = before.magnitudeSquared() > 0 && after.magnitudeSquared() > 0;
      const radius = hasDirection ? Math.hypot(x[index] - x[index - 1], y[index] - y[index - 1]) / turn : 0;
      if (radius < bend.radius) {
        bend.radius = radius;
        bend.u = (index - 0.5) * sampleStep;
      }
      before.set(after);
    }
    return bend;
  }
}

function derive(xSpline: Spline, ySpline: Spline) {
  const sampleStep = xSpline.spacing / SAMPLES_PER_PIECE;
  const samples = Array.from({ length: xSpline.pieces.length * SAMPLES_PER_PIECE + 1 }, (_, i) => i * sampleStep);
  const xSplineDiff = xSpline.derivative();
  const ySplineDiff = ySpline.derivative();
  return {
    sampleStep,
    xSearchPoints: samples.map((u) => xSpline.at(u)),
    ySearchPoints: samples.map((u) => ySpline.at(u)),
    xSplineDiff,
    ySplineDiff,
    xSplineDiffDiff: xSplineDiff.derivative(),
    ySplineDiffDiff: ySplineDiff.derivative(),
  };
}

boardelBasics.register('Track', Track);
export default Track;
