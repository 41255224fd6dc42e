// A `CanvasNode` in a Canvas block. It has no marks: the node's `invalidatePaint` makes it dirty.
import type Matrix3 from '#mox/Matrix3';
import CanvasSelfDrawable from '#vellar/display/CanvasSelfDrawable';
import { registerDrawable } from '#vellar/display/drawables/registerDrawable';
import type CanvasNode from '#vellar/nodes/CanvasNode';
import type CanvasContextWrapper from '#vellar/util/CanvasContextWrapper';

class CanvasNodeDrawable extends CanvasSelfDrawable<CanvasNode> {
  override paintCanvas(wrapper: CanvasContextWrapper, node: CanvasNode, matrix: Matrix3): void {
    if (!node.getCanvasBounds().isEmpty()) {
      super.paintCanvas(wrapper, node, matrix);
    }
  }
}

export default registerDrawable('CanvasNodeDrawable', CanvasNodeDrawable);
