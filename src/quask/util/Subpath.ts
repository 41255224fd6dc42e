// One connected piece of a shape: a chain of segments, the points that the path commands passed through, and a closed
// flag. The segments alone give the geometry. A change of any of them is passed on as the event "invalidated".
import Bounds2 from '#mox/Bounds2';
import type Matrix3 from '#mox/Matrix3';
import Vector2 from '#mox/Vector2';
import quask from '#quask/quask';
import Line from '#quask/segments/Line';
import Segment, { type PiecewiseLinearOptions, type SegmentRecord } from '#quask/segments/Segment';
import { mapSegment, type NonlinearOptions } from '#quask/transforms';
import Composite from '#quask/util/Composite';
import { dashesOf } from '#quask/util/dashes';
import LineStyles from '#quask/util/LineStyles';
import { offsetOutline, strokeLoops } from '#quask/util/outlines';
import { areApart } from '#quask/util/sides';

export interface SubpathRecord {
  type: 'Subpath';
  segments: SegmentRecord[];
  points: { x: number; y: number }[];
  closed: boolean;
}

/** Its parts are the segments as they were given, degenerate ones too: their points may be moved apart again. */
class Subpath extends Composite<Segment> {
  /** The first is where the subpath starts, the last is the current point of its shape. */
  readonly points: Vector2[];

  closed: boolean;

  private _segments: Segment[] | null = null;
  private _bounds: Bounds2 | null = null;
  /** Kept, since several nodes may draw one shape that changes in every frame. */
  private _svgPath: string | null = null;
  private _stroke: { styles: LineStyles; loops: readonly Subpath[] } | null = null;

  /** Without `points`, they are taken from the segments. `closed` only sets the flag and adds no segment. */
  constructor(segments: readonly Segment[] = [], points?: Vector2[] | null, closed = false) {
    super();
    this.points = points ?? pointsOf(segments);
    this.closed = closed;
    for (const segment of segments) {
      this.addSegmentDirectly(segment);
    }
  }

  static deserialize(record: SubpathRecord): Subpath {
    return new Subpath(
      record.segments.map((segment) => Segment.deserialize(segment)),
      record.points.map(({ x, y }) => new Vector2(x, y)),
      record.closed,
    );
  }

  /** What is drawn: the non-degenerate pieces of the segments given, as their points lie now. */
  get segments(): readonly Segment[] {
    this.catchUp();
    if (!this._segments) {
      const pieces: Segment[] = [];
      for (const segment of this.parts) {
        this.appendPieces(segment, pieces);
      }
      this._segments = pieces;
    }
    return this._segments;
  }

  addPoint(point: Vector2): this {
    this.points.push(point);
    return this;
  }

  addSegment(segment: Segment): this {
    this.addSegmentDirectly(segment).invalidate();
    return this;
  }

  /** Appends a segment and tells nobody. */
  addSegmentDirectly(segment: Segment): this {
    this.addPart(segment);
    this._svgPath = null;
    if (this._segments) {
      this.appendPieces(segment, this._segments);
    }
    return this;
  }

  /** When the ends are apart, closes the subpath with a line back to its first point. */
  addClosingSegment(): void {
    if (this.hasClosingSegment()) {
      const closingSegment = this.getClosingSegment();
      this.closed = true;
      this.addPoint(closingSegment.end).addSegment(closingSegment);
    }
  }

  close(): void {
    if (!this.closed) {
      this.closed = true;
      this._svgPath = null;
      this._stroke = null;
    }
    this.addClosingSegment();
  }

  /** The number of points. */
  getLength(): number {
    return this.points.length;
  }

  getFirstPoint(): Vector2 | undefined {
    return this.points[0];
  }

  getLastPoint(): Vector2 | undefined {
    return this.points.at(-1);
  }

  getFirstSegment(): Segment | undefined {
    return this.segments[0];
  }

  getLastSegment(): Segment | undefined {
    return this.segments.at(-1);
  }

  /** The outline that a fill encloses: the segments and, if the ends are apart, a line between them. */
  getFillSegments(): Segment[] {
    return this.hasClosingSegment() ? [...this.segments, this.getClosingSegment()] : [...this.segments];
  }

  isDrawable(): boolean {
    return this.segments.length > 0;
  }

  isClosed(): boolean {
    return this.closed;
  }

  /** Whether the first and the last point are apart, whatever the closed flag says. */
  hasClosingSegment(): boolean {
    return this.points.length > 1 && areApart(this.points[0], this.points[this.points.length - 1]);
  }

  getClosingSegment(): Line {
    return new Line(this.points[this.points.length - 1], this.points[0]);
  }

