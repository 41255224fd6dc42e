// Draws a run of WebGL drawables into one canvas, all of them again whenever one is dirty.
// It sorts the run into batches, each one call of a processor, and keeps them until the order or the members change.
//
// A browser may take the context away at any time. The block then hides its canvas until the context is restored or
// a new canvas has one, and makes programs, buffers and textures anew from what it keeps outside the context.
import Bounds2 from '#mox/Bounds2';
import Matrix3 from '#mox/Matrix3';
import Emitter from '#pulvo/Emitter';
import Poolable from '#qorv-core/Poolable';
import type BackboneDrawable from '#vellar/display/BackboneDrawable';
import type Drawable from '#vellar/display/Drawable';
import FittedBlock from '#vellar/display/FittedBlock';
import CustomProcessor from '#vellar/display/processors/CustomProcessor';
import type Processor from '#vellar/display/processors/Processor';
import TexturedTrianglesProcessor from '#vellar/display/processors/TexturedTrianglesProcessor';
import VertexColorPolygons from '#vellar/display/processors/VertexColorPolygons';
import Renderer from '#vellar/display/Renderer';
import type WebGLSelfDrawable from '#vellar/display/WebGLSelfDrawable';
import SpriteSheet, { type Picture, type Sprite } from '#vellar/util/SpriteSheet';
import Util from '#vellar/util/Util';
import vellar from '#vellar/vellar';

// Each pooled block keeps a context. More: a page nears the 16 beyond which browsers drop the oldest.
// Fewer: a block that comes and goes compiles its shaders each time.
const POOL_SIZE = 2;

interface Batch {
  readonly processor: Processor;
  readonly first: WebGLSelfDrawable;
  count: number;
}

class WebGLBlock extends FittedBlock<WebGLSelfDrawable> {
  declare static createFromPool: (backbone: BackboneDrawable, first: Drawable) => WebGLBlock;
  declare static pool: WebGLBlock[];

  static readonly CustomProcessor = CustomProcessor;
  static readonly VertexColorPolygons = VertexColorPolygons;
  static readonly TexturedTrianglesProcessor = TexturedTrianglesProcessor;

  /** Holds the canvas, so that the layer does not notice a new one. */
  readonly domElement = document.createElement('div');

  // Both are null as long as the browser has granted no context.
  canvas: HTMLCanvasElement | null = null;
  gl: WebGLRenderingContext | null = null;

  /** Fires when a new or restored context is ready. */
  readonly glChangedEmitter = new Emitter();

  /** From the block's frame to clip coordinates. */
  readonly projectionMatrix = new Matrix3();

  /** Canvas pixels for each CSS pixel. */
  backingScale = 1;

  readonly spriteSheets: SpriteSheet[] = [];

  private readonly projectionMatrixArray = new Float32Array(9);
  private readonly processors: Readonly<Record<number, Processor>> = {
    [Renderer.webglCustom]: new CustomProcessor(),
    [Renderer.webglVertexColorPolygons]: new VertexColorPolygons(this.projectionMatrixArray),
    [Renderer.webglTexturedTriangles]: new TexturedTrianglesProcessor(this.projectionMatrixArray),
  };

  /** Null when the run has to be sorted again. */
  private batches: Batch[] | null = null;

  /** The last `webglScale` hint of a drawable that had the block to itself. */
  private hintedScale = 1;
  private rebuildTimeout = 0;

  private readonly canvasListeners = {
    webglcontextlost: (event: globalThis.Event) => this.onContextLoss(event),
    webglcontextrestored: () => this.setupContext(this.gl!),
  };

  constructor() {
    super();
    this.domElement.className = 'webgl-container';
    Object.assign(this.domElement.style, FittedBlock.ELEMENT_STYLE);
  }

  get isContextLost(): boolean {
    return this.gl?.isContextLost() ?? true;
  }

  override initialize(backbone: BackboneDrawable, first: WebGLSelfDrawable): void {
    super.initialize(backbone, first);
    this.hintedScale = 1;

    // In the pool the context may have been lost, which leaves it without attributes, or made for other options.
    if (this.gl?.getContextAttributes()?.preserveDrawingBuffer === this.display.options.preserveDrawingBuffer) {
      this.switchCanvasListeners('addEventListener');
    } else {
      this.releaseCanvas();
      // What took the context may have emptied them too. They have no users now.
      this.spriteSheets.length = 0;
      this.rebuildCanvas();
    }
  }

