// A straight line between two points. It has no inside: only its stroke is painted, and only its stroke can be hit.
import Bounds2 from '#mox/Bounds2';
import type Matrix3 from '#mox/Matrix3';
import Vector2 from '#mox/Vector2';
import extendDefined from '#qorv-core/extendDefined';
import optionKeys from '#qorv-core/optionKeys';
import Shape from '#quask/Shape';
import type { DrawableWith } from '#vellar/display/drawables/DrawableState';
import LineCanvasDrawable from '#vellar/display/drawables/LineCanvasDrawable';
import LineStatefulDrawable from '#vellar/display/drawables/LineStatefulDrawable';
import LineSVGDrawable from '#vellar/display/drawables/LineSVGDrawable';
import type Instance from '#vellar/display/Instance';
import type SelfDrawable from '#vellar/display/SelfDrawable';
import GeometricPath from '#vellar/nodes/GeometricPath';
import Path, { type PathOptions } from '#vellar/nodes/Path';
import { ALL_RENDERERS } from '#vellar/nodes/rendererRules';
import type CanvasContextWrapper from '#vellar/util/CanvasContextWrapper';
import vellar from '#vellar/vellar';

export interface LineOptions extends PathOptions {
  p1?: Vector2;
  p2?: Vector2;
  x1?: number;
  y1?: number;
  x2?: number;
  y2?: number;
}

type LineArguments =
  | [options?: LineOptions | null]
  | [p1: Vector2, p2: Vector2, options?: LineOptions]
  | [x1: number, y1: number, x2: number, y2: number, options?: LineOptions];

class Line extends GeometricPath {
  /**
   * The end points come before the keys of `Path`, so that options which depend on the bounds,
   * such as `left`, find the line already in place.
   */
  static override _mutatorKeys = [
    ...optionKeys<LineOptions, PathOptions>({ p1: true, p2: true, x1: true, y1: true, x2: true, y2: true }),
    ...Path._mutatorKeys,
  ];

  static override drawableMarkFlags: readonly string[] = LineStatefulDrawable.marks;

  declare _drawables: (Path['_drawables'][number] & DrawableWith<typeof LineStatefulDrawable>)[];
  declare readonly optionsType: LineOptions;

  _x1 = 0;
  _y1 = 0;
  _x2 = 0;
  _y2 = 0;

  /**
   * The options are applied after `super()` and not passed to it: the field initializers below run
   * when `super()` returns, and would set the coordinates back to 0.
   */
  constructor(...values: LineArguments) {
    super();
    this.mutate(toOptions(values));
  }

  /**
   * Sends one mark for all four coordinates, where four single setters would send up to four. It
   * does not compare, so the same line set again is announced again.
   */
  setLine(x1: number, y1: number, x2: number, y2: number): this {
    this._x1 = x1;
    this._y1 = y1;
    this._x2 = x2;
    this._y2 = y2;
    this.geometryChanged('markDirtyLine');
    return this;
  }

  setPoint1(point: Vector2): this;
  setPoint1(x: number, y: number): this;
  /**
   * With a vector, `y` is ignored. Both coordinates are stored before the one announcement, so
   * nobody is told of a half-moved end. Unlike `setX1`, this announces an unchanged point too.
   */
  setPoint1(first: number | Vector2, y = 0): this {
    this._x1 = typeof first === 'number' ? first : first.x;
    this._y1 = typeof first === 'number' ? y : first.y;
    this.geometryChanged('markDirtyP1');
    return this;
  }

  /** A new vector at each read. */
  get p1(): Vector2 {
    return new Vector2(this._x1, this._y1);
  }

  /**
   * Copies the coordinates out and does not keep the vector. Changing a vector read from `p1`
   * therefore moves nothing until it is assigned back.
   */
  set p1(point: Vector2) {
    this.setPoint1(point);
  }

  setPoint2(point: Vector2): this;
  setPoint2(x: number, y: number): this;
  setPoint2(first: number | Vector2, y = 0): this {
    this._x2 = typeof first === 'number' ? first : first.x;
    this._y2 = typeof first === 'number' ? y : first.y;
    this.geometryChanged('markDirtyP2');
    return this;
  }

  /** A new vector at each read. */
  get p2(): Vector2 {
    return new Vector2(this._x2, this._y2);
  }

  set p2(point: Vector2) {
    this.setPoint2(point);
  }

  setX1(x: number): this {
    // An equal value costs nothing. NaN differs from itself, so setting it again is announced each
    // time.
    if (x !== this._x1) {
      this._x1 = x;
      this.geometryChanged('markDirtyX1');
    }
    return this;
  }

  getX1(): number {
    return this._x1;
  }

  get x1(): number {
    return this.getX1();
  }

  /**
   * Goes through the method, so that a subclass which overrides `setX1` also governs assignments
   * and options.
   */
  set x1(x: number) {
    this.setX1(x);
  }

  setY1(y: number): this {
    if (y !== this._y1) {
      this._y1 = y;
      this.geometryChanged('markDirtyY1');
    }
    return this;
  }

  getY1(): number {
    return this._y1;
  }

  get y1(): number {
    return this.getY1();
  }

