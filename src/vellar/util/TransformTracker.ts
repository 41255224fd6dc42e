// Follows the matrix from the last node of a trail to its root's local frame. Listeners hear of every change at
// once; the product is computed when it is asked for, from the first node that changed on.
import Matrix3 from '#mox/Matrix3';
import ListenerList from '#pulvo/ListenerList';
import type Trail from '#vellar/util/Trail';
import vellar from '#vellar/vellar';

export interface TransformTrackerOptions {
  /** True: hears the nodes as a static listener, that is after their normal ones. */
  isStatic?: boolean;
}

class TransformTracker {
  /** Kept, not copied: it must not change while it is tracked. */
  readonly trail: Trail;

  private readonly _isStatic: boolean;
  private readonly _listeners = new ListenerList<[]>();

  /** One level for each node after the root. Its matrix is the product from the first level down to it. */
  private readonly _levels;

  /** The first level whose matrix is out of date. */
  private _dirtyIndex = 0;

  constructor(trail: Trail, options?: TransformTrackerOptions) {
    this.trail = trail;
    this._isStatic = options?.isStatic ?? false;
    this._levels = trail.nodes.slice(1).map((node, index) => ({
      node,
      matrix: Matrix3.identity(),
      listener: () => this.onTransformChange(index),
    }));
    for (const { node, listener } of this._levels) {
      node[this._isStatic ? 'onStatic' : 'on']('transform', listener);
    }
  }

  dispose(): void {
    for (const { node, listener } of this._levels) {
      node[this._isStatic ? 'offStatic' : 'off']('transform', listener);
    }
  }

  addListener(listener: () => void): void {
    this._listeners.add(listener);
  }

  removeListener(listener: () => void): void {
    this._listeners.remove(listener);
  }

  notifyListeners(): void {
    this._listeners.emit();
  }

  onTransformChange(levelIndex: number): void {
    this._dirtyIndex = Math.min(this._dirtyIndex, levelIndex);
    this.notifyListeners();
  }

  /** The tracker's own matrix, which the next call may change: read it, or copy it. */
  getMatrix(): Matrix3 {
    for (; this._dirtyIndex < this._levels.length; this._dirtyIndex++) {
      const { node, matrix } = this._levels[this._dirtyIndex];
      matrix.set(this.productOfFirst(this._dirtyIndex)).multiplyMatrix(node.getMatrix());
    }
    return this.productOfFirst(this._levels.length);
  }

  get matrix(): Matrix3 {
    return this.getMatrix();
  }

  private productOfFirst(levelCount: number): Matrix3 {
    return levelCount > 0 ? this._levels[levelCount - 1].matrix : Matrix3.IDENTITY;
  }
}

vellar.register('TransformTracker', TransformTracker);
export default TransformTracker;
