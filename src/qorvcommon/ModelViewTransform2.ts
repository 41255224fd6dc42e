// The mapping between a simulation's model, in its own units, and its view, in those of the scene graph: a
// `Transform3` whose matrix takes model to view, under names that say so.
import type Bounds2 from '#mox/Bounds2';
import Matrix3 from '#mox/Matrix3';
import type Ray2 from '#mox/Ray2';
import Transform3 from '#mox/Transform3';
import Vector2 from '#mox/Vector2';
import qorvcommon from '#qorvcommon/qorvcommon';
import type Shape from '#quask/Shape';

class ModelViewTransform2 extends Transform3 {
  static createIdentity(): ModelViewTransform2 {
    return new ModelViewTransform2();
  }

  /** view = scale · model + offset */
  static createOffsetScaleMapping(offset: Vector2, scale: number): ModelViewTransform2 {
    return ModelViewTransform2.createOffsetXYScaleMapping(offset, scale, scale);
  }

  static createOffsetXYScaleMapping(offset: Vector2, xScale: number, yScale: number): ModelViewTransform2 {
    return new ModelViewTransform2(Matrix3.affine(xScale, 0, offset.x, 0, yScale, offset.y));
  }

  /** Puts `modelPoint` on `viewPoint`. */
  static createSinglePointScaleMapping(modelPoint: Vector2, viewPoint: Vector2, scale: number): ModelViewTransform2 {
    return ModelViewTransform2.createSinglePointXYScaleMapping(modelPoint, viewPoint, scale, scale);
  }

  /** For a model whose y points up. */
  static createSinglePointScaleInvertedYMapping(
    modelPoint: Vector2,
    viewPoint: Vector2,
    scale: number,
  ): ModelViewTransform2 {
    return ModelViewTransform2.createSinglePointXYScaleMapping(modelPoint, viewPoint, scale, -scale);
  }

  static createSinglePointXYScaleMapping(
    modelPoint: Vector2,
    viewPoint: Vector2,
    xScale: number,
    yScale: number,
  ): ModelViewTransform2 {
    const offset = viewPoint.minusXY(modelPoint.x * xScale, modelPoint.y * yScale);
    return ModelViewTransform2.createOffsetXYScaleMapping(offset, xScale, yScale);
  }

  /** Stretches the box of the model over that of the view. */
  static createRectangleMapping(model: Bounds2, view: Bounds2): ModelViewTransform2 {
    return ModelViewTransform2.createSinglePointXYScaleMapping(
      model.leftTop,
      view.leftTop,
      view.width / model.width,
      view.height / model.height,
    );
  }

  /** For a model whose y points up: its `maxY` comes to the view's top. */
  static createRectangleInvertedYMapping(model: Bounds2, view: Bounds2): ModelViewTransform2 {
    return ModelViewTransform2.createSinglePointXYScaleMapping(
      model.leftBottom,
      view.leftTop,
      view.width / model.width,
      -view.height / model.height,
    );
  }

  // From model to view. The forms that take coordinates hold only without rotation and shear.

  modelToViewPosition(point: Vector2): Vector2 {
    return this.transformPosition2(point);
  }

  modelToViewXY(x: number, y: number): Vector2 {
    return new Vector2(this.transformX(x), this.transformY(y));
  }

  modelToViewX(x: number): number {
    return this.transformX(x);
  }

  modelToViewY(y: number): number {
    return this.transformY(y);
  }

  modelToViewDelta(delta: Vector2): Vector2 {
    return this.transformDelta2(delta);
  }

  modelToViewDeltaX(x: number): number {
    return this.transformDeltaX(x);
  }

  modelToViewDeltaY(y: number): number {
    return this.transformDeltaY(y);
  }

  modelToViewNormal(normal: Vector2): Vector2 {
    return this.transformNormal2(normal);
  }

  modelToViewBounds(bounds: Bounds2): Bounds2 {
    return this.transformBounds2(bounds);
  }

  modelToViewShape(shape: Shape): Shape {
    return this.transformShape(shape);
  }

  modelToViewRay(ray: Ray2): Ray2 {
    return this.transformRay2(ray);
  }

  // From view to model

  viewToModelPosition(point: Vector2): Vector2 {
    return this.inversePosition2(point);
  }

  viewToModelXY(x: number, y: number): Vector2 {
    return new Vector2(this.inverseX(x), this.inverseY(y));
  }

  viewToModelX(x: number): number {
    return this.inverseX(x);
  }

  viewToModelY(y: number): number {
    return this.inverseY(y);
  }

  viewToModelDelta(delta: Vector2): Vector2 {
    return this.inverseDelta2(delta);
  }

  viewToModelDeltaXY(x: number, y: number): Vector2 {
    return new Vector2(this.inverseDeltaX(x), this.inverseDeltaY(y));
  }

  viewToModelDeltaX(x: number): number {
    return this.inverseDeltaX(x);
  }

  viewToModelDeltaY(y: number): number {
    return this.inverseDeltaY(y);
  }

  viewToModelNormal(normal: Vector2): Vector2 {
    return this.inverseNormal2(normal);
  }

  viewToModelBounds(bounds: Bounds2): Bounds2 {
    return this.inverseBounds2(bounds);
  }

  viewToModelShape(shape: Shape): Shape {
    return this.inverseShape(shape);
  }

  viewToModelRay(ray: Ray2): Ray2 {
    return this.inverseRay2(ray);
  }
}

qorvcommon.register('ModelViewTransform2', ModelViewTransform2);
export default ModelViewTransform2;
