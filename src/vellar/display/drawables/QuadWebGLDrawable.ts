// The base of the WebGL drawables that cover a rectangle of their node with two triangles. They keep no vertices:
// they write them into the array of their block's processor.
import Bounds2 from '#mox/Bounds2';
import type WebGLBlock from '#vellar/display/WebGLBlock';
import WebGLSelfDrawable from '#vellar/display/WebGLSelfDrawable';
import type Node from '#vellar/nodes/Node';
import vellar from '#vellar/vellar';

// The corner of each vertex: upper left, lower left, upper right; then upper right, lower left, lower right.
const IS_RIGHT = [false, false, true, true, false, true];
const IS_LOWER = [false, true, false, false, true, true];

abstract class QuadWebGLDrawable<N extends Node = Node> extends WebGLSelfDrawable<N> {
  static readonly VERTEX_COUNT = IS_RIGHT.length;

  /** Its place among the processor's vertices. */
  firstVertex = 0;

  /** In the node's local frame. */
  protected readonly quad = new Bounds2(0, 0, 0, 0);

  override update(): boolean {
    if (!super.update()) {
      return false;
    }
    const block = this.parentDrawable!;
    this.updateQuad(this.node, block);
    block.refreshDrawable(this);
    return true;
  }

  /** Each vertex takes `stride` floats: its position in the block's frame, then the kind's own attributes. */
  writeVertices(array: Float32Array, start: number, stride: number): void {
    const { m00, m01, m02, m10, m11, m12 } = this.instance.getDrawingMatrix();
    const { minX, minY, maxX, maxY } = this.quad;
    for (let vertex = 0, index = start; vertex < IS_RIGHT.length; vertex++, index += stride) {
      const x = IS_RIGHT[vertex] ? maxX : minX;
      const y = IS_LOWER[vertex] ? maxY : minY;
      array[index] = m00 * x + m01 * y + m02;
      array[index + 1] = m10 * x + m11 * y + m12;
      this.writeAttributes(array, index + 2, IS_RIGHT[vertex], IS_LOWER[vertex]);
    }
  }

  /** Reads from the node what the flags name. */
  protected abstract updateQuad(node: N, block: WebGLBlock): void;

  protected abstract writeAttributes(array: Float32Array, index: number, isRight: boolean, isLower: boolean): void;
}

vellar.register('QuadWebGLDrawable', QuadWebGLDrawable);
export default QuadWebGLDrawable;