  override addDrawable(drawable: WebGLSelfDrawable): void {
    super.addDrawable(drawable);
    drawable.onAddToBlock(this);
    this.markBatchesDirty();
  }

  override removeDrawable(drawable: WebGLSelfDrawable): void {
    this.markBatchesDirty();
    drawable.onRemoveFromBlock(this);
    super.removeDrawable(drawable);
  }

  override onPotentiallyMovedDrawable(): void {
    super.onPotentiallyMovedDrawable();
    this.markBatchesDirty();
  }

  /** Has the run sorted into batches again before it is next drawn. It does not ask for that drawing. */
  markBatchesDirty(): void {
    this.batches = null;
  }

  /** Passes the changes of an updated drawable on to its processor. */
  refreshDrawable(drawable: WebGLSelfDrawable): void {
    if (this.batches && drawable.isDrawn()) {
      this.processors[drawable.webglRenderer].refreshDrawable(drawable);
    }
  }

  /** Adds one user of the picture's sprite. For a drawable's update, when the block has a context. */
  addSpriteSheetImage(image: Picture, width: number, height: number): Sprite {
    const holder = this.spriteSheets.find((sheet) => sheet.containsImage(image));
    // A picture that has grown in place may no longer fit the sheet that holds it.
    for (const sheet of holder ? [holder, ...this.spriteSheets] : this.spriteSheets) {
      const sprite = sheet.addImage(image, width, height);
      if (sprite) {
        return sprite;
      }
    }
    const sheet = new SpriteSheet(true);
    const sprite = sheet.addImage(image, width, height);
    if (!sprite) {
      throw new Error('Attempt to load image that is too large for sprite sheets');
    }
    sheet.initializeContext(this.gl!);
    this.spriteSheets.push(sheet);
    return sprite;
  }

  removeSpriteSheetImage(sprite: Sprite): void {
    sprite.spriteSheet.removeImage(sprite.image);
  }

  override update(): boolean {
    if (!super.update()) {
      return false;
    }
    if (!this.isContextLost) {
      this.dirtyDrawables.drain();
      this.updateHintedScale();
      this.updateFit();
      this.draw(this.gl!);
      vellarLog?.WebGLBlock?.(`repainted ${this}`);
    } else if (this.display.options.aggressiveContextRecreation) {
      this.delayedRebuildCanvas();
    }
    return true;
  }

  /** Draws the last frame again, for somebody who is about to read the canvas. */
  redraw(): void {
    if (!this.isContextLost) {
      this.draw(this.gl!);
    }
  }

  override dispose(): void {
    window.clearTimeout(this.rebuildTimeout);
    if (this.isContextLost || WebGLBlock.pool.length >= POOL_SIZE) {
      this.releaseCanvas();
    } else {
      this.switchCanvasListeners('removeEventListener');
      // Gives the memory of the pixels back.
      this.canvas!.width = this.canvas!.height = 1;
    }
    super.dispose();
  }

  protected override onCanvasRestored(): void {
    for (const sheet of this.spriteSheets) {
      sheet.redraw();
    }
    super.onCanvasRestored();
  }

  /** Resizing a context is slow. But in a layer that CSS moves, the display's area is not where the content is. */
  protected override isFullDisplay(): boolean {
    return this.transformRootInstance.isDisplayRoot;
  }

  protected applyFit(): void {
    const { minX, minY, width, height } = this.fitBounds;
    const canvas = this.canvas!;
    this.backingScale = this.getDeviceScale(this.gl!) * this.hintedScale;
    canvas.width = Math.ceil(width * this.backingScale);
    canvas.height = Math.ceil(height * this.backingScale);
    canvas.style.width = `${width}px`;
    canvas.style.height = `${height}px`;
    this.placeElement(minX, minY);

    const scaleX = 2 / (width || 1);
    const scaleY = -2 / (height || 1);
    this.projectionMatrix.setToAffine(scaleX, 0, -1 - scaleX * minX, 0, scaleY, 1 - scaleY * minY);
    this.projectionMatrix.copyToArray(this.projectionMatrixArray);
  }

  // Drawing

  private updateHintedScale(): void {
    const hint = this.firstDrawable === this.lastDrawable ? this.firstDrawable.node.getWebGLScale() : null;
    if (hint !== null && hint !== this.hintedScale) {
      this.hintedScale = hint;
      this.invalidateFit();
    }
  }