  set y1(y: number) {
    this.setY1(y);
  }

  setX2(x: number): this {
    if (x !== this._x2) {
      this._x2 = x;
      this.geometryChanged('markDirtyX2');
    }
    return this;
  }

  getX2(): number {
    return this._x2;
  }

  get x2(): number {
    return this.getX2();
  }

  set x2(x: number) {
    this.setX2(x);
  }

  setY2(y: number): this {
    if (y !== this._y2) {
      this._y2 = y;
      this.geometryChanged('markDirtyY2');
    }
    return this;
  }

  getY2(): number {
    return this._y2;
  }

  get y2(): number {
    return this.getY2();
  }

  set y2(y: number) {
    this.setY2(y);
  }

  /** Exact for each cap. A line without length has no direction, and gets the square that holds any cap. */
  override computeShapeBounds(): Bounds2 {
    // The margin is split by the direction of the line. From (0, 0) to (3, 4) with a margin of 1,
    // `alongX` is 0.6 and `alongY` 0.8. A butt end reaches out at a right angle to the line, so
    // the two are swapped: 0.8 in x and 0.6 in y. A square end also runs on along the line, which
    // adds up to 1.4 on every side.
    const bounds = this.getEndPointBounds();
    const margin = this.getStrokeMargin();
    const length = Math.hypot(bounds.width, bounds.height);
    // This case must come first for a length of 0, since the divisions below would give NaN.
    if (this.lineCap === 'round' || length === 0) {
      return bounds.dilate(margin);
    }
    const alongX = (margin * bounds.width) / length;
    const alongY = (margin * bounds.height) / length;
    return this.lineCap === 'butt' ? bounds.dilateXY(alongY, alongX) : bounds.dilate(alongX + alongY);
  }

  override containsPointSelf(point: Vector2): boolean {
    // The test is against the outline of the stroke, so its width counts here, though it does not
    // in `intersectsBoundsSelf`.
    return this._strokePickable && this.getStrokedShape().containsPoint(point);
  }

  /** Touching counts; the width of the stroke does not. */
  override intersectsBoundsSelf(bounds: Bounds2): boolean {
    // Only the part of `bounds` within the box of the two ends is tested. Without this cut, the
    // endless line through both points would count, and a box beyond an end could be hit.
    const box = this.getEndPointBounds().constrainBounds(bounds);
    // A cross product: its sign tells on which side of the line a corner lies, and 0 means on it.
    // For (0, 0) to (10, 10), the corner (4, 6) gives 20 and (8, 0) gives -80.
    const sideOf = ({ x, y }: Vector2) =>
      (this._x2 - this._x1) * (y - this._y1) - (this._y2 - this._y1) * (x - this._x1);
    const sides = [box.leftTop, box.rightTop, box.leftBottom, box.rightBottom].map(sideOf);
    // The line meets the box if its corners are not all strictly on one side. If both ends
    // coincide, every side is 0 and the overlap alone decides.
    return !box.isEmpty() && Math.min(...sides) <= 0 && Math.max(...sides) >= 0;
  }

  override getFillRendererBitmask(): number {
    // A fill is never painted here, so whatever is set as fill must not rule out a renderer.
    return ALL_RENDERERS;
  }

  override canvasPaintSelf(wrapper: CanvasContextWrapper, _matrix: Matrix3): void {
    const { context } = wrapper;
    context.beginPath();
    context.moveTo(this._x1, this._y1);
    context.lineTo(this._x2, this._y2);
    this.strokeCanvasPath(wrapper);
  }

  override createCanvasDrawable(renderer: number, instance: Instance): SelfDrawable {
    return LineCanvasDrawable.createFromPool(renderer, instance);
  }

  override createSVGDrawable(renderer: number, instance: Instance): SelfDrawable {
    return LineSVGDrawable.createFromPool(renderer, instance);
  }

  protected get kindName(): string {
    return 'Line';
  }

  protected createShape(): Shape {
    return Shape.lineSegment(this._x1, this._y1, this._x2, this._y2);
  }

  /**
   * The ends may come in any order: (5, 1) and (2, 3) give x from 2 to 5 and y from 1 to 3. A
   * level line gives a height of 0.
   */
  private getEndPointBounds(): Bounds2 {
    return Bounds2.point(this._x1, this._y1).addCoordinates(this._x2, this._y2);
  }
}

/**
 * Brings the three argument forms down to one options record. Two points are unpacked and sent
 * through the number form, so (1, 2) and (3, 4) become x1: 1, y1: 2, x2: 3, y2: 4.
 */
function toOptions(values: LineArguments): LineOptions | undefined {
  if (values[0] instanceof Vector2) {
    const [p1, p2, options] = values as [Vector2, Vector2, LineOptions?];
    return toOptions([p1.x, p1.y, p2.x, p2.y, options]);
  }
  if (typeof values[0] === 'number') {
    const [x1, y1, x2, y2, options] = values as [number, number, number, number, LineOptions?];
    return extendDefined<LineOptions>({ x1, y1, x2, y2 }, options);
  }
  // Here the first argument is a record, null or absent; null becomes undefined.
  return values[0] ?? undefined;
}

vellar.register('Line', Line);
export default Line;
