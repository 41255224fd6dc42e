// A block whose element covers only what it draws, which spares memory and the browser's compositing: the bounds of
// the common ancestor of its drawables. Where those bounds cannot be trusted, it covers the whole display.
import Bounds2 from '#mox/Bounds2';
import type BackboneDrawable from '#vellar/display/BackboneDrawable';
import Block from '#vellar/display/Block';
import type Instance from '#vellar/display/Instance';
import type SelfDrawable from '#vellar/display/SelfDrawable';
import WorkQueue from '#vellar/display/WorkQueue';
import vellar from '#vellar/vellar';

// Pixels around the bounds. Smaller: smoothed edges and overhanging letters are cut. Larger: wasted pixels.
const FIT_MARGIN = 4;

const scratchBounds = new Bounds2(0, 0, 0, 0);

abstract class FittedBlock<D extends SelfDrawable = SelfDrawable> extends Block<D> {
  static readonly FULL_DISPLAY = 1;
  static readonly COMMON_ANCESTOR = 2;
  static readonly fitString: Readonly<Record<number, string>> = { 1: 'fullDisplay', 2: 'commonAncestor' };

  protected static readonly ELEMENT_STYLE = { position: 'absolute', left: '0', top: '0', pointerEvents: 'none' };

  fit = 0;

  /** What the element covers, in whole pixels of the frame that the block draws in. */
  readonly fitBounds = Bounds2.NOTHING.copy();

  protected readonly dirtyListener = () => this.markDirty();
  private readonly restoreListener = () => this.onCanvasRestored();

  /** A drawable may have left for another block since it was queued. */
  protected readonly dirtyDrawables = new WorkQueue<D>(
    (drawable) => drawable.parentDrawable === this && drawable.update(),
    this.dirtyListener,
  );

  override initialize(backbone: BackboneDrawable, first: D): void {
    super.initialize(backbone, first);
    this.fit = 0;
    this.display.onStatic('displaySize', this.dirtyListener);
    this.display.onStatic('fittability', this.dirtyListener);
    window.addEventListener('contextrestored', this.restoreListener);
  }

  /** The instance in whose local frame the block draws; the base instance for the display's own frame. */
  get transformRootInstance(): Instance {
    return this.backbone.transformRootInstance;
  }

  /** The instance of the block's layer, which applies its own opacity and that of all above it. */
  get filterRootInstance(): Instance {
    return this.backbone.backboneInstance;
  }

  override markDirtyDrawable(drawable: D): void {
    this.dirtyDrawables.add(drawable);
    this.markDirty();
  }

  override dispose(): void {
    this.display.offStatic('displaySize', this.dirtyListener);
    this.display.offStatic('fittability', this.dirtyListener);
    window.removeEventListener('contextrestored', this.restoreListener);
    this.dirtyDrawables.clear();
    super.dispose();
  }

  override toString(): string {
    return `${super.toString()}-${FittedBlock.fitString[this.fit]}`;
  }

  /** Sizes and places the element by `fit` and `fitBounds`; called only when one of them has changed. */
  protected abstract applyFit(): void;

  protected isFullDisplay(ancestor: Instance): boolean {
    return this.transformRootInstance.isDisplayRoot && !ancestor.fittability.isFittable();
  }

  /** Some canvas was lost and has been drawn again. It may be the block's own, or hold a picture that the block shows. */
  protected onCanvasRestored(): void {
    this.markDirty();
  }

  protected updateFit(): void {
    const ancestor = this.firstDrawable.instance.getCommonAncestor(this.lastDrawable.instance);
    const fit = this.isFullDisplay(ancestor) ? FittedBlock.FULL_DISPLAY : FittedBlock.COMMON_ANCESTOR;
    const bounds =
      fit === FittedBlock.FULL_DISPLAY
        ? scratchBounds.setMinMax(0, 0, this.display.width, this.display.height)
        : this.measure(ancestor);

    if (fit !== this.fit || !bounds.equals(this.fitBounds)) {
      this.fit = fit;
      this.fitBounds.set(bounds);
      this.applyFit();
      vellarLog?.FittedBlock?.(`${this} covers ${bounds}`);
    }
  }

  /** Puts the element's top left corner on this point of the frame that the block draws in. */
  protected placeElement(x: number, y: number): void {
    this.domElement.style.transform = this.fit === FittedBlock.FULL_DISPLAY ? '' : `matrix(1,0,0,1,${x},${y})`;
  }

  private measure(ancestor: Instance): Bounds2 {
    const bounds = scratchBounds.set(ancestor.node.getLocalBounds());
    for (let instance: Instance | null = ancestor; instance && !instance.isTransformed; instance = instance.parent) {
      bounds.transform(instance.node.getMatrix());
    }
    bounds.roundOut().dilate(FIT_MARGIN);
    if (this.transformRootInstance.isDisplayRoot) {
      bounds.setMinMax(
        Math.max(bounds.minX, 0),
        Math.max(bounds.minY, 0),
        Math.min(bounds.maxX, this.display.width),
        Math.min(bounds.maxY, this.display.height),
      );
    }
    return bounds.isValid() ? bounds : bounds.setMinMax(0, 0, 0, 0);
  }
}

vellar.register('FittedBlock', FittedBlock);
export default FittedBlock;
