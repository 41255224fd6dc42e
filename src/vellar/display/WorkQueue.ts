// Work that is noted at any time and done once a frame. What is noted while the queue is worked through waits for
// the next time, so that an item which asks for itself again cannot freeze the page.
import vellar from '#vellar/vellar';

class WorkQueue<T> {
  private readonly items: T[] = [];
  private readonly handle: (item: T) => void;
  private readonly onInterrupted?: () => void;

  /** `onInterrupted` is called when an item throws: the owner asks to be updated again, for those behind it. */
  constructor(handle: (item: T) => void, onInterrupted?: () => void) {
    this.handle = handle;
    this.onInterrupted = onInterrupted;
  }

  add(item: T): void {
    this.items.push(item);
  }

  /** When an item throws, those after it stay queued. */
  drain(): void {
    const { items } = this;
    const count = items.length;
    let done = 0;
    try {
      while (done < count) {
        this.handle(items[done++]);
      }
    } catch (error) {
      this.onInterrupted?.();
      throw error;
    } finally {
      this.dropFirst(done);
    }
  }

  clear(): void {
    this.items.length = 0;
  }

  // Popping keeps the array's storage for the next frame, which `splice` and a new length do not.
  private dropFirst(count: number): void {
    const { items } = this;
    if (count < items.length) {
      items.copyWithin(0, count);
    }
    for (let i = 0; i < count; i++) {
      items.pop();
    }
  }
}

vellar.register('WorkQueue', WorkQueue);
export default WorkQueue;
