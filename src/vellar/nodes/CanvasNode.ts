// A node that draws itself on a canvas. A subclass overrides `paintCanvas`, gives `canvasBounds` and calls
// `invalidatePaint` when its picture changes.

import type Matrix3 from '#mox/Matrix3';
import CanvasNodeDrawable from '#vellar/display/drawables/CanvasNodeDrawable';
import type Instance from '#vellar/display/Instance';
import Renderer from '#vellar/display/Renderer';
import type SelfDrawable from '#vellar/display/SelfDrawable';
import CustomPaintedNode, { type CustomPaintedNodeOptions } from '#vellar/nodes/CustomPaintedNode';
import type CanvasContextWrapper from '#vellar/util/CanvasContextWrapper';
import vellar from '#vellar/vellar';

export type CanvasNodeOptions = CustomPaintedNodeOptions;

const SOLID_LINE: number[] = [];

class CanvasNode extends CustomPaintedNode {
  constructor(options?: CanvasNodeOptions) {
    super();
    this.setRendererBitmask(Renderer.bitmaskCanvas);
    this.mutate(options);
  }

  /**
   * Draws in the node's local frame, starting from the fill, stroke and line styles of a new context. It may leave any
   * state changed, but restores as often as it saves. It runs whenever anything on the same canvas has changed.
   */
  paintCanvas(_context: CanvasRenderingContext2D): void {
    throw new Error('CanvasNode needs paintCanvas implemented');
  }

  // Past the wrapper, whose memory of the styles is right again after the restore.
  override canvasPaintSelf({ context }: CanvasContextWrapper, _matrix: Matrix3): void {
    context.save();
    context.fillStyle = 'black';
    context.strokeStyle = 'black';
    context.lineWidth = 1;
    context.lineCap = 'butt';
    context.lineJoin = 'miter';
    context.setLineDash(SOLID_LINE);
    context.lineDashOffset = 0;
    context.miterLimit = 10;
    try {
      this.paintCanvas(context);
    } finally {
      context.restore();
    }
  }

  override createCanvasDrawable(renderer: number, instance: Instance): SelfDrawable {
    return CanvasNodeDrawable.createFromPool(renderer, instance);
  }
}

vellar.register('CanvasNode', CanvasNode);
export default CanvasNode;
