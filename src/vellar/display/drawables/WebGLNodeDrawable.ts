// A `WebGLNode` in a WebGL block. It holds the node's painter for that block's present context. It has no marks: the
// node's `invalidatePaint` makes it dirty.
import Matrix3 from '#mox/Matrix3';
import { registerDrawable } from '#vellar/display/drawables/registerDrawable';
import Renderer from '#vellar/display/Renderer';
import type WebGLBlock from '#vellar/display/WebGLBlock';
import WebGLSelfDrawable from '#vellar/display/WebGLSelfDrawable';
import type WebGLNode from '#vellar/nodes/WebGLNode';
import type { WebGLPainter } from '#vellar/nodes/WebGLNode';

// A painter gets copies of the matrices, which it is free to change.
const scratchModelView = new Matrix3();
const scratchProjection = new Matrix3();

class WebGLNodeDrawable extends WebGLSelfDrawable<WebGLNode> {
  readonly webglRenderer = Renderer.webglCustom;

  /** Made by the first update in a context. */
  private painter: WebGLPainter | null = null;

  private readonly contextListener = () => {
    this.disposePainter();
    this.markDirty();
  };

  override onAddToBlock(block: WebGLBlock): void {
    block.glChangedEmitter.addListener(this.contextListener);
    this.markDirty();
  }

  override onRemoveFromBlock(block: WebGLBlock): void {
    block.glChangedEmitter.removeListener(this.contextListener);
    this.disposePainter();
  }

  override update(): boolean {
    if (!super.update()) {
      return false;
    }
    this.painter ??= new this.node.painterType(this.parentDrawable!.gl!, this.node);
    return true;
  }

  draw(): void {
    scratchModelView.set(this.instance.getDrawingMatrix());
    scratchProjection.set(this.parentDrawable!.projectionMatrix);
    this.painter?.paint(scratchModelView, scratchProjection);
  }

  private disposePainter(): void {
    this.painter?.dispose();
    this.painter = null;
  }
}

export default registerDrawable('WebGLNodeDrawable', WebGLNodeDrawable);
