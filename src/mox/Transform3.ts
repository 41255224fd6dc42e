// A 2D transform that can change: a matrix, the matrices derived from it, and a "change" event. `transform…` maps
// from the local frame into the parent's, `inverse…` back. Derived matrices are made and computed only when asked
// for, since most nodes never need one.
import type Bounds2 from '#mox/Bounds2';
import Matrix3 from '#mox/Matrix3';
import mox from '#mox/mox';
import Ray2 from '#mox/Ray2';
import type Vector2 from '#mox/Vector2';
import Events from '#pulvo/Events';
import type Shape from '#quask/Shape';

export interface Transform3Events {
  change: [];
}

const scratchProduct = new Matrix3();

class Transform3 extends Events<Transform3Events> {
  /** Always the same object. Whoever changes it directly calls `invalidate`. */
  readonly matrix = new Matrix3();

  private inverse: Matrix3 | null = null;
  private matrixTransposed: Matrix3 | null = null;
  private inverseTransposed: Matrix3 | null = null;
  private inverseValid = false;
  private transposeValid = false;
  private inverseTransposeValid = false;

  /** The matrix is copied. */
  constructor(matrix?: Matrix3) {
    super();
    if (matrix) {
      this.matrix.set(matrix);
    }
  }

  // Changes. Each ends in `invalidate`, also when the matrix comes out the same.

  setMatrix(matrix: Matrix3): void {
    this.matrix.set(matrix);
    this.invalidate();
  }

  /** `matrix` acts after this transform. */
  prepend(matrix: Matrix3): void {
    this.matrix.set(scratchProduct.set(matrix).multiplyMatrix(this.matrix));
    this.invalidate();
  }

  /** `matrix` acts before this transform. */
  append(matrix: Matrix3): void {
    this.matrix.multiplyMatrix(matrix);
    this.invalidate();
  }

  prependTranslation(x: number, y: number): void {
    this.matrix.prependTranslation(x, y);
    this.invalidate();
  }

  prependTransform(transform: Transform3): void {
    this.prepend(transform.matrix);
  }

  appendTransform(transform: Transform3): void {
    this.append(transform.matrix);
  }

  invalidate(): void {
    this.inverseValid = false;
    this.transposeValid = false;
    this.inverseTransposeValid = false;
    this.trigger('change');
  }

  // Queries. The matrices are the transform's own and change with it: read them, or copy them.

  getMatrix(): Matrix3 {
    return this.matrix;
  }

  /** Throws, each time, while the matrix cannot be inverted. */
  getInverse(): Matrix3 {
    this.inverse ??= new Matrix3();
    if (!this.inverseValid) {
      this.inverse.set(this.matrix).invert();
      this.inverseValid = true;
    }
    return this.inverse;
  }

  getMatrixTransposed(): Matrix3 {
    this.matrixTransposed ??= new Matrix3();
    if (!this.transposeValid) {
      this.matrixTransposed.set(this.matrix).transpose();
      this.transposeValid = true;
    }
    return this.matrixTransposed;
  }

  getInverseTransposed(): Matrix3 {
    this.inverseTransposed ??= new Matrix3();
    if (!this.inverseTransposeValid) {
      this.inverseTransposed.set(this.getInverse()).transpose();
      this.inverseTransposeValid = true;
    }
    return this.inverseTransposed;
  }

  /** Looks at the tag of the matrix alone. */
  isIdentity(): boolean {
    return this.matrix.isFastIdentity();
  }

  isFinite(): boolean {
    return this.matrix.isFinite();
  }

  /** A plain `Transform3` without listeners, whatever the class of this one. */
  copy(): Transform3 {
    return new Transform3(this.matrix);
  }

  /** Replaces the transform of the context. */
  applyToCanvasContext(context: CanvasTransform): void {
    this.matrix.canvasSetTransform(context);
  }

  // From the local frame into the parent's. The forms for one coordinate hold only without rotation and shear.

  transformPosition2(point: Vector2): Vector2 {
    return this.matrix.timesVector2(point);
  }

  transformDelta2(delta: Vector2): Vector2 {
    return this.matrix.timesRelativeVector2(delta);
  }

  /** A unit vector that is perpendicular to the mapped surface. */
  transformNormal2(normal: Vector2): Vector2 {
    return this.getInverse().timesTransposeVector2(normal).normalize();
  }

  transformX(x: number): number {
    const { m00, m02 } = this.matrix;
    return m00 * x + m02;
  }

  transformY(y: number): number {
    const { m11, m12 } = this.matrix;
    return m11 * y + m12;
  }

  transformDeltaX(x: number): number {
    return this.matrix.m00 * x;
  }

  transformDeltaY(y: number): number {
    return this.matrix.m11 * y;
  }

  transformBounds2(bounds: Bounds2): Bounds2 {
    return bounds.transformed(this.matrix);
  }

  transformShape(shape: Shape): Shape {
    return shape.transformed(this.matrix);
  }

  transformRay2(ray: Ray2): Ray2 {
    return new Ray2(this.transformPosition2(ray.position), this.transformDelta2(ray.direction).normalize());
  }

  // From the parent's frame into the local one

  inversePosition2(point: Vector2): Vector2 {
    return this.getInverse().timesVector2(point);
  }

  inverseDelta2(delta: Vector2): Vector2 {
    return this.getInverse().timesRelativeVector2(delta);
  }

  inverseNormal2(normal: Vector2): Vector2 {
    return this.matrix.timesTransposeVector2(normal).normalize();
  }

  inverseX(x: number): number {
    const { m00, m02 } = this.getInverse();
    return m00 * x + m02;
  }

  inverseY(y: number): number {
    const { m11, m12 } = this.getInverse();
    return m11 * y + m12;
  }

  inverseDeltaX(x: number): number {
    return this.getInverse().m00 * x;
  }

  inverseDeltaY(y: number): number {
    return this.getInverse().m11 * y;
  }

  inverseBounds2(bounds: Bounds2): Bounds2 {
    return bounds.transformed(this.getInverse());
  }

  inverseShape(shape: Shape): Shape {
    return shape.transformed(this.getInverse());
  }

  inverseRay2(ray: Ray2): Ray2 {
    return new Ray2(this.inversePosition2(ray.position), this.inverseDelta2(ray.direction).normalize());
  }
}

mox.register('Transform3', Transform3);
export default Transform3;