  /** The cached box: do not change it. */
  getBounds(): Bounds2 {
    this.catchUp();
    if (!this._bounds) {
      const bounds = Bounds2.NOTHING.copy();
      for (const segment of this.segments) {
        bounds.includeBounds(segment.bounds);
      }
      this._bounds = bounds;
    }
    return this._bounds;
  }

  get bounds(): Bounds2 {
    return this.getBounds();
  }

  getBoundsWithTransform(matrix: Matrix3): Bounds2 {
    const bounds = Bounds2.NOTHING.copy();
    for (const segment of this.segments) {
      bounds.includeBounds(segment.getBoundsWithTransform(matrix));
    }
    return bounds;
  }

  getArcLength(distanceEpsilon?: number, curveEpsilon?: number, maxLevels?: number): number {
    return this.segments.reduce(
      (sum, segment) => sum + segment.getArcLength(distanceEpsilon, curveEpsilon, maxLevels),
      0,
    );
  }

  /** The copy shares the segments and the points. */
  copy(): Subpath {
    return new Subpath(this.parts, [...this.points], this.closed);
  }

  transformed(matrix: Matrix3): Subpath {
    return new Subpath(
      this.segments.map((segment) => segment.transformed(matrix)),
      this.points.map((point) => matrix.timesVector2(point)),
      this.closed,
    );
  }

  nonlinearTransformed(options: NonlinearOptions): Subpath {
    const segments = this.segments.flatMap((segment) => mapSegment(segment, options));
    return new Subpath(segments, null, this.closed);
  }

  toPiecewiseLinear(options: PiecewiseLinearOptions): Subpath {
    return this.nonlinearTransformed({ ...options, methodName: undefined });
  }

  /** The outline of the stroke: one loop, or the left and the right loop of a closed subpath. Cached and shared. */
  stroked(styles = new LineStyles()): readonly Subpath[] {
    this.catchUp();
    if (!this._stroke?.styles.equals(styles)) {
      const loops = strokeLoops(this, styles).map((loop) => new Subpath(loop, null, true));
      this._stroke = { styles: new LineStyles(styles), loops };
    }
    return this._stroke.loops;
  }

  /** This subpath moved to its left side, to its right for a negative distance, with arcs round its corners. */
  offset(distance: number): Subpath {
    return new Subpath(offsetOutline(this, distance), null, this.closed);
  }

  /** The pieces that a dash pattern draws. The epsilons say how exactly lengths are measured along curves. */
  dashed(
    lineDash: readonly number[],
    lineDashOffset: number,
    distanceEpsilon: number,
    curveEpsilon: number,
  ): Subpath[] {
    const { dashes, isUnbroken } = dashesOf(this, lineDash, lineDashOffset, distanceEpsilon, curveEpsilon);
    return dashes.map((dash) => new Subpath(dash, null, this.closed && isUnbroken));
  }

  writeToContext(context: CanvasPath & CanvasTransform): void {
    const { segments } = this;
    if (segments.length === 0) {
      return;
    }
    context.moveTo(segments[0].start.x, segments[0].start.y);
    for (const segment of segments) {
      segment.writeToContext(context);
    }
    if (this.closed) {
      context.closePath();
    }
  }

  /** Ends with a space, so that the texts of several subpaths join as they are. */
  getSVGPath(): string {
    this.catchUp();
    this._svgPath ??= this.computeSVGPath();
    return this._svgPath;
  }

  serialize(): SubpathRecord {
    return {
      type: 'Subpath',
      segments: this.segments.map((segment) => segment.serialize()),
      points: this.points.map(({ x, y }) => ({ x, y })),
      closed: this.closed,
    };
  }

  protected dropCaches(): void {
    this._bounds = null;
    this._svgPath = null;
    this._stroke = null;
  }

  protected override dropPartCaches(): void {
    this._segments = null;
  }

  private computeSVGPath(): string {
    const { segments } = this;
    if (segments.length === 0) {
      return '';
    }
    let text = `M ${quask.svgNumber(segments[0].start.x)} ${quask.svgNumber(segments[0].start.y)} `;
    for (const segment of segments) {
      text += `${segment.getSVGPathFragment()} `;
    }
    return this.closed ? `${text}Z ` : text;
  }

  private appendPieces(segment: Segment, list: Segment[]): void {
    const pieces = segment.getNondegenerateSegments();
    for (const piece of pieces) {
      list.push(piece);
      if (piece !== segment) {
        // A piece that somebody changed by hand would be lost if it were derived from its segment again.
        piece.onStatic('invalidated', () => this.replacePart(segment, pieces));
      }
    }
  }
}

function pointsOf(segments: readonly Segment[]): Vector2[] {
  const points = segments.map((segment) => segment.start);
  if (segments.length > 0) {
    points.push(segments[segments.length - 1].end);
  }
  return points;
}

quask.register('Subpath', Subpath);
export default Subpath;
