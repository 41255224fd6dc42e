// A rectangle along the axes, with sharp corners or with the same quarter ellipse at all four. It is the one kind of
// path that every renderer can draw. One with a negative size or radius draws nothing.
import Bounds2 from '#mox/Bounds2';
import Dimension2 from '#mox/Dimension2';
import type Matrix3 from '#mox/Matrix3';
import type Vector2 from '#mox/Vector2';
import extendDefined from '#qorv-core/extendDefined';
import optionKeys from '#qorv-core/optionKeys';
import Shape from '#quask/Shape';
import type { DrawableWith } from '#vellar/display/drawables/DrawableState';
import RectangleCanvasDrawable from '#vellar/display/drawables/RectangleCanvasDrawable';
import RectangleDOMDrawable from '#vellar/display/drawables/RectangleDOMDrawable';
import RectangleStatefulDrawable from '#vellar/display/drawables/RectangleStatefulDrawable';
import RectangleSVGDrawable from '#vellar/display/drawables/RectangleSVGDrawable';
import RectangleWebGLDrawable from '#vellar/display/drawables/RectangleWebGLDrawable';
import type Instance from '#vellar/display/Instance';
import type SelfDrawable from '#vellar/display/SelfDrawable';
import GeometricPath from '#vellar/nodes/GeometricPath';
import Path, { type PathOptions } from '#vellar/nodes/Path';
import { rectangleRenderers, rectangleStrokeRenderers } from '#vellar/nodes/rendererRules';
import type CanvasContextWrapper from '#vellar/util/CanvasContextWrapper';
import Paint from '#vellar/util/Paint';
import type { PaintValue } from '#vellar/util/PaintDef';
import vellar from '#vellar/vellar';

/**
 * Each key has an accessor of the same name on the class. Giving only one of the two radii to a
 * new rectangle leaves its corners sharp, as the other stays 0.
 */
export interface RectangleOptions extends PathOptions {
  rectBounds?: Bounds2;
  rectSize?: Dimension2;
  rectX?: number;
  rectY?: number;
  rectWidth?: number;
  rectHeight?: number;
  /** Both radii. */
  cornerRadius?: number;
  cornerXRadius?: number;
  cornerYRadius?: number;
}

export type Box = [x: number, y: number, width: number, height: number];

/** The corners are round only when both radii are given. */
type AfterBox =
  [options?: RectangleOptions] | [cornerXRadius: number, cornerYRadius?: number, options?: RectangleOptions];

/**
 * The type of the first value tells the three forms apart; see `toOptions`.
 */
type RectangleArguments = [options?: RectangleOptions] | [bounds: Bounds2, ...AfterBox] | [...Box, ...AfterBox];

const QUARTER_TURN = Math.PI / 2;

/**
 * The six numbers are the source of everything else here. A setter compares, stores, and then
 * calls `geometryChanged` with the name of the drawable flag that fits the change. Bounds,
 * painting and nearly all hit tests are computed straight from the numbers, and `createShape`
 * builds an outline from the same ones.
 */
class Rectangle extends GeometricPath {
  static override _mutatorKeys = [
    ...optionKeys<RectangleOptions, PathOptions>({
      rectBounds: true,
      rectSize: true,
      rectX: true,
      rectY: true,
      rectWidth: true,
      rectHeight: true,
      cornerRadius: true,
      cornerXRadius: true,
      cornerYRadius: true,
    }),
    ...Path._mutatorKeys,
  ];

  static override drawableMarkFlags: readonly string[] = RectangleStatefulDrawable.marks;

  /**
   * Declared for its narrower type alone. A real field would be initialised after `super()` and
   * overwrite what the base class keeps there.
   */
  declare _drawables: (Path['_drawables'][number] & DrawableWith<typeof RectangleStatefulDrawable>)[];
  declare readonly optionsType: RectangleOptions;

  _rectX = 0;
  _rectY = 0;
  _rectWidth = 0;
  _rectHeight = 0;
  _cornerXRadius = 0;
  _cornerYRadius = 0;

  constructor(...values: RectangleArguments) {
    super();
    // This has to come after `super()`: the field initialisers run when it returns, and would set
    // numbers stored earlier back to 0.
    this.mutate(toOptions(values));
    // Settles the renderer bits by the rectangle's own rules, even when no option was given.
    this.invalidateSupportedRenderers();
  }

  static rect(x: number, y: number, width: number, height: number, options?: RectangleOptions): Rectangle {
    return new Rectangle(x, y, width, height, 0, 0, options);
  }

