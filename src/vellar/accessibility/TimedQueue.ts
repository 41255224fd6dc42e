// Callbacks that run one after another, each followed by its own pause, on the platform's timers.
import vellar from '#vellar/vellar';

class TimedQueue {
  running = false;
  queue: { callBack: () => void; delay: number }[] = [];

  /** Of the item that runs next. */
  index = 0;

  /** In milliseconds, like all delays. */
  defaultDelay = 0;

  private timeout: ReturnType<typeof setTimeout> | undefined;

  constructor(defaultDelay = 5000) {
    this.defaultDelay = defaultDelay;
  }

  /** An item that is added during a run joins it. */
  add(callBack: () => void, delay?: number): void {
    this.queue.push({ callBack, delay: delay || this.defaultDelay });
  }

  run(startIndex = 0): void {
    if (!this.running) {
      this.index = startIndex;
      this.next();
    }
  }

  /** Also ends a run. */
  clear(): void {
    clearTimeout(this.timeout);
    this.queue = [];
    this.running = false;
  }

  /** The callback comes last, so that it may add items or throw. */
  next(): void {
    const item = this.queue[this.index++];
    if (this.index < this.queue.length) {
      this.running = true;
      this.timeout = setTimeout(() => this.next(), item.delay);
    } else {
      this.clear();
    }
    item?.callBack();
  }
}

vellar.register('TimedQueue', TimedQueue);
export default TimedQueue;
