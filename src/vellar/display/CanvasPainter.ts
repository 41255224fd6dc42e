// Does the painting of one Canvas block. From one drawable to the next it walks only where their trails differ:
// a translucent node opens a sheet, a canvas of its own that is laid onto the one below when the walk leaves the node,
// and the clips of a trail are set again only when one was entered or left.
import type Bounds2 from '#mox/Bounds2';
import Matrix3 from '#mox/Matrix3';
import createLastingCanvas from '#qorv-core/createLastingCanvas';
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
  /** Of its top left corner, in canvas pixels of the frame that the block draws in. */
  x: number;
  y: number;
}

// Canvas pixels around a node's bounds on its sheet. Fewer: smoothed edges are cut.
const SHEET_MARGIN = 4;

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
    const [own, ...others] = this.sheets;
    fitSize(own, width, height);
    for (const sheet of others) {
      const { canvas } = sheet.wrapper.context;
      fitSize(sheet, Math.min(canvas.width, width), Math.min(canvas.height, height));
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
    clear(this.sheets[0], block.pixelBounds);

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
      context.drawImage(closed.wrapper.context.canvas, closed.x - below.x, closed.y - below.y);
      context.globalAlpha = 1;
      this.clipDirty = true;
    }
  }

  /** Enters the nodes of the instance's trail at this depth and deeper, from the top. */
  private enterNodes(instance: Instance, fromDepth: number): void {
    const { depth, node, parent } = instance;
    if (depth > fromDepth) {
      this.enterNodes(parent!, fromDepth);
    }
    if (node._opacity !== 1 && depth > this.block.filterRootInstance.depth) {
      this.openSheet(instance);
    }
    if (node.hasClipArea()) {
      this.clipDepths.push(depth);
      this.clipDirty = true;
    }
  }

  // The browser copies a whole sheet each time that it is laid down, so it grows only as far as its nodes need.
  private openSheet(instance: Instance): void {
    this.sheets[++this.topIndex] ??= createSheet(createLastingCanvas(0, 0).getContext('2d')!);
    const sheet = this.sheets[this.topIndex];
    const { canvas } = sheet.wrapper.context;
    const area = this.measure(instance);
    sheet.depth = instance.depth;
    sheet.opacity = instance.node._opacity;
    fitSize(sheet, Math.max(canvas.width, area.width, 1), Math.max(canvas.height, area.height, 1));
    clear(sheet, area);
    this.clipDirty = true;
  }

  /** The part of the block's `pixelBounds` that a subtree can paint on. */
  private measure(instance: Instance): Bounds2 {
    const { backingScale: scale, pixelBounds } = this.block;
    if (!instance.node._rendererSummary.areBoundsValid() || !instance.fittability.isFittable()) {
      return pixelBounds;
    }
    const bounds = instance.node.getSafeTransformedVisibleBounds();
    for (let above = instance.parent; above && !above.isTransformed; above = above.parent) {
      bounds.transform(above.node.getMatrix());
    }
    bounds.setMinMax(scale * bounds.minX, scale * bounds.minY, scale * bounds.maxX, scale * bounds.maxY);
    bounds.roundOut().dilate(SHEET_MARGIN).constrainBounds(pixelBounds);
    return bounds.isValid() ? bounds : bounds.setMinMax(0, 0, 0, 0);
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
    const { transformRootInstance } = this.block;
    const rootDepth = transformRootInstance.isDisplayRoot ? -1 : transformRootInstance.depth;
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

  /** `matrix` leads to the frame that the block draws in. */
  private setTransform(context: CanvasRenderingContext2D, matrix: Matrix3): void {
    const scale = this.block.backingScale;
    const { x, y } = this.sheets[this.topIndex];
    context.setTransform(
      scale * matrix.m00,
      scale * matrix.m10,
      scale * matrix.m01,
      scale * matrix.m11,
      scale * matrix.m02 - x,
      scale * matrix.m12 - y,
    );
  }
}

function createSheet(context: CanvasRenderingContext2D): Sheet {
  const wrapper = new CanvasContextWrapper(context.canvas, context);
  return { wrapper, depth: -1, opacity: 1, isClipped: false, x: 0, y: 0 };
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

/** Empties the sheet and moves it to the area's corner. Its context may have been lost since, and all styles with it. */
function clear(sheet: Sheet, area: Bounds2): void {
  const { context } = sheet.wrapper;
  sheet.x = area.minX;
  sheet.y = area.minY;
  reset(sheet);
  sheet.wrapper.resetStyles();
  context.clearRect(0, 0, context.canvas.width, context.canvas.height);
}

vellar.register('CanvasPainter', CanvasPainter);
export default CanvasPainter;