  private invalidateFit(): void {
    this.fitBounds.set(Bounds2.NOTHING);
  }

  /** Without multisampling, edges are smoothed by drawing at twice the size. */
  private getDeviceScale(gl: WebGLRenderingContext): number {
    const needsSmoothing = this.display.options.allowBackingScaleAntialiasing && gl.getParameter(gl.SAMPLES) === 0;
    return Util.backingScale(gl) * (needsSmoothing ? 2 : 1);
  }

  private createBatches(): Batch[] {
    for (const processor of Object.values(this.processors)) {
      processor.clear();
    }
    const batches: Batch[] = [];
    for (let drawable: WebGLSelfDrawable | null = this.firstDrawable; drawable; drawable = this.getNext(drawable)) {
      if (drawable.isDrawn()) {
        this.addToBatches(batches, drawable);
      }
    }
    return batches;
  }

  private addToBatches(batches: Batch[], drawable: WebGLSelfDrawable): void {
    const processor = this.processors[drawable.webglRenderer];
    processor.processDrawable(drawable);
    const last = batches.at(-1);
    if (last?.processor === processor && processor.canShareBatch(last.first, drawable)) {
      last.count++;
    } else {
      batches.push({ processor, first: drawable, count: 1 });
    }
  }

  private draw(gl: WebGLRenderingContext): void {
    for (const sheet of this.spriteSheets) {
      sheet.updateTexture();
    }
    // Every time, since a node's painter may have left its own settings behind.
    Util.applyWebGLContextDefaults(gl);
    gl.viewport(0, 0, gl.drawingBufferWidth, gl.drawingBufferHeight);
    // The browser clears the canvas only once it has shown it, and two updates may come before that.
    gl.clear(gl.COLOR_BUFFER_BIT);
    this.batches ??= this.createBatches();
    for (const { processor, first, count } of this.batches) {
      processor.draw(first, count);
    }
    gl.flush();
  }

  // The context

  /** Puts a new canvas in the place of the old one, unless the browser grants it no context. */
  private rebuildCanvas(): void {
    const canvas = document.createElement('canvas');
    const gl = Util.requestWebGLContext(canvas, {
      antialias: true,
      preserveDrawingBuffer: this.display.options.preserveDrawingBuffer,
    });
    if (!gl || gl.isContextLost()) {
      // The drawables are not updated meanwhile, so none of them will ask for the update that tries again.
      this.markDirty();
      return;
    }
    this.releaseCanvas();
    this.canvas = canvas;
    canvas.id = `vellar-webgl${this.id}`;
    this.switchCanvasListeners('addEventListener');
    this.domElement.append(canvas);
    this.setupContext(gl);
  }

  private delayedRebuildCanvas(): void {
    window.clearTimeout(this.rebuildTimeout);
    this.rebuildTimeout = window.setTimeout(() => this.rebuildCanvas());
  }

  /** Gives the context back at once: one that waits for the garbage collector counts against the browser's limit. */
  private releaseCanvas(): void {
    this.switchCanvasListeners('removeEventListener');
    this.gl?.getExtension('WEBGL_lose_context')?.loseContext();
    this.canvas?.remove();
    this.canvas = this.gl = null;
  }

  private setupContext(gl: WebGLRenderingContext): void {
    window.clearTimeout(this.rebuildTimeout);
    this.gl = gl;
    this.canvas!.style.display = 'block';
    for (const user of [...Object.values(this.processors), ...this.spriteSheets]) {
      user.initializeContext(gl);
    }
    this.invalidateFit();
    this.markDirty();
    this.glChangedEmitter.emit();
  }

  private onContextLoss(event: globalThis.Event): void {
    // This asks the browser to restore the context when it can.
    event.preventDefault();
    this.canvas!.style.display = 'none';
    this.markDirty();
  }

  private switchCanvasListeners(operation: 'addEventListener' | 'removeEventListener'): void {
    for (const [type, listener] of Object.entries(this.canvasListeners)) {
      this.canvas?.[operation](type, listener);
    }
  }
}

Poolable.mixInto(WebGLBlock, {
  initialize: WebGLBlock.prototype.initialize,
  useDefaultConstruction: true,
  maxSize: POOL_SIZE,
});
vellar.register('WebGLBlock', WebGLBlock);
export default WebGLBlock;