  static roundedRect(
    ...values: [...Box, cornerXRadius: number, cornerYRadius: number, options?: RectangleOptions]
  ): Rectangle {
    return new Rectangle(...values);
  }

  static bounds(bounds: Bounds2, options?: RectangleOptions): Rectangle {
    return new Rectangle(bounds.minX, bounds.minY, bounds.width, bounds.height, options);
  }

  static roundedBounds(bounds: Bounds2, xRadius: number, yRadius: number, options?: RectangleOptions): Rectangle {
    return new Rectangle(bounds.minX, bounds.minY, bounds.width, bounds.height, xRadius, yRadius, options);
  }

  static dimension({ width, height }: Dimension2, options?: RectangleOptions): Rectangle {
    return Rectangle.rect(0, 0, width, height, options);
  }

  /** Whether the point lies in that rectangle or on its edge. Its corners are sharp unless both radii are positive. */
  static intersects(
    x: number,
    y: number,
    width: number,
    height: number,
    arcWidth: number,
    arcHeight: number,
    point: Vector2,
  ): boolean {
    // The distances to the nearest sides, negative outside.
    const insetX = Math.min(point.x - x, x + width - point.x);
    const insetY = Math.min(point.y - y, y + height - point.y);
    // Zero passes, so the edge counts as inside. The two distances to opposite sides add up to the
    // width or height, so if that is negative, one of them is too and no point is hit.
    if (insetX < 0 || insetY < 0) {
      return false;
    }
    // Both radii are capped at half the shorter side, as in `getMaximumArcSize`, so that
    // neighbouring corners cannot overlap.
    const xRadius = Math.min(arcWidth, width / 2, height / 2);
    const yRadius = Math.min(arcHeight, width / 2, height / 2);
    // Only a point within both radii of a corner needs the ellipse test. With radii of 4, insets
    // of 1 and 1 give 0.75² + 0.75² = 1.125, outside the arc, while 2 and 2 give 0.5, inside. A
    // radius of 0 is caught by the first two tests, so there is no division by zero.
    return insetX >= xRadius || insetY >= yRadius || (1 - insetX / xRadius) ** 2 + (1 - insetY / yRadius) ** 2 <= 1;
  }

  /** Sets several numbers at the cost of one. A radius that is not given stays as it is. */
  setRect(
    x: number,
    y: number,
    width: number,
    height: number,
    cornerXRadius = this._cornerXRadius,
    cornerYRadius = this._cornerYRadius,
  ): this {
    const hasSameBox =
      x === this._rectX && y === this._rectY && width === this._rectWidth && height === this._rectHeight;
    if (!hasSameBox || cornerXRadius !== this._cornerXRadius || cornerYRadius !== this._cornerYRadius) {
      this._rectX = x;
      this._rectY = y;
      this._rectWidth = width;
      this._rectHeight = height;
      this._cornerXRadius = cornerXRadius;
      this._cornerYRadius = cornerYRadius;
      // One flag stands for all six numbers, in place of one for each that changed.
      this.geometryChanged('markDirtyRectangle');
    }
    return this;
  }

  setRectBounds(bounds: Bounds2): this {
    return this.setRect(bounds.minX, bounds.minY, bounds.width, bounds.height);
  }

  /**
   * The bare box, without the stroke margin that `computeShapeBounds` adds.
   */
  getRectBounds(): Bounds2 {
    return Bounds2.rect(this._rectX, this._rectY, this._rectWidth, this._rectHeight);
  }

  get rectBounds(): Bounds2 {
    return this.getRectBounds();
  }

  set rectBounds(bounds: Bounds2) {
    this.setRectBounds(bounds);
  }

  /**
   * Goes through two setters, so it can report two changes where `setRect` reports one.
   */
  setRectSize(size: Dimension2): this {
    return this.setRectWidth(size.width).setRectHeight(size.height);
  }

  getRectSize(): Dimension2 {
    return new Dimension2(this._rectWidth, this._rectHeight);
  }

  get rectSize(): Dimension2 {
    return this.getRectSize();
  }

  set rectSize(size: Dimension2) {
    this.setRectSize(size);
  }

  setRectX(x: number): this {
    // The check keeps an unchanged value from dirtying the drawables. NaN never equals itself, so
    // setting it counts as a change each time. The other single-number setters work alike.
    if (x !== this._rectX) {
      this._rectX = x;
      this.geometryChanged('markDirtyX');
    }
    return this;
  }

  getRectX(): number {
    return this._rectX;
  }

  get rectX(): number {
    return this.getRectX();
  }

  set rectX(x: number) {
    this.setRectX(x);
  }

  setRectY(y: number): this {
    if (y !== this._rectY) {
      this._rectY = y;
      this.geometryChanged('markDirtyY');
    }
    return this;
  }

