// A drawable in a Canvas block. The block paints its whole run again when any of its drawables is dirty, so all that
// one has to do is to become dirty: with a mark of its node, a move, or a change of visibility.
import type Matrix3 from '#mox/Matrix3';
import type Instance from '#vellar/display/Instance';
import SelfDrawable from '#vellar/display/SelfDrawable';
import type Node from '#vellar/nodes/Node';
import type CanvasContextWrapper from '#vellar/util/CanvasContextWrapper';
import vellar from '#vellar/vellar';

abstract class CanvasSelfDrawable<N extends Node = Node> extends SelfDrawable<N> {
  // A move leaves the drawable nothing to update, so it is not queued: only the block has to know.
  private readonly transformListener = () => this.parentDrawable?.markDirty();

  override initialize(renderer: number, instance: Instance): void {
    super.initialize(renderer, instance);
    instance.relativeTransform.addListener(this.transformListener);
  }

  /** The context is already in the node's local frame. */
  paintCanvas(wrapper: CanvasContextWrapper, node: N, matrix: Matrix3): void {
    node.canvasPaintSelf(wrapper, matrix);
  }

  override updateSelfVisibility(): void {
    super.updateSelfVisibility();
    this.markDirty();
  }

  override dispose(): void {
    this.instance.relativeTransform.removeListener(this.transformListener);
    super.dispose();
  }
}

vellar.register('CanvasSelfDrawable', CanvasSelfDrawable);
export default CanvasSelfDrawable;
