// A node that is drawn through WebGL by a painter of the simulation's own. A painter belongs to one context: the node
// makes one for each context that draws it, and disposes of it when that ends.
import Matrix3 from '#mox/Matrix3';
import WebGLNodeDrawable from '#vellar/display/drawables/WebGLNodeDrawable';
import type Instance from '#vellar/display/Instance';
import Renderer from '#vellar/display/Renderer';
import type SelfDrawable from '#vellar/display/SelfDrawable';
import CustomPaintedNode, { type CustomPaintedNodeOptions } from '#vellar/nodes/CustomPaintedNode';
import type CanvasContextWrapper from '#vellar/util/CanvasContextWrapper';
import Util from '#vellar/util/Util';
import vellar from '#vellar/vellar';

export type WebGLNodeOptions = CustomPaintedNodeOptions;

export interface WebGLPainter {
  /**
   * `modelView` maps the node's local frame to the pixels of the target, `projection` those to clip coordinates.
   * Returns `WebGLNode.PAINTED_SOMETHING` or `WebGLNode.PAINTED_NOTHING`.
   */
  paint(modelView: Matrix3, projection: Matrix3): number;
  /** Releases the painter's programs, buffers and textures. */
  dispose(): void;
}

/** A painter for a subclass may ask for that subclass as its `node`. */
export type WebGLPainterType<N extends WebGLNode = WebGLNode> = new (
  gl: WebGLRenderingContext,
  node: N,
) => WebGLPainter;

class WebGLNode extends CustomPaintedNode {
  static readonly PAINTED_NOTHING = 0;
  static readonly PAINTED_SOMETHING = 1;

  readonly painterType: WebGLPainterType;

  constructor(painterType: WebGLPainterType<never>, options?: WebGLNodeOptions) {
    super();
    this.painterType = painterType as WebGLPainterType;
    this.setRendererBitmask(Renderer.bitmaskWebGL);
    this.mutate(options);
  }

  /** Paints on a WebGL canvas of the target's size and copies that over. Without WebGL, nothing is painted. */
  override renderToCanvasSelf({ context }: CanvasContextWrapper, matrix: Matrix3): void {
    const { width, height } = context.canvas;
    const canvas = Object.assign(document.createElement('canvas'), { width, height });
    const gl = width > 0 && height > 0 && canvas.getContext('webgl', { antialias: true, preserveDrawingBuffer: true });
    if (!gl) {
      return;
    }
    try {
      this.paintOnce(gl, matrix);
      context.save();
      context.setTransform(1, 0, 0, 1, 0, 0);
      context.drawImage(canvas, 0, 0);
      context.restore();
    } finally {
      // A page may hold only some 16 contexts. Beyond that the browser drops the oldest, which is the display's.
      gl.getExtension('WEBGL_lose_context')?.loseContext();
    }
  }

  override createWebGLDrawable(renderer: number, instance: Instance): SelfDrawable {
    return WebGLNodeDrawable.createFromPool(renderer, instance);
  }

  private paintOnce(gl: WebGLRenderingContext, matrix: Matrix3): void {
    const { width, height } = gl.canvas;
    Util.applyWebGLContextDefaults(gl);
    gl.viewport(0, 0, width, height);
    const painter = new this.painterType(gl, this);
    try {
      painter.paint(matrix.copy(), Matrix3.affine(2 / width, 0, -1, 0, -2 / height, 1));
    } finally {
      painter.dispose();
    }
    gl.flush();
  }
}

vellar.register('WebGLNode', WebGLNode);
export default WebGLNode;
