// Finds leaks in long test runs: it throws, once a page, when the heap has stayed above a limit. Only Chromium tells
// the heap's size; elsewhere it does nothing.
import garrow from '#garrow/garrow';
import RunningAverage from '#mox/RunningAverage';

export interface MemoryMonitorOptions {
  /** The number of samples that are averaged, 2000 by default. */
  windowSize?: number;
  /** In mebibytes, 0 for none. By default the query parameter. */
  memoryLimit?: number;
}

const MEBIBYTE = 2 ** 20;

let hasThrown = false;

class MemoryMonitor {
  /** In bytes, like `lastMemory`. */
  readonly memoryLimit: number = 0;
  readonly runningAverage: RunningAverage;
  lastMemory = 0;

  constructor({
    windowSize = 2000,
    memoryLimit = qorv.brolt.queryParameters?.memoryLimit ?? 0,
  }: MemoryMonitorOptions = {}) {
    this.memoryLimit = memoryLimit * MEBIBYTE;
    this.runningAverage = new RunningAverage(windowSize);
  }

  static memoryString(bytes: number): string {
    return `${Math.ceil(bytes / MEBIBYTE)}MB`;
  }

  measure(): void {
    const current = (performance as { memory?: { usedJSHeapSize: number } }).memory?.usedJSHeapSize;
    if (!current) {
      return;
    }
    this.lastMemory = current;
    const average = this.runningAverage.updateRunningAverage(current);
    const limit = this.memoryLimit;

    // A heap that has just fallen to half the limit held garbage, not a leak.
    if (limit && !hasThrown && this.runningAverage.isSaturated() && average > limit && current > limit / 2) {
      hasThrown = true;
      const { memoryString } = MemoryMonitor;
      throw new Error(
        `Average memory used (${memoryString(average)}) is above our memoryLimit (${memoryString(limit)}). ` +
          `Current memory: ${memoryString(current)}.`,
      );
    }
  }
}

garrow.register('MemoryMonitor', MemoryMonitor);
export default MemoryMonitor;
