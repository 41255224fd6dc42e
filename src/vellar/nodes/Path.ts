// A node that fills and strokes a `Shape`. It follows a shape that is changed in place, until that shape is made
// immutable or the node is disposed.
import Bounds2 from '#mox/Bounds2';
import type Matrix3 from '#mox/Matrix3';
import type Vector2 from '#mox/Vector2';
import escapeHTML from '#qorv-core/escapeHTML';
import extendDefined from '#qorv-core/extendDefined';
import optionKeys from '#qorv-core/optionKeys';
import Shape from '#quask/Shape';
import type { DrawableWith } from '#vellar/display/drawables/DrawableState';
import PathCanvasDrawable from '#vellar/display/drawables/PathCanvasDrawable';
import PathStatefulDrawable from '#vellar/display/drawables/PathStatefulDrawable';
import PathSVGDrawable from '#vellar/display/drawables/PathSVGDrawable';
import type Instance from '#vellar/display/Instance';
import type SelfDrawable from '#vellar/display/SelfDrawable';
import Node from '#vellar/nodes/Node';
import Paintable, { type PaintableOptions } from '#vellar/nodes/Paintable';
import { PATH_RENDERERS } from '#vellar/nodes/rendererRules';
import type CanvasContextWrapper from '#vellar/util/CanvasContextWrapper';
import Paint from '#vellar/util/Paint';
import vellar from '#vellar/vellar';

/**
 * How the self bounds take in the stroke, from costly to free: "accurate" measures its outline, "safePadding" adds a
 * margin that is sure to hold it, "unstroked" leaves it out, and "none" gives the node no bounds at all.
 */
export type PathBoundsMethod = 'accurate' | 'safePadding' | 'unstroked' | 'none';

export interface PathOptions extends PaintableOptions {
  boundsMethod?: PathBoundsMethod;
  /** A text is SVG path data. */
  shape?: Shape | string | null;
}

class Path extends Paintable {
  static override _mutatorKeys = [
    ...Paintable.OPTION_KEYS,
    ...optionKeys<PathOptions, PaintableOptions>({ boundsMethod: true, shape: true }),
    ...Node._mutatorKeys,
  ];

  static override readonly DEFAULT_OPTIONS: PathOptions = {
    ...Node.DEFAULT_OPTIONS,
    shape: null,
    boundsMethod: 'accurate',
  };

  static override drawableMarkFlags: readonly string[] = PathStatefulDrawable.marks;

  declare _drawables: DrawableWith<typeof PathStatefulDrawable>[];
  declare readonly optionsType: PathOptions;

  _shape: Shape | null = null;
  _boundsMethod: PathBoundsMethod = 'accurate';

  private _strokedShape: Shape | null = null;
  /** Null unless the node is listening to its shape. */
  private shapeListener: (() => void) | null = null;

  constructor(shape: Shape | string | null = null, options?: PathOptions) {
    super();
    this.setRendererBitmask(PATH_RENDERERS);
    if (shape !== null || options) {
      this.mutate(extendDefined<PathOptions>({ shape }, options));
    }
  }

  /** A text is SVG path data; if it is not valid, this throws and the node keeps its shape. */
  setShape(shape: Shape | string | null): this {
    if (shape !== this._shape) {
      const parsed = typeof shape === 'string' ? new Shape(shape) : shape;
      this.detachShapeListener();
      this._shape = parsed;
      this.attachShapeListener();
      this.invalidateShape();
    }
    return this;
  }

  getShape(): Shape | null {
    return this._shape;
  }

  get shape(): Shape | null {
    return this.getShape();
  }

  set shape(shape: Shape | string | null) {
    this.setShape(shape);
  }

  hasShape(): boolean {
    return this._shape !== null;
  }

  /** The area that the stroke covers. Costly, so kept until the shape or a line style changes. Needs a shape. */
  getStrokedShape(): Shape {
    this._strokedShape ??= this.getShape()!.getStrokedShape(this._lineDrawingStyles);
    return this._strokedShape;
  }

  setBoundsMethod(method: PathBoundsMethod): this {
    if (method !== this._boundsMethod) {
      this._boundsMethod = method;
      this.invalidatePath();
      // The picture is the same, but its block is fitted to the bounds.
      this.markDrawables('markDirty');
      this.trigger('boundsMethod');
      this.announceBoundsValidity();
    }
    return this;
  }

  getBoundsMethod(): PathBoundsMethod {
    return this._boundsMethod;
  }

  get boundsMethod(): PathBoundsMethod {
    return this.getBoundsMethod();
  }

  set boundsMethod(method: PathBoundsMethod) {
    this.setBoundsMethod(method);
  }

  /** The shape was replaced or changed. */
  invalidateShape(): void {
    if (this._shape?.isImmutable()) {
      this.detachShapeListener();
    }
    this.invalidatePath();
    this.markDrawables('markDirtyShape');
  }

  /** Drops what derives from the shape and the line styles. */
  invalidatePath(): void {
    this._strokedShape = null;
    this.invalidateSelf();
  }

  override invalidateStroke(): void {
    this.invalidatePath();
    this.announceBoundsValidity();
    super.invalidateStroke();
  }

