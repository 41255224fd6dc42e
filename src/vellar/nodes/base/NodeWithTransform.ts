// Where a node stands: the matrix that places its local frame in its parent's, and the mappings between those two
// frames and the global one.
import type Bounds2 from '#mox/Bounds2';
import Matrix3 from '#mox/Matrix3';
import Transform3 from '#mox/Transform3';
import type Vector2 from '#mox/Vector2';
import NodeWithEvents from '#vellar/nodes/base/NodeWithEvents';
import { definePlacementMethods, type PlacementMethods } from '#vellar/nodes/base/placement';
import type Node from '#vellar/nodes/Node';
import vellar from '#vellar/vellar';

// A transform multiplies a matrix in before it calls anyone, so all nodes can share this one.
const scratchMatrix = new Matrix3();

/** Tells its node of every change, also of those made on the transform directly. */
class NodeTransform extends Transform3 {
  private readonly node: NodeWithTransform;

  constructor(node: NodeWithTransform) {
    super();
    this.node = node;
  }

  /** Stores the very numbers, which adding a difference would not. One that is not a number changes nothing. */
  moveOriginTo(wantedX: number, wantedY: number): void {
    const { matrix } = this;
    const x = Number.isNaN(wantedX) ? matrix.m02 : wantedX;
    const y = Number.isNaN(wantedY) ? matrix.m12 : wantedY;
    if (x !== matrix.m02 || y !== matrix.m12) {
      matrix.set02(0).set12(0);
      this.prependTranslation(x, y);
    }
  }

  override invalidate(): void {
    super.invalidate();
    this.node.onTransformChange();
  }
}

// biome-ignore lint/correctness/noUnusedVariables: it merges with the class.
interface NodeWithTransform extends PlacementMethods {}

// biome-ignore lint/suspicious/noUnsafeDeclarationMerging: these members are made from a table, below the class.
abstract class NodeWithTransform extends NodeWithEvents {
  private readonly _transform: NodeTransform = new NodeTransform(this);

  abstract getParent(): Node | null;
  abstract getBounds(): Bounds2;
  abstract onTransformChange(): void;

  // ---- Transform. An operation acts in the local frame, or, when it is prepended, in the parent's.

  getTransform(): Transform3 {
    return this._transform;
  }

  getMatrix(): Matrix3 {
    return this._transform.getMatrix();
  }

  setMatrix(matrix: Matrix3): this {
    this._transform.setMatrix(matrix);
    return this;
  }

  resetTransform(): this {
    return this.setMatrix(Matrix3.IDENTITY);
  }

  appendMatrix(matrix: Matrix3): this {
    this._transform.append(matrix);
    return this;
  }

  prependMatrix(matrix: Matrix3): this {
    this._transform.prepend(matrix);
    return this;
  }

  prependTranslation(x: number, y: number): this {
    if (x || y) {
      this._transform.prependTranslation(x || 0, y || 0);
    }
    return this;
  }

  translate(offset: Vector2, prepend?: boolean): this;
  translate(x: number, y: number, prepend?: boolean): this;
  translate(x: number | Vector2, second?: number | boolean, prepend = false): this {
    if (typeof x !== 'number') {
      return this.translate(x.x, x.y, second === true);
    }
    const y = second as number;
    if (prepend) {
      return this.prependTranslation(x, y);
    }
    return x || y ? this.appendMatrix(scratchMatrix.setToTranslation(x || 0, y || 0)) : this;
  }

  scale(factor: number | Vector2, prepend?: boolean): this;
  scale(x: number, y: number, prepend?: boolean): this;
  scale(x: number | Vector2, y?: number | boolean, prepend = false): this {
    if (typeof x !== 'number') {
      return this.scale(x.x, x.y, y === true);
    }
    if (typeof y !== 'number') {
      return this.scale(x, x, y);
    }
    return x === 1 && y === 1 ? this : this.multiplyTransform(scratchMatrix.setToScale(x, y), prepend);
  }

  rotate(angle: number, prepend = false): this {
    return angle % (2 * Math.PI) === 0 ? this : this.multiplyTransform(scratchMatrix.setToRotationZ(angle), prepend);
  }

  /** Turns about a point of the parent's frame. */
  rotateAround(point: Vector2, angle: number): this {
    return this.prependMatrix(Matrix3.rotationAroundPoint(angle, point));
  }

  getX(): number {
    return this._transform.matrix.m02;
  }

  setX(x: number): this {
    this._transform.moveOriginTo(x, this._transform.matrix.m12);
    return this;
  }

  getY(): number {
    return this._transform.matrix.m12;
  }

  setY(y: number): this {
    this._transform.moveOriginTo(this._transform.matrix.m02, y);
    return this;
  }

