// Does the painting of one Canvas block. From one drawable to the next it walks only where their trails differ:
// a translucent node opens a sheet, a canvas of its own that is laid onto the one below when the walk leaves the node,
// and the clips of a trail are set again only when one was entered or left.
import Matrix3 from '#mox/Matrix3';
import type CanvasBlock from '#vellar/display/CanvasBlock';
import type CanvasSelfDrawable from '#vellar/display/CanvasSelfDrawable';
import type Node from '#vellar/nodes/Node';
import CanvasContextWrapper from '#vellar/util/CanvasContextWrapper';
import vellar from '#vellar/vellar';

interface Sheet {
  readonly wrapper: CanvasContextWrapper;
  /** The place in the trail of the node that opened the sheet, and its opacity at that time. */
  depth: number;
  opacity: number;
}

const scratchMatrix = new Matrix3();

class CanvasPainter {
  private readonly block: CanvasBlock;

  /** The block's own canvas, then one for each level of translucent nodes met so far. */
  private readonly sheets: Sheet[];
  private topIndex = 0;

  /** The places in the current trail of the nodes that clip. */
  private readonly clipDepths: number[] = [];
  private clipDirty = false;

  constructor(block: CanvasBlock) {
    this.block = block;
    this.sheets = [createSheet(block.context)];
  }

  /** In canvas pixels. */
  setSize(width: number, height: number): void {
    for (const { wrapper } of this.sheets) {
      fitSize(wrapper, width, height);
    }
  }

  repaint(): void {
    const { block } = this;
    // A canvas without pixels cannot be laid onto another: it throws.
    if (block.canvas.width === 0 || block.canvas.height === 0) {
      return;
    }
    this.topIndex = 0;
    this.clipDepths.length = 0;
    clear(this.sheets[0].wrapper);

    let previous: CanvasSelfDrawable | null = null;
    for (let drawable: CanvasSelfDrawable | null = block.firstDrawable; drawable; drawable = block.getNext(drawable)) {
      if (drawable.visible) {
        const { trail } = drawable.instance;
        const sharedLength = previous ? trail.getBranchIndexTo(previous.instance.trail) : 0;
        this.leaveNodes(sharedLength);
        this.enterNodes(trail.nodes, sharedLength);
        this.paint(drawable);
        previous = drawable;
      }
    }
    this.leaveNodes(0);
  }

  /** Leaves the nodes at this depth and deeper. */
  private leaveNodes(depth: number): void {
    const { clipDepths, sheets } = this;
    while (clipDepths.length > 0 && clipDepths[clipDepths.length - 1] >= depth) {
      clipDepths.pop();
      this.clipDirty = true;
    }
    while (sheets[this.topIndex].depth >= depth) {
      const closed = sheets[this.topIndex--];
      const { wrapper } = sheets[this.topIndex];
      // What is on the sheet has been clipped already; the clip below is that of an earlier drawable.
      resetState(wrapper);
      wrapper.context.globalAlpha = closed.opacity;
      wrapper.context.drawImage(closed.wrapper.context.canvas, 0, 0);
      wrapper.context.globalAlpha = 1;
      this.clipDirty = true;
    }
  }

  private enterNodes(nodes: readonly Node[], fromDepth: number): void {
    const layerLength = this.block.filterRootInstance.trail.length;
    for (let depth = fromDepth; depth < nodes.length; depth++) {
      const node = nodes[depth];
      if (depth >= layerLength && node.opacity !== 1) {
        this.openSheet(depth, node.opacity);
      }
      if (node.hasClipArea()) {
        this.clipDepths.push(depth);
        this.clipDirty = true;
      }
    }
  }

  private openSheet(depth: number, opacity: number): void {
    this.sheets[++this.topIndex] ??= createSheet(document.createElement('canvas').getContext('2d')!);
    const sheet = this.sheets[this.topIndex];
    sheet.depth = depth;
    sheet.opacity = opacity;
    fitSize(sheet.wrapper, this.block.canvas.width, this.block.canvas.height);
    clear(sheet.wrapper);
    this.clipDirty = true;
  }

  private paint(drawable: CanvasSelfDrawable): void {
    const { wrapper } = this.sheets[this.topIndex];
    if (this.clipDirty) {
      this.clipDirty = false;
      resetState(wrapper);
      for (const depth of this.clipDepths) {
        this.clip(wrapper.context, drawable.instance.trail.nodes, depth);
      }
    }
    const matrix = drawable.instance.getDrawingMatrix();
    this.setTransform(wrapper.context, matrix);
    drawable.paintCanvas(wrapper, drawable.node, matrix);
  }

  private clip(context: CanvasRenderingContext2D, nodes: readonly Node[], depth: number): void {
    const rootDepth = this.block.transformRootInstance.trail.length - 1;
    const matrix = scratchMatrix.setToIdentity();
    for (let i = Math.min(depth, rootDepth) + 1; i <= Math.max(depth, rootDepth); i++) {
      matrix.multiplyMatrix(nodes[i].getMatrix());
    }

    // Under a matrix that flattens the plane, the path stays empty and clips everything away.
    context.beginPath();
    if (matrix.getDeterminant() !== 0) {
      this.setTransform(context, depth < rootDepth ? matrix.invert() : matrix);
      nodes[depth].clipArea?.writeToContext(context);
    }
    context.clip();
  }

  /** `matrix` leads to the frame of the transform root. */
  private setTransform(context: CanvasRenderingContext2D, matrix: Matrix3): void {
    const { backingScale: scale, fitBounds } = this.block;
    context.setTransform(
      scale * matrix.m00,
      scale * matrix.m10,
      scale * matrix.m01,
      scale * matrix.m11,
      scale * (matrix.m02 - fitBounds.minX),
      scale * (matrix.m12 - fitBounds.minY),
    );
  }
}

function createSheet(context: CanvasRenderingContext2D): Sheet {
  context.save();
  return { wrapper: new CanvasContextWrapper(context.canvas, context), depth: -1, opacity: 1 };
}

/** A new size costs a new picture in memory, so the same one is never set again. */
function fitSize(wrapper: CanvasContextWrapper, width: number, height: number): void {
  const { canvas } = wrapper.context;
  if (canvas.width !== width || canvas.height !== height) {
    wrapper.setDimensions(width, height);
    wrapper.context.save();
  }
}

/** Every context keeps its first state saved, since going back to it is the only way to be rid of a clip. */
function resetState(wrapper: CanvasContextWrapper): void {
  wrapper.context.restore();
  wrapper.context.save();
  wrapper.resetStyles();
}

function clear(wrapper: CanvasContextWrapper): void {
  const { context } = wrapper;
  resetState(wrapper);
  context.clearRect(0, 0, context.canvas.width, context.canvas.height);
}

vellar.register('CanvasPainter', CanvasPainter);
export default CanvasPainter;
