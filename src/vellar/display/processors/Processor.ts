// Draws the drawables of one kind for a WebGL block, a batch at a time: neighbors that one call can draw together.
import type WebGLSelfDrawable from '#vellar/display/WebGLSelfDrawable';
import vellar from '#vellar/vellar';

abstract class Processor<D extends WebGLSelfDrawable = WebGLSelfDrawable> {
  /** Called with every new context. */
  initializeContext(_gl: WebGLRenderingContext): void {}

  /** Forgets all drawables. */
  clear(): void {}

  /** Takes the next drawable in paint order. */
  processDrawable(_drawable: D): void {}

  /** A drawable that was processed before has changed, but is still in the same batch. */
  refreshDrawable(_drawable: D): void {}

  abstract canShareBatch(a: D, b: D): boolean;

  /** Draws `count` drawables, starting with `first`, in the order in which they were processed. */
  abstract draw(first: D, count: number): void;
}

vellar.register('Processor', Processor);
export default Processor;
