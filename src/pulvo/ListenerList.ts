// The list of listeners under every notifier. It is copied on write: a delivery walks exactly the listeners that were
// there when it began, whatever they add or remove, and a list that does not change is never copied. A delivery keeps
// no state here, so a listener that throws leaves nothing to clean up.
import pulvo from '#pulvo/pulvo';

export type Listener<A extends unknown[]> = (...values: A) => void;

class ListenerList<A extends unknown[] = []> {
  private listeners: Listener<A>[] = [];

  /** Whether a delivery may be walking `listeners`. */
  private isShared = false;

  /** A listener that was added twice counts twice, and is called twice. */
  get count(): number {
    return this.listeners.length;
  }

  has(listener: Listener<A>): boolean {
    return this.listeners.includes(listener);
  }

  add(listener: Listener<A>): void {
    this.writable().push(listener);
  }

  /** Removes the listener's first entry and returns the index that it had, or -1. */
  remove(listener: Listener<A>): number {
    const listeners = this.writable();
    const index = listeners.indexOf(listener);
    if (index >= 0) {
      listeners.splice(index, 1);
    }
    return index;
  }

  /** A delivery in progress goes on. */
  removeAll(): void {
    this.listeners = [];
    this.isShared = false;
  }

  /** Also ends the deliveries in progress that began after the last addition or removal. */
  removeAllAndInterrupt(): void {
    this.listeners.length = 0;
  }

  emit(...values: A): void {
    const listeners = this.snapshot();
    for (let i = 0; i < listeners.length; i++) {
      const listener = listeners[i];
      listener(...values);
    }
  }

  /** The present listeners, for a delivery of one's own. It is the same array until the list changes. */
  snapshot(): readonly Listener<A>[] {
    this.isShared = true;
    return this.listeners;
  }

  /** Whether the entry at `index` of an earlier snapshot is still in the list. */
  retains(snapshot: readonly Listener<A>[], index: number): boolean {
    // Of a listener's several entries, removals take the first ones: so count from this entry to the end.
    const listener = snapshot[index];
    return snapshot === this.listeners || countIn(snapshot, listener, index) <= countIn(this.listeners, listener, 0);
  }

  private writable(): Listener<A>[] {
    if (this.isShared) {
      this.listeners = this.listeners.slice();
      this.isShared = false;
    }
    return this.listeners;
  }
}

function countIn<T>(list: readonly T[], element: T, fromIndex: number): number {
  let count = 0;
  for (let i = list.indexOf(element, fromIndex); i >= 0; i = list.indexOf(element, i + 1)) {
    count++;
  }
  return count;
}

pulvo.register('ListenerList', ListenerList);
export default ListenerList;
