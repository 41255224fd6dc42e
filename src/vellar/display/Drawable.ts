// The base of everything that a display paints or stacks: a node's own content, a block, a layer.
// Dirt climbs from a drawable to the display's root layer, and once a frame the updates descend the same way.
//
// The drawables of one layer form a linked list in paint order. Each also remembers its links of the frame before,
// so that a stitcher can compare the two lists without a copy of either.
import type Block from '#vellar/display/Block';
import type Display from '#vellar/display/Display';
import vellar from '#vellar/vellar';

let nextId = 1;

abstract class Drawable {
  /** Added by the pool of each concrete kind. */
  declare freeToPool: () => void;

  /** Kept for all lives of a pooled drawable. */
  readonly id = nextId++;
  renderer = 0;
  dirty = true;
  disposed = false;
  visible = true;

  /** The block that shows this drawable. */
  parentDrawable: Block | null = null;

  previousDrawable: Drawable | null = null;
  nextDrawable: Drawable | null = null;
  oldPreviousDrawable: Drawable | null = null;
  oldNextDrawable: Drawable | null = null;

  private pendingParentDrawable: Block | null = null;
  private blockDirty = false;
  private linksDirty = false;

  /** Makes `b` follow `a`, and cuts the links that this displaces. */
  static connectDrawables(a: Drawable, b: Drawable, display: Display): void {
    if (a.nextDrawable === b) {
      return;
    }
    Drawable.disconnectAfter(a, display);
    Drawable.disconnectBefore(b, display);
    a.nextDrawable = b;
    b.previousDrawable = a;
    a.markLinksDirty(display);
    b.markLinksDirty(display);
  }

  static disconnectBefore(drawable: Drawable, display: Display): void {
    if (drawable.previousDrawable) {
      Drawable.disconnectAfter(drawable.previousDrawable, display);
    }
  }

  static disconnectAfter(drawable: Drawable, display: Display): void {
    const next = drawable.nextDrawable;
    if (next) {
      drawable.nextDrawable = null;
      next.previousDrawable = null;
      drawable.markLinksDirty(display);
      next.markLinksDirty(display);
    }
  }

  /** From `first` to `last`, both included. */
  static listToArray(first: Drawable | null, last: Drawable | null): Drawable[] {
    const drawables: Drawable[] = [];
    for (let drawable = first; drawable; drawable = drawable === last ? null : drawable.nextDrawable) {
      drawables.push(drawable);
    }
    return drawables;
  }

  /** True once after each `markDirty`. A kind calls this first, and does its own work only then. */
  update(): boolean {
    const needsUpdate = this.dirty && !this.disposed;
    this.dirty = false;
    return needsUpdate;
  }

  markDirty(): void {
    if (!this.dirty) {
      this.dirty = true;
      this.parentDrawable?.markDirtyDrawable(this);
    }
  }

  // A drawable that changes layers is seen by two stitches, in either order. So stitches only take notes, of which
  // an addition wins, and the display has the outcome applied when all are done.
  notePendingAddition(display: Display, block: Block): void {
    this.pendingParentDrawable = block;
    this.markBlockDirty(display);
  }

  notePendingRemoval(display: Display): void {
    this.markBlockDirty(display);
  }

  updateBlock(): void {
    const block = this.pendingParentDrawable;
    this.pendingParentDrawable = null;
    this.blockDirty = false;
    if (block === this.parentDrawable) {
      block?.onPotentiallyMovedDrawable();
    } else {
      this.moveToBlock(block);
    }
  }

  /** Makes this frame's links the old ones of the next. */
  updateLinks(): void {
    this.oldPreviousDrawable = this.previousDrawable;
    this.oldNextDrawable = this.nextDrawable;
    this.linksDirty = false;
  }

  /** Leaves the list now, and is disposed once this frame's stitches are through with it. */
  markForDisposal(display: Display): void {
    this.disconnect(display);
    display.markDrawableForDisposal(this);
  }

  disposeImmediately(display: Display): void {
    this.disconnect(display);
    this.moveToBlock(null);
    this.dispose();
  }

  /** A kind releases what it holds and calls this last. By then the drawable is in no list and no block. */
  dispose(): void {
    assert?.(!this.disposed && !this.parentDrawable, `${this} is disposed twice, or while a block holds it`);
    this.disposed = true;
    this.freeToPool();
  }

  toString(): string {
    return `${this.constructor.name}#${this.id}`;
  }

  toDetailedString(): string {
    return this.toString();
  }

  protected initializeDrawable(renderer: number): void {
    this.renderer = renderer;
    this.dirty = true;
    this.disposed = false;
    this.visible = true;
  }

  private moveToBlock(block: Block | null): void {
    this.parentDrawable?.removeDrawable(this);
    this.parentDrawable = block;
    block?.addDrawable(this);
  }

  private disconnect(display: Display): void {
    Drawable.disconnectBefore(this, display);
    Drawable.disconnectAfter(this, display);
  }

  private markBlockDirty(display: Display): void {
    if (!this.blockDirty) {
      this.blockDirty = true;
      display.markDrawableChangedBlock(this);
    }
  }

  private markLinksDirty(display: Display): void {
    if (!this.linksDirty) {
      this.linksDirty = true;
      display.markDrawableForLinksUpdate(this);
    }
  }
}

vellar.register('Drawable', Drawable);
export default Drawable;
