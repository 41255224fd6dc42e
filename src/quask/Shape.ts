// A two-dimensional path: a list of subpaths, built by commands that follow those of SVG and Canvas. Every change
// triggers the event "invalidated". Points are kept by reference: move them in place, then call `invalidatePoints`.
import Bounds2 from '#mox/Bounds2';
import type Matrix3 from '#mox/Matrix3';
import type Ray2 from '#mox/Ray2';
import Vector2 from '#mox/Vector2';
import * as builders from '#quask/builders';
import { endpointArc } from '#quask/endpointArc';
import * as measures from '#quask/measures';
import Graph, { type ClipOptions } from '#quask/ops/Graph';
import svgPath from '#quask/parser/svgPath';
import quask from '#quask/quask';
import Arc from '#quask/segments/Arc';
import Cubic from '#quask/segments/Cubic';
import EllipticalArc from '#quask/segments/EllipticalArc';
import Line from '#quask/segments/Line';
import Quadratic from '#quask/segments/Quadratic';
import type Segment from '#quask/segments/Segment';
import * as transforms from '#quask/transforms';
import Composite from '#quask/util/Composite';
import type LineStyles from '#quask/util/LineStyles';
import type RayIntersection from '#quask/util/RayIntersection';
import Subpath, { type SubpathRecord } from '#quask/util/Subpath';
import { strokedBounds } from '#quask/util/strokedBounds';

export type { CornerRadii, SideOffsets, SplineOptions } from '#quask/builders';
export type { ShapeMappingOptions } from '#quask/transforms';

export interface ShapeRecord {
  type: 'Shape';
  subpaths: SubpathRecord[];
}

/** How flat a piece of a curve must be before its length is taken as that of a line. */
export interface DashOptions {
  distanceEpsilon?: number;
  curveEpsilon?: number;
}

class Shape extends Composite<Subpath> {
  /** Commands extend the last one. */
  readonly subpaths: readonly Subpath[] = this.parts;

  // What a smooth curve mirrors. At most one is set, and only right after a curve of its kind.
  lastQuadraticControlPoint: Vector2 | null = null;
  lastCubicControlPoint: Vector2 | null = null;

  private _bounds: Bounds2 | null = null;
  private _immutable = false;

  /** From subpaths, which it holds as they are, or from SVG path text. Known `bounds` save computing them. */
  constructor(source?: readonly Subpath[] | string | null, bounds?: Bounds2) {
    super();
    if (typeof source === 'string') {
      for (const { cmd, args = [] } of svgPath.parse(source)) {
        Reflect.apply(this[cmd], this, args);
      }
    } else if (source) {
      for (const subpath of source) {
        this.addSubpath(subpath);
      }
    }
    if (bounds) {
      this.catchUp();
      this._bounds = bounds.copy();
    }
  }

  // New shapes of one figure

  static rectangle(x: number, y: number, width: number, height: number): Shape {
    return new Shape().rect(x, y, width, height);
  }

  static readonly rect = Shape.rectangle;

  static roundRect(x: number, y: number, width: number, height: number, rx: number, ry: number): Shape {
    return new Shape().roundRect(x, y, width, height, rx, ry);
  }

  static readonly roundRectangle = Shape.roundRect;

  static roundedRectangleWithRadii(
    x: number,
    y: number,
    width: number,
    height: number,
    radii?: builders.CornerRadii,
  ): Shape {
    return builders.rectWithRadii(new Shape(), x, y, width, height, radii);
  }

  static boundsOffsetWithRadii(box: Bounds2, offsets: builders.SideOffsets, radii?: builders.CornerRadii): Shape {
    return builders.rectAround(new Shape(), box, offsets, radii);
  }

  static bounds(box: Bounds2): Shape {
    return new Shape().rect(box.minX, box.minY, box.width, box.height);
  }

  static polygon(vertices: readonly Vector2[]): Shape {
    return new Shape().polygon(vertices);
  }

  /** About the origin, with its first vertex at (radius, 0). */
  static regularPolygon(sides: number, radius: number): Shape {
    return builders.regularPolygon(new Shape(), sides, radius);
  }

  static lineSegment(...values: builders.LineArguments): Shape {
    return builders.lineSegment(new Shape(), values);
  }

  static circle(...values: [radius: number] | builders.CircleArguments): Shape {
    return builders.circle(new Shape(), values.length === 1 ? [0, 0, values[0]] : values);
  }

