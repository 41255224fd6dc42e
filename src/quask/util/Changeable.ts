// What segments, subpaths and shapes share: each keeps values derived from its geometry, and when that changes it drops
// them and triggers the event "invalidated". It also notes the time, for those who do not listen but ask later.
import Events from '#pulvo/Events';
import quask from '#quask/quask';

abstract class Changeable extends Events<{ invalidated: [] }> {
  /** Counts the changes of all of them, so that "nothing has changed anywhere" is one comparison. */
  protected static clock = 0;

  protected _changedAt = 0;

  /** Mostly there is one holder at most, and a list of listeners would weigh more than a line does. */
  protected _firstHolder: (() => void) | null = null;

  /** Drops what was derived and notifies. Setters and commands call it. */
  invalidate(): void {
    this._changedAt = ++Changeable.clock;
    this.dropCaches();
    this._firstHolder?.();
    this.trigger('invalidated');
  }

  /** Call after moving points in place. The listeners hear of it once, however many points moved. */
  invalidatePoints(): void {
    this.invalidate();
  }

  hasChangedSince(time: number): boolean {
    return this._changedAt > time;
  }

  /** Adds the listener of a subpath or shape that this is a part of. */
  addHolder(listener: () => void): void {
    if (this._firstHolder) {
      this.onStatic('invalidated', listener);
    } else {
      this._firstHolder = listener;
    }
  }

  removeHolder(listener: () => void): void {
    if (this._firstHolder === listener) {
      this._firstHolder = null;
    } else {
      this.offStatic('invalidated', listener);
    }
  }

  protected abstract dropCaches(): void;
}

quask.register('Changeable', Changeable);
export default Changeable;
