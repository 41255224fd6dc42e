// Collects the change intervals of a run of drawables while the run is put together from its parts, in order.
// Changes that touch one another become one interval.
import ChangeInterval from '#vellar/display/ChangeInterval';
import type Drawable from '#vellar/display/Drawable';
import vellar from '#vellar/vellar';

class ChangeList {
  readonly intervals: ChangeInterval[] = [];

  /** The last interval, while no unchanged drawable has followed it. */
  private open: ChangeInterval | null = null;
  private lastUnchanged: Drawable | null = null;

  /** Something is new or gone at this place. */
  addChange(): void {
    if (!this.open) {
      this.open = new ChangeInterval(this.lastUnchanged, null);
      this.intervals.push(this.open);
    }
  }

  /** A part that stands where it stood, with the changes inside it. An empty part has no ends. */
  addPart(first: Drawable | null, last: Drawable | null, changes: readonly ChangeInterval[]): void {
    if (changes.length === 0 || changes[0].drawableBefore) {
      this.addUnchanged(first);
    }
    for (const change of changes) {
      this.addUnchanged(change.drawableBefore);
      this.addChange();
      this.addUnchanged(change.drawableAfter);
    }
    if (!this.open) {
      this.addUnchanged(last);
    }
  }

  private addUnchanged(drawable: Drawable | null): void {
    if (!drawable) {
      return;
    }
    if (this.open) {
      this.open.drawableAfter = drawable;
      this.open = null;
    }
    this.lastUnchanged = drawable;
  }
}

vellar.register('ChangeList', ChangeList);
export default ChangeList;
