// A stretch of a drawable list in which something may have been added, removed or reordered since the last frame.
// It lies strictly between two drawables that are in the old list and the new one; null stands for an end of the list.
import type Drawable from '#vellar/display/Drawable';
import vellar from '#vellar/vellar';

class ChangeInterval {
  drawableBefore: Drawable | null;
  drawableAfter: Drawable | null;

  /** A bound was moved off the end of the list. */
  private collapsedEmpty = false;

  constructor(drawableBefore: Drawable | null, drawableAfter: Drawable | null) {
    this.drawableBefore = drawableBefore;
    this.drawableAfter = drawableAfter;
  }

  /** Two neighbors as bounds are not empty: something may have been removed between them. */
  isEmpty(): boolean {
    return this.collapsedEmpty || (this.drawableBefore !== null && this.drawableBefore === this.drawableAfter);
  }

  /** Moves both bounds inwards over the links that are the same as in the last frame. */
  constrict(): this {
    let before = this.drawableBefore;
    while (before && !this.isEmpty() && before.nextDrawable === before.oldNextDrawable) {
      before = this.drawableBefore = before.nextDrawable;
      this.collapsedEmpty = before === null;
    }
    let after = this.drawableAfter;
    while (after && !this.isEmpty() && after.previousDrawable === after.oldPreviousDrawable) {
      after = this.drawableAfter = after.previousDrawable;
      this.collapsedEmpty = after === null;
    }
    return this;
  }
}

vellar.register('ChangeInterval', ChangeInterval);
export default ChangeInterval;