  static ellipse(...values: builders.NewEllipseArguments): Shape {
    return builders.newEllipse(new Shape(), values);
  }

  static arc(...values: Parameters<Shape['arc']>): Shape {
    return new Shape().arc(...values);
  }

  static segments(segments: readonly Segment[], closed = false): Shape {
    return new Shape([new Subpath(segments, null, closed)]);
  }

  static deserialize(record: ShapeRecord): Shape {
    return new Shape(record.subpaths.map(Subpath.deserialize));
  }

  // Path commands. Where there is no current point, a command starts at the first point it is given.

  moveTo(x: number, y: number): this {
    return this.moveToPoint(new Vector2(x, y));
  }

  moveToRelative(x: number, y: number): this {
    return this.moveToPoint(this.relative(x, y));
  }

  moveToPointRelative(point: Vector2): this {
    return this.moveToRelative(point.x, point.y);
  }

  moveToPoint(point: Vector2): this {
    return this.addSubpath(new Subpath().addPoint(point)).resetControlPoints();
  }

  lineTo(x: number, y: number): this {
    return this.lineToPoint(new Vector2(x, y));
  }

  lineToRelative(x: number, y: number): this {
    return this.lineToPoint(this.relative(x, y));
  }

  lineToPointRelative(point: Vector2): this {
    return this.lineToRelative(point.x, point.y);
  }

  lineToPoint(point: Vector2): this {
    const start = this.getLastPoint();
    if (start) {
      this.extendTo(point, new Line(start, point));
    } else {
      this.currentPointOr(point);
    }
    return this.resetControlPoints();
  }

  horizontalLineTo(x: number): this {
    return this.lineTo(x, this.getRelativePoint().y);
  }

  horizontalLineToRelative(x: number): this {
    return this.lineToRelative(x, 0);
  }

  verticalLineTo(y: number): this {
    return this.lineTo(this.getRelativePoint().x, y);
  }

  verticalLineToRelative(y: number): this {
    return this.lineToRelative(0, y);
  }

  quadraticCurveTo(cpx: number, cpy: number, x: number, y: number): this {
    return this.quadraticCurveToPoint(new Vector2(cpx, cpy), new Vector2(x, y));
  }

  quadraticCurveToRelative(cpx: number, cpy: number, x: number, y: number): this {
    return this.quadraticCurveToPoint(this.relative(cpx, cpy), this.relative(x, y));
  }

  quadraticCurveToPointRelative(control: Vector2, point: Vector2): this {
    return this.quadraticCurveToRelative(control.x, control.y, point.x, point.y);
  }

  quadraticCurveToPoint(control: Vector2, point: Vector2): this {
    this.extendTo(point, new Quadratic(this.currentPointOr(control), control, point));
    return this.setQuadraticControlPoint(control);
  }

  smoothQuadraticCurveTo(x: number, y: number): this {
    const point = new Vector2(x, y);
    return this.quadraticCurveToPoint(this.getSmoothQuadraticControlPoint() ?? point, point);
  }

  smoothQuadraticCurveToRelative(x: number, y: number): this {
    const from = this.getRelativePoint();
    return this.smoothQuadraticCurveTo(from.x + x, from.y + y);
  }

  cubicCurveTo(cp1x: number, cp1y: number, cp2x: number, cp2y: number, x: number, y: number): this {
    return this.cubicCurveToPoint(new Vector2(cp1x, cp1y), new Vector2(cp2x, cp2y), new Vector2(x, y));
  }

  cubicCurveToRelative(cp1x: number, cp1y: number, cp2x: number, cp2y: number, x: number, y: number): this {
    return this.cubicCurveToPoint(this.relative(cp1x, cp1y), this.relative(cp2x, cp2y), this.relative(x, y));
  }

  cubicCurveToPointRelative(control1: Vector2, control2: Vector2, point: Vector2): this {
    return this.cubicCurveToRelative(control1.x, control1.y, control2.x, control2.y, point.x, point.y);
  }

  cubicCurveToPoint(control1: Vector2, control2: Vector2, point: Vector2): this {
    this.extendTo(point, new Cubic(this.currentPointOr(control1), control1, control2, point));
    return this.setCubicControlPoint(control2);
  }

  smoothCubicCurveTo(cp2x: number, cp2y: number, x: number, y: number): this {
    const control2 = new Vector2(cp2x, cp2y);
    return this.cubicCurveToPoint(this.getSmoothCubicControlPoint() ?? control2, control2, new Vector2(x, y));
  }

