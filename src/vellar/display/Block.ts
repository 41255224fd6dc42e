// One page element inside a layer, which shows a run of that layer's drawables, all of one renderer.
import type BackboneDrawable from '#vellar/display/BackboneDrawable';
import type Display from '#vellar/display/Display';
import Drawable from '#vellar/display/Drawable';
import vellar from '#vellar/vellar';

/** `D` is the kind of drawable that the block shows. */
abstract class Block<D extends Drawable = Drawable> extends Drawable {
  abstract readonly domElement: HTMLElement | SVGElement;

  // These are null only in the pool, where nothing reads them.
  backbone: BackboneDrawable = null!;
  display: Display = null!;
  firstDrawable: D = null!;
  lastDrawable: D = null!;

  drawableCount = 0;

  /** 0 until the layer has stacked the block. */
  zIndex = 0;

  /** `first` is the first drawable of the run, and gives the renderer. */
  initialize(backbone: BackboneDrawable, first: D): void {
    this.initializeDrawable(first.renderer);
    this.backbone = backbone;
    this.display = backbone.display;
    this.firstDrawable = this.lastDrawable = first;
    this.drawableCount = 0;
    this.zIndex = 0;
  }

  /** Sets the ends of the run. The drawables follow later in the frame, through the two operations below. */
  notifyInterval(first: D, last: D): void {
    this.firstDrawable = first;
    this.lastDrawable = last;
  }

  addDrawable(drawable: D): void {
    this.drawableCount++;
    this.markDirtyDrawable(drawable);
  }

  removeDrawable(_drawable: D): void {
    this.drawableCount--;
    this.markDirty();
  }

  /** The drawable after this one in the run, null after the last. */
  getNext(drawable: D): D | null {
    return drawable === this.lastDrawable ? null : (drawable.nextDrawable as D);
  }

  /** A drawable stays in this block, but perhaps at another place in the paint order. */
  onPotentiallyMovedDrawable(): void {
    this.markDirty();
  }

  markDirtyDrawable(_drawable: D): void {
    this.markDirty();
  }

  override markDirty(): void {
    if (!this.dirty) {
      this.dirty = true;
      this.backbone.markDirtyBlock(this);
    }
  }

  override dispose(): void {
    assert?.(this.drawableCount === 0, `${this} is disposed while it holds drawables`);
    this.backbone = this.display = this.firstDrawable = this.lastDrawable = null!;
    super.dispose();
  }
}

vellar.register('Block', Block);
export default Block;
