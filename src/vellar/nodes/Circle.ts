// A circle around the node's origin. One with a negative radius draws nothing.
import Bounds2 from '#mox/Bounds2';
import type Matrix3 from '#mox/Matrix3';
import Vector2 from '#mox/Vector2';
import extendDefined from '#qorv-core/extendDefined';
import optionKeys from '#qorv-core/optionKeys';
import Shape from '#quask/Shape';
import CircleCanvasDrawable from '#vellar/display/drawables/CircleCanvasDrawable';
import CircleDOMDrawable from '#vellar/display/drawables/CircleDOMDrawable';
import CircleStatefulDrawable from '#vellar/display/drawables/CircleStatefulDrawable';
import CircleSVGDrawable from '#vellar/display/drawables/CircleSVGDrawable';
import type { DrawableWith } from '#vellar/display/drawables/DrawableState';
import type Instance from '#vellar/display/Instance';
import type SelfDrawable from '#vellar/display/SelfDrawable';
import GeometricPath from '#vellar/nodes/GeometricPath';
import Path, { type PathOptions } from '#vellar/nodes/Path';
import { circleRenderers, circleStrokeRenderers } from '#vellar/nodes/rendererRules';
import type CanvasContextWrapper from '#vellar/util/CanvasContextWrapper';
import vellar from '#vellar/vellar';

/**
 * Everything about the circle is worked out from one stored radius: bounds, hits and the canvas
 * outline by plain arithmetic, and a `Shape` only when the inherited `getShape` asks for one. A
 * new radius passes through `setRadius`, which marks the drawables and drops the cached shape. The
 * renderer rules choose which renderers are allowed, and the `create…Drawable` methods then take a
 * drawable for one of them from its pool.
 */
export interface CircleOptions extends PathOptions {
  radius?: number;
}

class Circle extends GeometricPath {
  static override _mutatorKeys = [...optionKeys<CircleOptions, PathOptions>({ radius: true }), ...Path._mutatorKeys];

  static override drawableMarkFlags: readonly string[] = CircleStatefulDrawable.marks;

  /**
   * `declare` narrows the type without emitting a field, which would otherwise overwrite what the
   * base constructor had stored.
   */
  declare _drawables: (Path['_drawables'][number] & DrawableWith<typeof CircleStatefulDrawable>)[];
  declare readonly optionsType: CircleOptions;

  _radius = 0;

  constructor(options?: CircleOptions);
  constructor(radius: number, options?: CircleOptions);
  /**
   * A leading number becomes the `radius` option, and a `radius` in the options replaces it: `new
   * Circle(10, { radius: 20 })` has radius 20.
   */
  constructor(first?: number | CircleOptions, options?: CircleOptions) {
    super();
    this.mutate(typeof first === 'object' ? first : extendDefined<CircleOptions>({ radius: first }, options));
    // `_radius` gets its 0 only after `super()` has returned, and a radius of 0 makes `setRadius`
    // return early, so the renderers are settled here.
    this.invalidateSupportedRenderers();
  }

  setRadius(radius: number): this {
    if (radius !== this._radius) {
      this._radius = radius;
      // The new radius must be stored by now, as this invalidates what is computed from it.
      this.geometryChanged('markDirtyRadius');
    }
    return this;
  }

  getRadius(): number {
    return this._radius;
  }

  get radius(): number {
    return this.getRadius();
  }

  set radius(radius: number) {
    this.setRadius(radius);
  }

  override computeShapeBounds(): Bounds2 {
    // Half the line lies outside the outline: radius 10 with a stroke 4 wide reaches 12.
    const reach = this._radius + this.getStrokeMargin();
    return Bounds2.point(0, 0).dilate(reach);
  }

  /**
   * Fill and stroke are tested separately, edges included. With radius 10 and a line width of 30,
   * the center is 10 from the outline, within 15, so the stroke alone is hit there.
   */
  override containsPointSelf(point: Vector2): boolean {
    const distance = Math.hypot(point.x, point.y);
    return (
      (this._fillPickable && distance <= this._radius) ||
      (this._strokePickable && Math.abs(distance - this._radius) <= this.getLineWidth() / 2)
    );
  }

  /** The stroke does not count. */
  override intersectsBoundsSelf(bounds: Bounds2): boolean {
    // Measures to the nearest point of the box; touching counts.
    return !bounds.isEmpty() && Math.sqrt(bounds.minimumDistanceToPointSquared(Vector2.ZERO)) <= this._radius;
  }

  override getStrokeRendererBitmask(): number {
    return circleStrokeRenderers(this);
  }

  override getPathRendererBitmask(): number {
    return circleRenderers(this);
  }

  override canvasPaintSelf(wrapper: CanvasContextWrapper, _matrix: Matrix3): void {
    // `arc` throws on a negative radius.
    if (this._radius < 0) {
      return;
    }
    const { context } = wrapper;
    context.beginPath();
    context.arc(0, 0, this._radius, 0, 2 * Math.PI);
    context.closePath();
    // The fill goes first, so that the inner half of the stroke lies over it.
    this.fillCanvasPath(wrapper);
    this.strokeCanvasPath(wrapper);
  }

  override createCanvasDrawable(renderer: number, instance: Instance): SelfDrawable {
    return CircleCanvasDrawable.createFromPool(renderer, instance);
  }

  override createSVGDrawable(renderer: number, instance: Instance): SelfDrawable {
    return CircleSVGDrawable.createFromPool(renderer, instance);
  }

  override createDOMDrawable(renderer: number, instance: Instance): SelfDrawable {
    return CircleDOMDrawable.createFromPool(renderer, instance);
  }

  protected get kindName(): string {
    return 'Circle';
  }

  protected createShape(): Shape {
    // A negative radius gives the shape of a circle of radius 0.
    return Shape.circle(0, 0, Math.max(this._radius, 0));
  }
}

vellar.register('Circle', Circle);
export default Circle;
