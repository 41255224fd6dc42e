// The base of `CanvasNode` and `WebGLNode`, whose pictures are drawn by a simulation's own code. The node knows
// nothing of the picture but the bounds that it is told, and pointers pass through it.
import type Bounds2 from '#mox/Bounds2';
import type Vector2 from '#mox/Vector2';
import optionKeys from '#qorv-core/optionKeys';
import Node, { type NodeOptions } from '#vellar/nodes/Node';
import vellar from '#vellar/vellar';

export interface CustomPaintedNodeOptions extends NodeOptions {
  canvasBounds?: Bounds2;
}

abstract class CustomPaintedNode extends Node {
  static override _mutatorKeys = [
    ...optionKeys<CustomPaintedNodeOptions, NodeOptions>({ canvasBounds: true }),
    ...Node._mutatorKeys,
  ];

  declare readonly optionsType: CustomPaintedNodeOptions;

  /**
   * Makes these the self bounds. Nothing clips the picture to them, but what lies outside may be cut off. Call
   * `invalidatePaint` next, to have the picture drawn anew.
   */
  setCanvasBounds(bounds: Bounds2): this {
    this.invalidateSelf(bounds);
    return this;
  }

  getCanvasBounds(): Bounds2 {
    return this.getSelfBounds();
  }

  get canvasBounds(): Bounds2 {
    return this.getCanvasBounds();
  }

  set canvasBounds(bounds: Bounds2) {
    this.setCanvasBounds(bounds);
  }

  /** Call this whenever the picture has changed. */
  invalidatePaint(): void {
    for (const drawable of this._drawables) {
      drawable.markDirty();
    }
  }

  override isPainted(): boolean {
    return true;
  }

  override containsPointSelf(_point: Vector2): boolean {
    return false;
  }
}

vellar.register('CustomPaintedNode', CustomPaintedNode);
export default CustomPaintedNode;
