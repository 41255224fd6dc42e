// A drawable in a WebGL block. Its `webglRenderer` names the processor that draws it. The block draws its whole run
// again when any drawable is dirty, but sorts the run into draw calls only when it is told to.
import type Instance from '#vellar/display/Instance';
import SelfDrawable from '#vellar/display/SelfDrawable';
import type WebGLBlock from '#vellar/display/WebGLBlock';
import type Node from '#vellar/nodes/Node';
import vellar from '#vellar/vellar';

abstract class WebGLSelfDrawable<N extends Node = Node> extends SelfDrawable<N> {
  declare parentDrawable: WebGLBlock | null;

  /** `Renderer.webglCustom`, `webglTexturedTriangles` or `webglVertexColorPolygons`. */
  abstract readonly webglRenderer: number;

  private readonly transformListener = () => this.markDirty();

  override initialize(renderer: number, instance: Instance): void {
    super.initialize(renderer, instance);
    instance.relativeTransform.addListener(this.transformListener);
  }

  onAddToBlock(_block: WebGLBlock): void {}

  /** Gives back all that the drawable holds in the block and its context. It always comes before `dispose`. */
  onRemoveFromBlock(_block: WebGLBlock): void {}

  /** When the answer changes, the block's batches have to be marked dirty. */
  isDrawn(): boolean {
    return this.visible;
  }

  override updateSelfVisibility(): void {
    super.updateSelfVisibility();
    this.parentDrawable?.markBatchesDirty();
    this.markDirty();
  }

  override dispose(): void {
    this.instance.relativeTransform.removeListener(this.transformListener);
    super.dispose();
  }
}

vellar.register('WebGLSelfDrawable', WebGLSelfDrawable);
export default WebGLSelfDrawable;