  getTranslation(): Vector2 {
    return this.getMatrix().getTranslation();
  }

  setTranslation(translation: Vector2): this;
  setTranslation(x: number, y: number): this;
  setTranslation(x: number | Vector2, y = 0): this {
    if (typeof x === 'number') {
      this._transform.moveOriginTo(x, y);
    } else {
      this._transform.moveOriginTo(x.x, x.y);
    }
    return this;
  }

  getRotation(): number {
    return this.getMatrix().getRotation();
  }

  setRotation(angle: number): this {
    return this.appendMatrix(scratchMatrix.setToRotationZ(angle - this.getRotation()));
  }

  getScaleVector(): Vector2 {
    return this.getMatrix().getScaleVector();
  }

  /** Gives the local axes these lengths; a negative one turns its axis around. An axis of length 0 stays as it is. */
  setScaleMagnitude(magnitude: number | Vector2): this;
  setScaleMagnitude(x: number, y: number): this;
  setScaleMagnitude(x: number | Vector2, y?: number): this {
    if (typeof x !== 'number') {
      return this.setScaleMagnitude(x.x, x.y);
    }
    const now = this.getScaleVector();
    return this.appendMatrix(scratchMatrix.setToScale(now.x ? x / now.x : 1, now.y ? (y ?? x) / now.y : 1));
  }

  // ---- Frames. The global frame is the parent frame of the root that the first parents lead to.

  localToParentPoint(point: Vector2): Vector2 {
    return this._transform.transformPosition2(point);
  }

  localToParentBounds(bounds: Bounds2): Bounds2 {
    return this._transform.transformBounds2(bounds);
  }

  parentToLocalPoint(point: Vector2): Vector2 {
    return this._transform.inversePosition2(point);
  }

  parentToLocalBounds(bounds: Bounds2): Bounds2 {
    return this._transform.inverseBounds2(bounds);
  }

  /** In place. */
  transformBoundsFromLocalToParent(bounds: Bounds2): Bounds2 {
    return bounds.transform(this.getMatrix());
  }

  /** In place. */
  transformBoundsFromParentToLocal(bounds: Bounds2): Bounds2 {
    return bounds.transform(this._transform.getInverse());
  }

  getLocalToGlobalMatrix(): Matrix3 {
    return (this.getParent()?.getLocalToGlobalMatrix() ?? Matrix3.identity()).multiplyMatrix(this.getMatrix());
  }

  getGlobalToLocalMatrix(): Matrix3 {
    return this.getLocalToGlobalMatrix().invert();
  }

  /** From the local frame to the global one, as it is now. */
  getUniqueTransform(): Transform3 {
    return new Transform3(this.getLocalToGlobalMatrix());
  }

  localToGlobalPoint(point: Vector2): Vector2 {
    return this.parentToGlobalPoint(this.localToParentPoint(point));
  }

  globalToLocalPoint(point: Vector2): Vector2 {
    return this.parentToLocalPoint(this.globalToParentPoint(point));
  }

  localToGlobalBounds(bounds: Bounds2): Bounds2 {
    return bounds.transformed(this.getLocalToGlobalMatrix());
  }

  globalToLocalBounds(bounds: Bounds2): Bounds2 {
    return bounds.transformed(this.getGlobalToLocalMatrix());
  }

  parentToGlobalPoint(point: Vector2): Vector2 {
    return this.getParent()?.localToGlobalPoint(point) ?? point;
  }

  globalToParentPoint(point: Vector2): Vector2 {
    return this.getParent()?.globalToLocalPoint(point) ?? point;
  }

  parentToGlobalBounds(bounds: Bounds2): Bounds2 {
    return this.getParent()?.localToGlobalBounds(bounds) ?? bounds;
  }

  globalToParentBounds(bounds: Bounds2): Bounds2 {
    return this.getParent()?.globalToLocalBounds(bounds) ?? bounds;
  }

  getGlobalBounds(): Bounds2 {
    return this.parentToGlobalBounds(this.getBounds());
  }

  /** The other node's bounds in this node's local frame. */
  boundsOf(other: Node): Bounds2 {
    return this.globalToLocalBounds(other.getGlobalBounds());
  }

  /** This node's bounds in the other node's local frame. */
  boundsTo(other: Node): Bounds2 {
    return other.globalToLocalBounds(this.getGlobalBounds());
  }

  private multiplyTransform(matrix: Matrix3, prepend: boolean): this {
    return prepend ? this.prependMatrix(matrix) : this.appendMatrix(matrix);
  }
}

definePlacementMethods(NodeWithTransform.prototype);

vellar.register('NodeWithTransform', NodeWithTransform);
export default NodeWithTransform;
