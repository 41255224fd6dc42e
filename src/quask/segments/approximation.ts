// What is measured or fitted by halving a segment until its pieces are simple: its length, its dashes, and chains of
// lines or arcs that stand in for it.
import Util from '#mox/Util';
import type Vector2 from '#mox/Vector2';
import quask from '#quask/quask';
import type Arc from '#quask/segments/Arc';
import type Line from '#quask/segments/Line';
import type Segment from '#quask/segments/Segment';

export interface PiecewiseLinearOptions {
  /** Halvings that are always made; 0 by default. */
  minLevels?: number;
  /** Halvings after which a piece is a line whatever its shape; 7 by default. */
  maxLevels?: number;
  /** The largest squared distance of a piece from its chord; no limit by default. */
  distanceEpsilon?: number | null;
  /** The largest ratio of that squared distance to the squared chord; no limit by default. */
  curveEpsilon?: number | null;
  /** Applied to every point before flatness is judged. */
  pointMap?: ((point: Vector2) => Vector2) | null;
}

export interface PiecewiseLinearOrArcOptions {
  /** Halvings that are always made; 2 by default. */
  minLevels?: number;
  /** Halvings after which only `errorThreshold` can reject a piece; 7 by default. */
  maxLevels?: number;
  /** How much the curvature may change along half of one arc; 0.02 by default. */
  curvatureThreshold?: number;
  /** How much a squared distance from the arc's center may differ from its squared radius; 10 by default. */
  errorThreshold?: number;
  /** Where along a piece that difference is tested; at a quarter and at three quarters by default. */
  errorPoints?: readonly number[];
}

export interface DashValues {
  /** The parameters at which the pattern switches between dash and gap, ascending. */
  values: number[];
  /** The length of the segment, by which the pattern's offset grows for the next one. */
  arcLength: number;
  /** True when the segment starts in a dash. */
  initiallyInside: boolean;
}

type PieceVisitor = (start: Vector2, middle: Vector2, end: Vector2, t0: number, t1: number) => void;

export function isFlat(
  distanceEpsilon: number,
  curveEpsilon: number,
  start: Vector2,
  middle: Vector2,
  end: Vector2,
): boolean {
  const deviation = Util.distToSegmentSquared(middle, start, end);
  // Negated, so that three equal points pass with their ratio of 0 / 0.
  return !(deviation > distanceEpsilon || deviation / start.distanceSquared(end) > curveEpsilon);
}

export function measureLength(segment: Segment, options: PiecewiseLinearOptions): number {
  let length = 0;
  forEachFlatPiece(segment, options, (start, _middle, end) => {
    length += start.distance(end);
  });
  return length;
}

export function measureDashes(
  segment: Segment,
  lineDash: readonly number[],
  lineDashOffset: number,
  options: PiecewiseLinearOptions,
): DashValues {
  let { index, nextSwitch } = findDashPhase(lineDash, lineDashOffset);
  const dashes: DashValues = { values: [], arcLength: 0, initiallyInside: index % 2 === 0 };

  forEachFlatPiece(segment, options, (start, middle, end, t0, t1) => {
    const length = start.distance(middle) + middle.distance(end);
    while (nextSwitch <= length) {
      dashes.values.push(length > 0 ? t0 + (t1 - t0) * (nextSwitch / length) : t0);
      nextSwitch += lineDash[++index % lineDash.length];
    }
    nextSwitch -= length;
    dashes.arcLength += length;
  });
  return dashes;
}

export function fitLines(segment: Segment, options: PiecewiseLinearOptions): Line[] {
  const lines: Line[] = [];
  forEachFlatPiece(segment, options, (start, _middle, end) => lines.push(new quask.Line(start, end)));
  return lines;
}

export function fitLinesAndArcs(segment: Segment, options: PiecewiseLinearOrArcOptions = {}): (Line | Arc)[] {
  const { minLevels = 2, maxLevels = 7, curvatureThreshold = 0.02, errorThreshold = 10 } = options;
  const { errorPoints = [0.25, 0.75] } = options;
  const sampleAt = (t: number) => ({ t, point: segment.positionAt(t), curvature: segment.curvatureAt(t) });
  type Sample = ReturnType<typeof sampleAt>;

  function strays({ center, radius }: Arc, t0: number, t1: number): boolean {
    return errorPoints.some((fraction) => {
      const point = segment.positionAt(t0 + (t1 - t0) * fraction);
      return Math.abs(point.distanceSquared(center) - radius * radius) > errorThreshold;
    });
  }

  function fit(start: Sample, end: Sample, level: number): (Line | Arc)[] {
    const middle = sampleAt((start.t + end.t) / 2);
    const change = Math.abs(start.curvature - middle.curvature) + Math.abs(middle.curvature - end.curvature);
    if (level >= maxLevels || (level >= minLevels && change < 2 * curvatureThreshold)) {
      const piece = quask.Arc.createFromPoints(start.point, middle.point, end.point);
      if (piece instanceof quask.Line || !strays(piece, start.t, end.t)) {
        return [piece];
      }
    }
    return [...fit(start, middle, level + 1), ...fit(middle, end, level + 1)];
  }

  return fit(sampleAt(0), sampleAt(1), 0);
}

/** Visits the flat pieces in order. Neighbors share the point object where they meet. */
function forEachFlatPiece(segment: Segment, options: PiecewiseLinearOptions, visit: PieceVisitor): void {
  const { minLevels = 0, maxLevels = 7 } = options;
  const distanceEpsilon = options.distanceEpsilon ?? Infinity;
  const curveEpsilon = options.curveEpsilon ?? Infinity;
  const pointMap = options.pointMap ?? ((point) => point);

  function walk(start: Vector2, middle: Vector2, end: Vector2, t0: number, t1: number, level: number): void {
    if (level >= maxLevels) {
      visit(start, middle, end, t0, t1);
      return;
    }
    const t = (t0 + t1) / 2;
    const firstQuarter = pointMap(segment.positionAt((t0 + t) / 2));
    const lastQuarter = pointMap(segment.positionAt((t + t1) / 2));
    if (
      level >= minLevels &&
      isFlat(distanceEpsilon, curveEpsilon, start, middle, end) &&
      isFlat(distanceEpsilon, curveEpsilon, start, firstQuarter, end) &&
      isFlat(distanceEpsilon, curveEpsilon, start, lastQuarter, end)
    ) {
      visit(start, middle, end, t0, t1);
    } else {
      walk(start, firstQuarter, middle, t0, t, level + 1);
      walk(middle, lastQuarter, end, t, t1, level + 1);
    }
  }

  walk(pointMap(segment.start), pointMap(segment.positionAt(0.5)), pointMap(segment.end), 0, 1, 0);
}

/** How many entries of the repeating pattern lie wholly before the offset, and how far it is to the next one. */
function findDashPhase(lineDash: readonly number[], offset: number): { index: number; nextSwitch: number } {
  if (!lineDash.every((length) => length >= 0 && length < Infinity)) {
    throw new Error(`invalid lineDash: ${lineDash}`);
  }
  // An odd list swaps dashes and gaps on its second pass.
  const period = lineDash.reduce((sum, length) => sum + length, 0) * (lineDash.length % 2 === 0 ? 1 : 2);
  if (period === 0) {
    return { index: 0, nextSwitch: Infinity };
  }
  let index = 0;
  let used = Util.moduloBetweenDown(offset, 0, period);
  while (used > 0 && used >= lineDash[index % lineDash.length]) {
    used -= lineDash[index++ % lineDash.length];
  }
  return { index, nextSwitch: lineDash[index % lineDash.length] - used };
}