  getRectY(): number {
    return this._rectY;
  }

  get rectY(): number {
    return this.getRectY();
  }

  set rectY(y: number) {
    this.setRectY(y);
  }

  setRectWidth(width: number): this {
    if (width !== this._rectWidth) {
      this._rectWidth = width;
      this.geometryChanged('markDirtyWidth');
    }
    return this;
  }

  getRectWidth(): number {
    return this._rectWidth;
  }

  get rectWidth(): number {
    return this.getRectWidth();
  }

  set rectWidth(width: number) {
    this.setRectWidth(width);
  }

  setRectHeight(height: number): this {
    if (height !== this._rectHeight) {
      this._rectHeight = height;
      this.geometryChanged('markDirtyHeight');
    }
    return this;
  }

  getRectHeight(): number {
    return this._rectHeight;
  }

  get rectHeight(): number {
    return this.getRectHeight();
  }

  set rectHeight(height: number) {
    this.setRectHeight(height);
  }

  /** Sets the width and keeps the right edge in its place. */
  setRectWidthFromRight(width: number): this {
    if (width !== this._rectWidth) {
      // The edge must be read before the width changes. With x 10 and width 30 it is 40, so a new
      // width of 20 moves x to 20.
      const right = this._rectX + this._rectWidth;
      this.setRectWidth(width).setRectX(right - width);
    }
    return this;
  }

  /**
   * Reads the plain width; only setting through this name moves the left edge.
   */
  get rectWidthFromRight(): number {
    return this.getRectWidth();
  }

  set rectWidthFromRight(width: number) {
    this.setRectWidthFromRight(width);
  }

  /** Sets the height and keeps the bottom edge in its place. */
  setRectHeightFromBottom(height: number): this {
    if (height !== this._rectHeight) {
      // Read first, for the same reason as the right edge above: y 5 and height 10 give 15, so a
      // new height of 25 moves y to -10.
      const bottom = this._rectY + this._rectHeight;
      this.setRectHeight(height).setRectY(bottom - height);
    }
    return this;
  }

  get rectHeightFromBottom(): number {
    return this.getRectHeight();
  }

  set rectHeightFromBottom(height: number) {
    this.setRectHeightFromBottom(height);
  }

  /** Sets both radii; the getter gives the horizontal one. */
  setCornerRadius(radius: number): this {
    return this.setCornerXRadius(radius).setCornerYRadius(radius);
  }

  getCornerRadius(): number {
    return this._cornerXRadius;
  }

  get cornerRadius(): number {
    return this.getCornerRadius();
  }

  set cornerRadius(radius: number) {
    this.setCornerRadius(radius);
  }

  setCornerXRadius(radius: number): this {
    if (radius !== this._cornerXRadius) {
      this._cornerXRadius = radius;
      this.geometryChanged('markDirtyCornerXRadius');
    }
    return this;
  }

  getCornerXRadius(): number {
    return this._cornerXRadius;
  }

  get cornerXRadius(): number {
    return this.getCornerXRadius();
  }

  set cornerXRadius(radius: number) {
    this.setCornerXRadius(radius);
  }

  setCornerYRadius(radius: number): this {
    if (radius !== this._cornerYRadius) {
      this._cornerYRadius = radius;
      this.geometryChanged('markDirtyCornerYRadius');
    }
    return this;
  }

  getCornerYRadius(): number {
    return this._cornerYRadius;
  }

  get cornerYRadius(): number {
    return this.getCornerYRadius();
  }

  set cornerYRadius(radius: number) {
    this.setCornerYRadius(radius);
  }

  /**
   * One radius of 0 makes all corners sharp, whatever the other is. A negative radius still
   * passes, so `toArcSize` and `canvasPaintSelf` ask `hasNegativeSize` as well.
   */
  isRounded(): boolean {
    return this._cornerXRadius !== 0 && this._cornerYRadius !== 0;
  }

  /**
   * Covers the radii as well as the sides. Zero is allowed.
   */
  hasNegativeSize(): boolean {
    return this._rectWidth < 0 || this._rectHeight < 0 || this._cornerXRadius < 0 || this._cornerYRadius < 0;
  }

  /** Half the shorter side: no corner is drawn with a larger radius, in either direction. */
  getMaximumArcSize(): number {
    return Math.min(this._rectWidth, this._rectHeight) / 2;
  }

  /** The horizontal radius that the corners are drawn with; 0 when they are sharp. */
  getArcWidth(): number {
    return this.toArcSize(this._cornerXRadius);
  }

