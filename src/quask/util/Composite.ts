// A subpath or a shape: it is made of parts that others may hold too, and changes when they do. It listens to them
// only while somebody listens to it, and otherwise asks them when it is read. So a lasting shape does not keep alive
// the copies and outlines that are made of it in every frame.
import quask from '#quask/quask';
import Changeable from '#quask/util/Changeable';

abstract class Composite<Part extends Changeable> extends Changeable {
  protected readonly parts: Part[] = [];

  private _checkedAt = Changeable.clock;
  private _listenerCount = 0;
  private _invalidatingPoints = false;

  /** Null unless it is listening to its parts. */
  private _partListener: (() => void) | null = null;

  override invalidate(): void {
    if (!this._invalidatingPoints) {
      super.invalidate();
    }
  }

  override invalidatePoints(): void {
    this._invalidatingPoints = true;
    try {
      for (const part of this.parts) {
        part.invalidatePoints();
      }
    } finally {
      this._invalidatingPoints = false;
    }
    this.onPartChanged();
  }

  override hasChangedSince(time: number): boolean {
    this.catchUp();
    return super.hasChangedSince(time);
  }

  override on(name: 'invalidated', listener: () => void): void {
    super.on(name, listener);
    this.countListeners(1);
  }

  override onStatic(name: 'invalidated', listener: () => void): void {
    super.onStatic(name, listener);
    this.countListeners(1);
  }

  override off(name: 'invalidated', listener: () => void): number {
    const index = super.off(name, listener);
    this.countListeners(index < 0 ? 0 : -1);
    return index;
  }

  override offStatic(name: 'invalidated', listener: () => void): number {
    const index = super.offStatic(name, listener);
    this.countListeners(index < 0 ? 0 : -1);
    return index;
  }

  override removeAllEventListeners(): void {
    super.removeAllEventListeners();
    this.countListeners(-this._listenerCount);
  }

  override addHolder(listener: () => void): void {
    super.addHolder(listener);
    this.updateListening();
  }

  override removeHolder(listener: () => void): void {
    super.removeHolder(listener);
    this.updateListening();
  }

  /** Drops the caches that can be extended for a new part, but not mended for a changed one. */
  protected dropPartCaches(): void {}

  /** Call before reading a cache: it is dropped if a part has changed unheard. */
  protected catchUp(): void {
    if (this._checkedAt === Changeable.clock || this._partListener || this._invalidatingPoints) {
      return;
    }
    for (const part of this.parts) {
      if (part.hasChangedSince(this._checkedAt)) {
        this._changedAt = Changeable.clock;
        this.dropPartCaches();
        this.dropCaches();
        break;
      }
    }
    this._checkedAt = Changeable.clock;
  }

  protected addPart(part: Part): void {
    this.parts.push(part);
    if (this._partListener) {
      part.addHolder(this._partListener);
    }
  }

  /** Does nothing if `part` is not among the parts. */
  protected replacePart(part: Part, replacements: readonly Part[]): void {
    const index = this.parts.indexOf(part);
    if (index >= 0) {
      this.stopListening();
      this.parts.splice(index, 1, ...replacements);
      this.updateListening();
      this.onPartChanged();
    }
  }

  private onPartChanged(): void {
    this.dropPartCaches();
    this.invalidate();
  }

  private countListeners(change: number): void {
    this._listenerCount += change;
    this.updateListening();
  }

  private updateListening(): void {
    if (this._listenerCount === 0 && !this._firstHolder) {
      this.stopListening();
    } else if (!this._partListener) {
      this.catchUp();
      this._partListener = () => this.onPartChanged();
      for (const part of this.parts) {
        part.addHolder(this._partListener);
      }
    }
  }

  private stopListening(): void {
    if (this._partListener) {
      for (const part of this.parts) {
        part.removeHolder(this._partListener);
      }
      this._partListener = null;
    }
  }
}

quask.register('Composite', Composite);
export default Composite;