  smoothCubicCurveToRelative(cp2x: number, cp2y: number, x: number, y: number): this {
    const from = this.getRelativePoint();
    return this.smoothCubicCurveTo(from.x + cp2x, from.y + cp2y, from.x + x, from.y + y);
  }

  /** A line joins the current point to the arc's start. To set the arc apart, call `newSubpath` first. */
  arc(x: number, y: number, radius: number, startAngle: number, endAngle: number, anticlockwise = false): this {
    return this.arcPoint(new Vector2(x, y), radius, startAngle, endAngle, anticlockwise);
  }

  arcPoint(center: Vector2, radius: number, startAngle: number, endAngle: number, anticlockwise = false): this {
    return this.joinArc(new Arc(center, radius, startAngle, endAngle, anticlockwise));
  }

  ellipticalArc(x: number, y: number, ...values: EllipticalArcArguments): this {
    return this.ellipticalArcPoint(new Vector2(x, y), ...values);
  }

  ellipticalArcPoint(center: Vector2, ...values: EllipticalArcArguments): this {
    const [radiusX, radiusY, rotation, startAngle, endAngle, anticlockwise = false] = values;
    return this.joinArc(new EllipticalArc(center, radiusX, radiusY, rotation, startAngle, endAngle, anticlockwise));
  }

  /** The arc of path text, with its rotation in radians. An arc to the current point is nothing. */
  ellipticalArcTo(
    rx: number,
    ry: number,
    rotation: number,
    largeArc: boolean,
    sweep: boolean,
    x: number,
    y: number,
  ): this {
    const end = new Vector2(x, y);
    const start = this.currentPointOr(end);
    if (!start.equals(end)) {
      this.extendTo(end, endpointArc(start, end, rx, ry, rotation, largeArc, sweep));
    }
    return this.resetControlPoints();
  }

  ellipticalArcToRelative(...[rx, ry, rotation, largeArc, sweep, x, y]: Parameters<Shape['ellipticalArcTo']>): this {
    const from = this.getRelativePoint();
    return this.ellipticalArcTo(rx, ry, rotation, largeArc, sweep, from.x + x, from.y + y);
  }

  /** Closes the last subpath and starts a new one at its first point. */
  close(): this {
    const subpath = this.getLastSubpath();
    subpath?.close();
    const start = subpath?.getFirstPoint();
    if (start) {
      this.addSubpath(new Subpath().addPoint(start));
    }
    return this.resetControlPoints();
  }

  /** Starts a subpath without a current point. */
  newSubpath(): this {
    return this.addSubpath(new Subpath()).resetControlPoints();
  }

  // Figures appended to this shape

  rect(x: number, y: number, width: number, height: number): this {
    return builders.rect(this, x, y, width, height);
  }

  /** The radii are not clamped: beyond half a side the outline crosses itself. */
  roundRect(x: number, y: number, width: number, height: number, rx: number, ry: number): this {
    return builders.roundRect(this, x, y, width, height, rx, ry);
  }

  circle(...values: builders.CircleArguments): this {
    return builders.circle(this, values);
  }

  ellipse(...values: builders.EllipseArguments): this {
    return builders.ellipse(this, values);
  }

  polygon(vertices: readonly Vector2[]): this {
    return builders.polygon(this, vertices);
  }

  cardinalSpline(positions: readonly Vector2[], options?: builders.SplineOptions): this {
    return builders.cardinalSpline(this, positions, options);
  }

  // What commands are made of

  addSubpath(subpath: Subpath): this {
    this.addPart(subpath);
    this.invalidate();
    return this;
  }

  /** Starts a subpath at `point` if the shape has none. */
  ensure(point: Vector2): void {
    if (!this.hasSubpaths()) {
      this.addSubpath(new Subpath().addPoint(point));
    }
  }

  /** Appends a segment to the last subpath, which must exist. */
  addSegmentAndBounds(segment: Segment): void {
    this.getLastSubpath()!.addSegment(segment);
    this.invalidate();
  }

  hasSubpaths(): boolean {
    return this.subpaths.length > 0;
  }

  getLastSubpath(): Subpath | undefined {
    return this.subpaths.at(-1);
  }

  /** The current point. */
  getLastPoint(): Vector2 | null {
    return this.getLastSubpath()?.getLastPoint() ?? null;
  }

