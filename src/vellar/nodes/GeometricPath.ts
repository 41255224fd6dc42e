// The base of the paths that keep a few numbers in place of a shape: rectangles, circles and lines. They find their
// bounds and paint themselves from those numbers, and build a shape only when somebody asks for one.
import type Shape from '#quask/Shape';
import type { MarkOf } from '#vellar/nodes/Paintable';
import Path from '#vellar/nodes/Path';
import vellar from '#vellar/vellar';

abstract class GeometricPath extends Path {
  /** Immutable, and the same object until the geometry changes. */
  override getShape(): Shape {
    this._shape ??= this.createShape().makeImmutable();
    return this._shape;
  }

  override hasShape(): boolean {
    return true;
  }

  /** Takes only null, which changes nothing. */
  override setShape(shape: Shape | string | null): this {
    if (shape !== null) {
      throw new Error(`Cannot set the shape of a vellar.${this.kindName} to something non-null`);
    }
    return this;
  }

  override invalidateShape(): void {
    this._shape = null;
    this.invalidatePath();
    this.invalidateSupportedRenderers();
  }

  /** For error messages; a subclass of a kind keeps the kind's name. */
  protected abstract get kindName(): string;

  protected abstract createShape(): Shape;

  /** Every setter of the geometry ends here. */
  protected geometryChanged(mark: MarkOf<this>): void {
    this.markDrawables(mark);
    this.invalidateShape();
  }

  /** How far the self bounds reach beyond the outline, whatever the bounds method. */
  protected getStrokeMargin(): number {
    return this.hasStroke() ? this.getLineWidth() / 2 : 0;
  }
}

vellar.register('GeometricPath', GeometricPath);
export default GeometricPath;
