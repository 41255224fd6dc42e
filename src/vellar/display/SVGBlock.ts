// Shows a run of SVG drawables in one `svg` element: a tree of groups that mirrors the instances, and one definition
// for each gradient or pattern that the drawables use.
import Poolable from '#qorv-core/Poolable';
import type BackboneDrawable from '#vellar/display/BackboneDrawable';
import type Drawable from '#vellar/display/Drawable';
import FittedBlock from '#vellar/display/FittedBlock';
import SVGGroup from '#vellar/display/SVGGroup';
import type SVGSelfDrawable from '#vellar/display/SVGSelfDrawable';
import WorkQueue from '#vellar/display/WorkQueue';
import type Paint from '#vellar/util/Paint';
import vellar from '#vellar/vellar';

/** A gradient or pattern as one block defines it. */
export interface SVGPaint {
  readonly definition: SVGElement;
  /**
   * Called after the last count is gone and the definition has left `defs`.
   */
  dispose(): void;
}

/**
 * An entry of the gradient queue. `SVGGradientStop` queues itself, so one changed color rewrites
 * one stop and not the whole gradient.
 */
interface Updatable {
  update(): void;
}

class SVGBlock extends FittedBlock<SVGSelfDrawable> {
  declare static createFromPool: (backbone: BackboneDrawable, first: Drawable) => SVGBlock;

  readonly domElement = document.createElementNS(vellar.svgns, 'svg');
  readonly defs = document.createElementNS(vellar.svgns, 'defs');

  /** Shifts the content back by as much as the fit shifts the element. */
  private readonly baseTransformGroup = document.createElementNS(vellar.svgns, 'g');
  private rootGroup: SVGGroup | null = null;

  /**
   * Keyed by the paint object itself. Two equal gradients that are separate objects get a
   * definition each.
   */
  private readonly paintMap = new Map<Paint, { svgPaint: SVGPaint; count: number }>();
  private readonly dirtyGradients = new WorkQueue<Updatable>((gradient) => gradient.update(), this.dirtyListener);

  /** A group may have been disposed, or even reused by another block, since it was queued. */
  private readonly dirtyGroups = new WorkQueue<SVGGroup>((group) => {
    if (group.block === this) {
      group.update();
    }
  });

  constructor() {
    super();
    Object.assign(this.domElement.style, FittedBlock.ELEMENT_STYLE);
    this.domElement.setAttribute('focusable', 'false');
    this.domElement.append(this.defs, this.baseTransformGroup);
  }

  override initialize(backbone: BackboneDrawable, first: SVGSelfDrawable): void {
    super.initialize(backbone, first);
    // The root group has no parent and belongs to the transform root instance. The climb in
    // `SVGGroup.ensureGroup` ends at it, so it must exist before the first drawable is added.
    this.rootGroup = SVGGroup.createFromPool(this, this.transformRootInstance, null);
    this.baseTransformGroup.append(this.rootGroup.svgGroup);
  }

  override addDrawable(drawable: SVGSelfDrawable): void {
    super.addDrawable(drawable);
    SVGGroup.addElement(this, drawable.instance, drawable.svgElement);
    drawable.updateSVGBlock(this);
  }

  override removeDrawable(drawable: SVGSelfDrawable): void {
    // The drawable gives its paints back while it still belongs to this block; `dispose` relies on
    // none being left.
    drawable.updateSVGBlock(null);
    SVGGroup.removeElement(this, drawable.instance, drawable.svgElement);
    super.removeDrawable(drawable);
  }

  /** Defines the paint, under the id `<paint id>-<block id>`, for as long as anybody counts it. */
  incrementPaint(paint: Paint): void {
    const entry = this.paintMap.get(paint);
    if (entry) {
      entry.count++;
      return;
    }
    const svgPaint: SVGPaint = paint.createSVGPaint(this);
    // `PaintSVGState` writes the same id into its `url(#...)` references, so the two formats must
    // change together.
    svgPaint.definition.id = `${paint.id}-${this.id}`;
    this.defs.append(svgPaint.definition);
    this.paintMap.set(paint, { svgPaint, count: 1 });
  }

  decrementPaint(paint: Paint): void {
    const entry = this.paintMap.get(paint);
    // With two users the count goes 1, 2, then 1, and the definition stays; the next release makes
    // it 0 and removes it. A paint that is not in the map is ignored.
    if (entry && --entry.count === 0) {
      this.paintMap.delete(paint);
      entry.svgPaint.definition.remove();
      entry.svgPaint.dispose();
    }
  }

  markDirtyGradient(gradient: Updatable): void {
    // Queueing alone draws nothing: the queue is drained in `update`, so the block is marked as
    // well.
    this.dirtyGradients.add(gradient);
    this.markDirty();
  }

  markDirtyGroup(group: SVGGroup): void {
    this.dirtyGroups.add(group);
    this.markDirty();
  }

  override update(): boolean {
    if (!super.update()) {
      return false;
    }
    this.dirtyGroups.drain();
    this.dirtyDrawables.drain();
    // Updating a drawable can release a gradient whose stop is still queued here. Disposing the
    // stop cleared its dirty flag, so its `update` then returns at once.
    this.dirtyGradients.drain();
    this.updateFit();
    vellarLog?.SVGBlock?.(`updated ${this}`);
    return true;
  }

  override dispose(): void {
    // Nothing below empties `defs`, so a paint still counted would leave its definition in the
    // element for the block's next life.
    assert?.(this.paintMap.size === 0, 'A drawable releases its paints when it leaves a block');
    this.setSize(0, 0);
    this.rootGroup?.dispose();
    this.rootGroup = null;
    // Entries left over from this life must not be drained in the next one.
    this.dirtyGroups.clear();
    this.dirtyGradients.clear();
    super.dispose();
  }

  protected applyFit(): void {
    const { minX, minY, width, height } = this.fitBounds;
    if (this.fit === FittedBlock.FULL_DISPLAY) {
      // An earlier fit may have left a translation on the group, so it is taken off and not just
      // left unset.
      this.baseTransformGroup.removeAttribute('transform');
    } else {
      // With `minX` 30 and `minY` 20 the group gets `translate(-30,-20)`: content at x = 35 lies
      // at 5 inside the element, which itself stands at 30.
      this.baseTransformGroup.setAttribute('transform', `translate(${-minX},${-minY})`);
    }
    this.placeElement(minX, minY);
    this.setSize(width, height);
  }

  private setSize(width: number, height: number): void {
    this.domElement.setAttribute('width', String(width));
    this.domElement.setAttribute('height', String(height));
  }
}

// Supplies the `createFromPool` that the class merely declares, and hands over this class's own
// `initialize`, which sets up the root group for each life.
Poolable.mixInto(SVGBlock, { initialize: SVGBlock.prototype.initialize, useDefaultConstruction: true });
vellar.register('SVGBlock', SVGBlock);
export default SVGBlock;