  getLastSegment(): Segment | null {
    return this.getLastSubpath()?.getLastSegment() ?? null;
  }

  /** What relative commands count from: the current point, or else the origin. */
  getRelativePoint(): Readonly<Vector2> {
    return this.getLastPoint() ?? Vector2.ZERO;
  }

  resetControlPoints(): this {
    this.lastQuadraticControlPoint = null;
    this.lastCubicControlPoint = null;
    return this;
  }

  setQuadraticControlPoint(point: Vector2): this {
    this.resetControlPoints().lastQuadraticControlPoint = point;
    return this;
  }

  setCubicControlPoint(point: Vector2): this {
    this.resetControlPoints().lastCubicControlPoint = point;
    return this;
  }

  getSmoothQuadraticControlPoint(): Vector2 | null {
    return this.mirrored(this.lastQuadraticControlPoint);
  }

  getSmoothCubicControlPoint(): Vector2 | null {
    return this.mirrored(this.lastCubicControlPoint);
  }

  // Changes

  /** A promise to the listeners, who may let go, that the shape changes no more. Nothing enforces it. */
  makeImmutable(): this {
    this._immutable = true;
    this.notifyInvalidationListeners();
    return this;
  }

  isImmutable(): boolean {
    return this._immutable;
  }

  notifyInvalidationListeners(): void {
    this.trigger('invalidated');
  }

  // Measures and hit tests

  /** The cached box: do not change it. */
  getBounds(): Bounds2 {
    this.catchUp();
    this._bounds ??= this.subpaths.reduce((box, subpath) => box.includeBounds(subpath.bounds), Bounds2.NOTHING.copy());
    return this._bounds;
  }

  get bounds(): Bounds2 {
    return this.getBounds();
  }

  getStrokedBounds(styles: LineStyles): Bounds2 {
    return strokedBounds(this, styles);
  }

  getBoundsWithTransform(matrix: Matrix3, styles?: LineStyles): Bounds2 {
    return transforms.boundsWithTransform(this, matrix, styles);
  }

  containsPoint(point: Vector2): boolean {
    return measures.containsPoint(this, point);
  }

  windingIntersection(ray: Ray2): number {
    return measures.winding(this, ray);
  }

  /** The nearest hit first. */
  intersection(ray: Ray2): RayIntersection[] {
    return measures.rayHits(this, ray);
  }

  interiorIntersectsLineSegment(start: Vector2, end: Vector2): boolean {
    return measures.interiorIntersectsLineSegment(this, start, end);
  }

  /** Whether the outline meets the box or lies within it: false for a box wholly inside the fill. */
  intersectsBounds(box: Bounds2): boolean {
    return measures.intersectsBounds(this, box);
  }

  /** Exact only if no subpaths cross or overlap, and holes run against their outlines. */
  getNonoverlappingArea(): number {
    return measures.nonoverlappingArea(this);
  }

  getApproximateArea(sampleCount: number): number {
    return measures.approximateArea(this, sampleCount);
  }

  getApproximateCentroid(sampleCount: number): Vector2 {
    return measures.approximateCentroid(this, sampleCount);
  }

  getArcLength(...limits: Parameters<Subpath['getArcLength']>): number {
    return this.subpaths.reduce((sum, subpath) => sum + subpath.getArcLength(...limits), 0);
  }

  // Derived shapes

  /** The copy shares the segments and the points, and is mutable. */
  copy(): Shape {
    const subpaths = this.subpaths.map((subpath) => subpath.copy());
    return new Shape(subpaths, this.bounds);
  }

  transformed(matrix: Matrix3): Shape {
    return new Shape(this.subpaths.map((subpath) => subpath.transformed(matrix)));
  }

  /** The image under `options.pointMap`, made of straight lines. */
  nonlinearTransformed(options?: transforms.ShapeMappingOptions): Shape {
    return new Shape(transforms.mapSubpaths(this, options));
  }

  /** The image with x read as an angle and y as a radius. */
  polarToCartesian(options?: transforms.ShapeMappingOptions): Shape {
    return this.nonlinearTransformed({ ...transforms.POLAR_MAPPING, ...options });
  }

  toPiecewiseLinear(options?: transforms.ShapeMappingOptions): Shape {
    return this.nonlinearTransformed(options);
  }