  /**
   * Each radius is capped by itself, so the proportions of the ellipse may change: a 100 by 20 box
   * with radii 30 and 5 is drawn with 10 and 5.
   */
  getArcHeight(): number {
    return this.toArcSize(this._cornerYRadius);
  }

  /**
   * Needs no shape, unlike the version in Path: round corners never reach past the sides, so the
   * box and one margin are enough.
   */
  override computeShapeBounds(): Bounds2 {
    return this.getRectBounds().dilate(this.getStrokeMargin());
  }

  /**
   * Goes by the pickable flags and the line width, not by whether there is any paint. Without a
   * pickable stroke, the plain box decides.
   */
  override containsPointSelf(point: Vector2): boolean {
    if (!this._strokePickable) {
      return this._fillPickable && this.containsWhenGrown(point, 0, this.isRounded());
    }
    // A bevel cuts the stroke's outer corner off in a straight line, which neither a sharp nor an
    // elliptic corner can express, so the base class tests it instead.
    if (this.lineJoin === 'bevel' && !this.isRounded()) {
      return super.containsPointSelf(point);
    }
    const halfWidth = this.getLineWidth() / 2;
    // The point must lie in the box grown by half the line width and, if the fill is not pickable,
    // outside the box shrunk by as much. For a 10 by 10 box at the origin with line width 2,
    // (-0.5, 5) hits, but (5, 5) falls in the hole from 1 to 9. A line wider than the box shrinks
    // it to a negative size, which contains nothing, so there is no hole.
    return (
      this.containsWhenGrown(point, halfWidth, this.isRounded() || this.lineJoin === 'round') &&
      (this._fillPickable || !this.containsWhenGrown(point, -halfWidth, this.isRounded()))
    );
  }

  /** Round corners are taken as sharp, and touching counts. */
  override intersectsBoundsSelf(bounds: Bounds2): boolean {
    // The stroke margin is part of the box tested here, whereas Path tests its shape without the
    // stroke.
    return !this.computeShapeBounds().constrainBounds(bounds).isEmpty();
  }

  override getStrokeRendererBitmask(): number {
    return rectangleStrokeRenderers(this);
  }

  /**
   * `invalidateSupportedRenderers` in Path joins this with the fill and stroke bits by AND, so a
   * renderer must be allowed by all three. The answer is worked out at the call, so the stored
   * bits are only as fresh as the last such call.
   */
  override getPathRendererBitmask(): number {
    return rectangleRenderers(this);
  }

  override canvasPaintSelf(wrapper: CanvasContextWrapper, _matrix: Matrix3): void {
    // Canvas would draw a box of negative width or height on the other side of its origin, so it
    // has to be stopped here.
    if (this.hasNegativeSize()) {
      return;
    }
    // A paint's matrix would also move what `fillRect` draws, but not a path that was written before it.
    if (this.isRounded() || hasMatrix(this._fill) || hasMatrix(this._stroke)) {
      // One outline serves both calls. The fill goes first, so that the inner half of the stroke
      // stays on top of it.
      this.writeOutline(wrapper.context);
      this.fillCanvasPath(wrapper);
      this.strokeCanvasPath(wrapper);
      return;
    }
    // The call after the fill is made only when this one allowed it, so the two stay paired. The
    // stroke below keeps the same rule.
    if (this.beforeCanvasFill(wrapper)) {
      wrapper.context.fillRect(this._rectX, this._rectY, this._rectWidth, this._rectHeight);
      this.afterCanvasFill(wrapper);
    }
    if (this.beforeCanvasStroke(wrapper)) {
      wrapper.context.strokeRect(this._rectX, this._rectY, this._rectWidth, this._rectHeight);
      this.afterCanvasStroke(wrapper);
    }
  }

  override createCanvasDrawable(renderer: number, instance: Instance): SelfDrawable {
    return RectangleCanvasDrawable.createFromPool(renderer, instance);
  }

  override createSVGDrawable(renderer: number, instance: Instance): SelfDrawable {
    return RectangleSVGDrawable.createFromPool(renderer, instance);
  }

  /**
   * Path itself creates drawables for canvas and SVG alone; this one and the WebGL one serve the
   * further renderers that a rectangle can use.
   */
  override createDOMDrawable(renderer: number, instance: Instance): SelfDrawable {
    return RectangleDOMDrawable.createFromPool(renderer, instance);
  }

  override createWebGLDrawable(renderer: number, instance: Instance): SelfDrawable {
    return RectangleWebGLDrawable.createFromPool(renderer, instance);
  }

  protected get kindName(): string {
    return 'Rectangle';
  }