  /** The self bounds by the bounds method. The result may be shared: do not change it. */
  computeShapeBounds(): Bounds2 {
    const shape = this.getShape();
    if (!shape || this._boundsMethod === 'none') {
      return Bounds2.NOTHING;
    }
    if (this._boundsMethod === 'unstroked' || !this.hasPaintableStroke()) {
      return shape.bounds;
    }
    return this._boundsMethod === 'accurate'
      ? shape.getStrokedBounds(this._lineDrawingStyles)
      : shape.bounds.dilated(this.getStrokeReach());
  }

  override updateSelfBounds(): boolean {
    const bounds = this.computeShapeBounds();
    if (bounds.equals(this._selfBounds)) {
      return false;
    }
    this._selfBounds.set(bounds);
    return true;
  }

  override areSelfBoundsValid(): boolean {
    return this._boundsMethod === 'unstroked' ? !this.hasStroke() : this._boundsMethod !== 'none';
  }

  /** Exact whatever the bounds method, and under a rotation tighter than the transformed box. Needs a shape. */
  override getTransformedSelfBounds(matrix: Matrix3): Bounds2 {
    return (this.hasPaintableStroke() ? this.getStrokedShape() : this.getShape()!).getBoundsWithTransform(matrix);
  }

  override getTransformedSafeSelfBounds(matrix: Matrix3): Bounds2 {
    return this.getTransformedSelfBounds(matrix);
  }

  /** Whether the stroke is a gradient or pattern over bounds without area, which some SVG renderers leave out. */
  requiresSVGBoundsWorkaround(): boolean {
    return this._stroke instanceof Paint && this.hasShape() && !this.computeShapeBounds().hasNonzeroArea();
  }

  override containsPointSelf(point: Vector2): boolean {
    const shape = this.getShape();
    return (
      shape !== null &&
      ((this._fillPickable && shape.containsPoint(point)) ||
        (this._strokePickable && this.getStrokedShape().containsPoint(point)))
    );
  }

  override intersectsBoundsSelf(bounds: Bounds2): boolean {
    return this.getShape()?.intersectsBounds(bounds) ?? false;
  }

  /** The renderers that can draw the geometry. */
  getPathRendererBitmask(): number {
    return PATH_RENDERERS;
  }

  override invalidateSupportedRenderers(): void {
    const paintBits = this.getFillRendererBitmask() & this.getStrokeRendererBitmask();
    this.setRendererBitmask(paintBits & this.getPathRendererBitmask());
  }

  override canvasPaintSelf(wrapper: CanvasContextWrapper, _matrix: Matrix3): void {
    if (this._shape) {
      wrapper.context.beginPath();
      this._shape.writeToContext(wrapper.context);
      this.fillCanvasPath(wrapper);
      this.strokeCanvasPath(wrapper);
    }
  }

  override createCanvasDrawable(renderer: number, instance: Instance): SelfDrawable {
    return PathCanvasDrawable.createFromPool(renderer, instance);
  }

  override createSVGDrawable(renderer: number, instance: Instance): SelfDrawable {
    return PathSVGDrawable.createFromPool(renderer, instance);
  }

  /** A word that, clicked, shows the path data in a new window. */
  override getDebugHTMLExtras(): string {
    const shape = this.getShape();
    if (!shape) {
      return '';
    }
    const show = 'window.open().document.body.textContent = this.dataset.path';
    return ` (<span style="color: #88f" data-path="${escapeHTML(shape.getSVGPath())}" onclick="${show}">path</span>)`;
  }

  override dispose(): void {
    this.detachShapeListener();
    super.dispose();
  }

  /** Fills the context's current path. */
  protected fillCanvasPath(wrapper: CanvasContextWrapper): void {
    if (this.beforeCanvasFill(wrapper)) {
      wrapper.context.fill();
      this.afterCanvasFill(wrapper);
    }
  }

  /** Strokes the context's current path. */
  protected strokeCanvasPath(wrapper: CanvasContextWrapper): void {
    if (this.beforeCanvasStroke(wrapper)) {
      wrapper.context.stroke();
      this.afterCanvasStroke(wrapper);
    }
  }

  /** How far from the shape the stroke can reach: at the tip of a miter, or at the corner of a square cap. */
  private getStrokeReach(): number {
    const { lineWidth, lineJoin, lineCap, miterLimit } = this._lineDrawingStyles;
    const capFactor = lineCap === 'square' ? Math.SQRT2 : 1;
    return ((lineJoin === 'miter' ? miterLimit : capFactor) * lineWidth) / 2;
  }

  private announceBoundsValidity(): void {
    this.invalidateSummary();
    this.trigger('selfBoundsValid');
  }

  private attachShapeListener(): void {
    if (this._shape && !this._shape.isImmutable() && !this.isDisposed) {
      this.shapeListener = () => this.invalidateShape();
      this._shape.onStatic('invalidated', this.shapeListener);
    }
  }

  private detachShapeListener(): void {
    if (this.shapeListener) {
      this._shape?.offStatic('invalidated', this.shapeListener);
      this.shapeListener = null;
    }
  }
}

vellar.register('Path', Path);
export default Path;