  /** The area that a solid stroke covers. */
  getStrokedShape(styles?: LineStyles): Shape {
    return new Shape(this.subpaths.flatMap((subpath) => subpath.stroked(styles)));
  }

  getOffsetShape(distance: number): Shape {
    return new Shape(this.subpaths.map((subpath) => subpath.offset(distance)));
  }

  /** One subpath for each dash. The pattern begins anew with every subpath. */
  getDashedShape(lineDash: readonly number[], lineDashOffset: number, options: DashOptions = {}): Shape {
    const { distanceEpsilon = 1e-10, curveEpsilon = 1e-8 } = options;
    return new Shape(
      this.subpaths.flatMap((path) => path.dashed(lineDash, lineDashOffset, distanceEpsilon, curveEpsilon)),
    );
  }

  // Boolean operations, on the areas that the shapes fill

  static union(shapes: readonly Shape[]): Shape {
    return Graph.unionNonZero(shapes);
  }

  static intersection(shapes: readonly Shape[]): Shape {
    return Graph.intersectionNonZero(shapes);
  }

  static xor(shapes: readonly Shape[]): Shape {
    return Graph.xorNonZero(shapes);
  }

  shapeUnion(other: Shape): Shape {
    return Graph.binaryResult(this, other, Graph.BINARY_NONZERO_UNION);
  }

  shapeIntersection(other: Shape): Shape {
    return Graph.binaryResult(this, other, Graph.BINARY_NONZERO_INTERSECTION);
  }

  shapeDifference(other: Shape): Shape {
    return Graph.binaryResult(this, other, Graph.BINARY_NONZERO_DIFFERENCE);
  }

  shapeXor(other: Shape): Shape {
    return Graph.binaryResult(this, other, Graph.BINARY_NONZERO_XOR);
  }

  /** The pieces of this shape's segments that lie in the area, or where `options` say. */
  shapeClip(area: Shape, options?: ClipOptions): Shape {
    return Graph.clipShape(area, this, options);
  }

  /** The same area with outlines that neither cross nor overlap. */
  getSimplifiedAreaShape(): Shape {
    return Graph.simplifyNonZero(this);
  }

  /** Exact, with each filled point counted once. */
  getArea(): number {
    return this.getSimplifiedAreaShape().getNonoverlappingArea();
  }

  // Output

  /** Adds to the context's current path, which the caller begins and then fills, strokes or clips. */
  writeToContext(context: CanvasPath & CanvasTransform): void {
    for (const subpath of this.subpaths) {
      subpath.writeToContext(context);
    }
  }

  getSVGPath(): string {
    return this.subpaths.reduce((text, subpath) => text + subpath.getSVGPath(), '');
  }

  override toString(): string {
    return `new quask.Shape( '${this.getSVGPath()}' )`;
  }

  serialize(): ShapeRecord {
    return { type: 'Shape', subpaths: this.subpaths.map((subpath) => subpath.serialize()) };
  }

  protected dropCaches(): void {
    this._bounds = null;
  }

  private relative(x: number, y: number): Vector2 {
    return this.getRelativePoint().plusXY(x, y);
  }

  /** The current point; where there is none, `point` becomes it. */
  private currentPointOr(point: Vector2): Vector2 {
    this.ensure(point);
    const subpath = this.getLastSubpath()!;
    return subpath.getLastPoint() ?? subpath.addPoint(point).points[0];
  }

  private extendTo(point: Vector2, segment: Segment): void {
    this.getLastSubpath()!.addPoint(point);
    this.addSegmentAndBounds(segment);
  }

  private joinArc(arc: Arc | EllipticalArc): this {
    const current = this.currentPointOr(arc.start);
    if (current !== arc.start) {
      this.getLastSubpath()!.addPoint(arc.start);
    }
    if (!current.equals(arc.start)) {
      this.addSegmentAndBounds(new Line(current, arc.start));
    }
    this.extendTo(arc.end, arc);
    return this.resetControlPoints();
  }

  /** The control point mirrored in the current point; without one, the current point. */
  private mirrored(control: Vector2 | null): Vector2 | null {
    const current = this.getLastPoint();
    return current && control ? current.minus(control).add(current) : current;
  }
}

type EllipticalArcArguments = [
  radiusX: number,
  radiusY: number,
  rotation: number,
  startAngle: number,
  endAngle: number,
  anticlockwise?: boolean,
];

quask.register('Shape', Shape);
export default Shape;