  protected createShape(): Shape {
    const box: Box = [this._rectX, this._rectY, this._rectWidth, this._rectHeight];
    // The two arc sizes are either both positive or both 0, so testing one is enough. Passing the
    // capped sizes keeps the shape in step with what `writeOutline` draws.
    return this.getArcWidth() > 0
      ? Shape.roundRectangle(...box, this.getArcWidth(), this.getArcHeight())
      : Shape.rectangle(...box);
  }

  private toArcSize(radius: number): number {
    // The result is never negative: with all numbers at 0 or more, both the radius and the cap are
    // too. `writeOutline` relies on this, since a canvas ellipse throws on a negative radius. A
    // box with a side of 0 gives 0.
    return this.isRounded() && !this.hasNegativeSize() ? Math.min(radius, this.getMaximumArcSize()) : 0;
  }

  /** Whether the point lies inside once every side has moved out by `margin`. */
  private containsWhenGrown(point: Vector2, margin: number, hasRoundCorners: boolean): boolean {
    // The radii change by the same margin as the sides, which keeps the centres of the arcs in
    // place. A sharp corner under a round join thus gets a radius of just the margin. If a
    // negative margin takes a radius below 0, `intersects` treats the corner as sharp.
    return Rectangle.intersects(
      this._rectX - margin,
      this._rectY - margin,
      this._rectWidth + 2 * margin,
      this._rectHeight + 2 * margin,
      hasRoundCorners ? this.getArcWidth() + margin : 0,
      hasRoundCorners ? this.getArcHeight() + margin : 0,
      point,
    );
  }

  /** Starts where an SVG rectangle does, so that dashes fall alike in both renderers. */
  private writeOutline(context: CanvasRenderingContext2D): void {
    const xRadius = this.getArcWidth();
    const yRadius = this.getArcHeight();
    context.beginPath();
    if (xRadius === 0) {
      context.rect(this._rectX, this._rectY, this._rectWidth, this._rectHeight);
      return;
    }
    // These four are the centres of the corner arcs, not the sides: x 0, width 100 and radius 10
    // give 10 and 90.
    const left = this._rectX + xRadius;
    const right = this._rectX + this._rectWidth - xRadius;
    const top = this._rectY + yRadius;
    const bottom = this._rectY + this._rectHeight - yRadius;
    // Begins on the top side just after the upper left corner and runs clockwise. Canvas joins
    // each ellipse to the current point with a straight line, so the sides need no calls of their
    // own.
    context.moveTo(left, this._rectY);
    context.ellipse(right, top, xRadius, yRadius, 0, -QUARTER_TURN, 0);
    context.ellipse(right, bottom, xRadius, yRadius, 0, 0, QUARTER_TURN);
    context.ellipse(left, bottom, xRadius, yRadius, 0, QUARTER_TURN, 2 * QUARTER_TURN);
    // Ends at the point where the outline began, so closing it adds no visible side and only joins
    // the two ends.
    context.ellipse(left, top, xRadius, yRadius, 0, 2 * QUARTER_TURN, 3 * QUARTER_TURN);
    context.closePath();
  }
}

function toOptions(values: RectangleArguments): RectangleOptions | undefined {
  // Bounds are objects like the options, so they must be recognised before the fallback at the
  // end. With no arguments, that fallback returns undefined.
  if (values[0] instanceof Bounds2) {
    const [rectBounds, ...rest] = values as [Bounds2, ...AfterBox];
    return mergeOptions({ rectBounds }, rest);
  }
  if (typeof values[0] === 'number') {
    const [rectX, rectY, rectWidth, rectHeight, ...rest] = values as [...Box, ...AfterBox];
    return mergeOptions({ rectX, rectY, rectWidth, rectHeight }, rest);
  }
  return values[0];
}

/**
 * The value after the box is either the options or the horizontal radius. In `new Rectangle(0, 0,
 * 10, 5, 2, 3, options)` it is 2, followed by 3 and the options. When nothing follows the box, it
 * is undefined and takes the second branch with both radii undefined.
 */
function mergeOptions(box: RectangleOptions, [next, cornerYRadius, options]: AfterBox): RectangleOptions {
  return typeof next === 'object'
    ? extendDefined(box, next)
    : extendDefined(box, { cornerXRadius: next, cornerYRadius }, options);
}

/**
 * A plain colour is not a Paint, and a Paint may have no matrix; both keep the direct `fillRect`
 * and `strokeRect` way open.
 */
function hasMatrix(paint: PaintValue): boolean {
  return paint instanceof Paint && paint.getContextMatrix() !== null;
}

vellar.register('Rectangle', Rectangle);
export default Rectangle;
