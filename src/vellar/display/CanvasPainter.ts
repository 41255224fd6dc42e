// Does the painting of one Canvas block. From one drawable to the next it walks only where their trails differ:
// a translucent node opens a sheet, a canvas of its own that is laid onto the one below when the walk leaves the node,
// and the clips of a trail are set again only when one was entered or left.
import Matrix3 from '#mox/Matrix3';
import type CanvasBlock from '#vellar/display/CanvasBlock';
import type CanvasSelfDrawable from '#vellar/display/CanvasSelfDrawable';
import type Instance from '#vellar/display/Instance';
import type Node from '#vellar/nodes/Node';
import CanvasContextWrapper from '#vellar/util/CanvasContextWrapper';
import vellar from '#vellar/vellar';

interface Sheet {
  readonly wrapper: CanvasContextWrapper;
  /** The place in the trail of the node that opened the sheet, and its opacity at that time. */
  depth: number;
  opacity: number;
  isClipped: boolean;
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
    for (const sheet of this.sheets) {
      fitSize(sheet, width, height);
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
    clear(this.sheets[0]);

    let previous: Instance | null = null;
    for (let drawable: CanvasSelfDrawable | null = block.firstDrawable; drawable; drawable = block.getNext(drawable)) {
      if (drawable.visible) {
        const { instance } = drawable;
        const branchDepth = previous ? previous.getCommonAncestor(instance).depth + 1 : 0;
        this.leaveNodes(branchDepth);
        this.enterNodes(instance, branchDepth);
        this.paint(drawable);
        previous = instance;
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
      const below = sheets[this.topIndex];
      const { context } = below.wrapper;
      // What is on the sheet has been clipped already; the clip below is that of an earlier drawable.
      reset(below);
      context.globalAlpha = closed.opacity;
      context.drawImage(closed.wrapper.context.canvas, 0, 0);
      context.globalAlpha = 1;
      this.clipDirty = true;
    }
  }

  /** Enters the nodes of the instance's trail at this depth and deeper, from the top. */
  private enterNodes({ depth, node, parent }: Instance, fromDepth: number): void {
    if (depth > fromDepth) {
      this.enterNodes(parent!, fromDepth);
    }
    if (node._opacity !== 1 && depth > this.block.filterRootInstance.depth) {
      this.openSheet(depth, node._opacity);
    }
    if (node.hasClipArea()) {
      this.clipDepths.push(depth);
      this.clipDirty = true;
    }
  }

  private openSheet(depth: number, opacity: number): void {
    this.sheets[++this.topIndex] ??= createSheet(document.createElement('canvas').getContext('2d')!);
    const sheet = this.sheets[this.topIndex];
    sheet.depth = depth;
    sheet.opacity = opacity;
    fitSize(sheet, this.block.canvas.width, this.block.canvas.height);
    clear(sheet);
    this.clipDirty = true;
  }

  private paint(drawable: CanvasSelfDrawable): void {
    const sheet = this.sheets[this.topIndex];
    const { wrapper } = sheet;
    if (this.clipDirty) {
      this.clipDirty = false;
      reset(sheet);
      if (this.clipDepths.length > 0) {
        sheet.isClipped = true;
        wrapper.context.save();
      }
      for (const depth of this.clipDepths) {
        this.clip(wrapper.context, drawable.instance.trail.nodes, depth);
      }
    }
    const matrix = drawable.instance.getDrawingMatrix();
    this.setTransform(wrapper.context, matrix);
    drawable.paintCanvas(wrapper, drawable.node, matrix);
  }

  private clip(context: CanvasRenderingContext2D, nodes: readonly Node[], depth: number): void {
    const rootDepth = this.block.transformRootInstance.depth;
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
    const { backingScale: scale, pixelBounds } = this.block;
    context.setTransform(
      scale * matrix.m00,
      scale * matrix.m10,
      scale * matrix.m01,
      scale * matrix.m11,
      scale * matrix.m02 - pixelBounds.minX,
      scale * matrix.m12 - pixelBounds.minY,
    );
  }
}

function createSheet(context: CanvasRenderingContext2D): Sheet {
  return { wrapper: new CanvasContextWrapper(context.canvas, context), depth: -1, opacity: 1, isClipped: false };
}

/** A new size costs a new picture in memory, so the same one is never set again. */
function fitSize(sheet: Sheet, width: number, height: number): void {
  const { canvas } = sheet.wrapper.context;
  if (canvas.width !== width || canvas.height !== height) {
    sheet.wrapper.setDimensions(width, height);
    sheet.isClipped = false;
  }
}

// Going back to a saved state is the only way to be rid of a clip. None is saved without need: while one is, the
// browser does not see that clearing the canvas makes the earlier drawing needless, and still carries it out.
function reset(sheet: Sheet): void {
  const { wrapper } = sheet;
  if (sheet.isClipped) {
    sheet.isClipped = false;
    wrapper.context.restore();
    wrapper.resetStyles();
  }
  wrapper.context.resetTransform();
}

function clear(sheet: Sheet): void {
  const { context } = sheet.wrapper;
  reset(sheet);
  context.clearRect(0, 0, context.canvas.width, context.canvas.height);
}

vellar.register('CanvasPainter', CanvasPainter);
export default CanvasPainter;
