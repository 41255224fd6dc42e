// Counts where objects are made, for hunting garbage. Set `alloc = {}` in the console, let the page run, then call
// `alloc.Vector2.report()`.
import qorvCore from '#qorv-core/qorvCore';

export interface AllocationEntry {
  count: number;
  /** How often each call stack was seen. */
  stacks: Record<string, number>;
  /** Writes the stacks to the console, the most frequent last. */
  report(): void;
}

declare global {
  var alloc: Record<string, AllocationEntry> | undefined;
}

function qorvAllocation(typeName: string, isEnabled: boolean): void {
  const { alloc } = globalThis;
  if (!alloc || !isEnabled) {
    return;
  }
  alloc[typeName] ??= createEntry();
  const entry = alloc[typeName];
  const stack = new Error().stack ?? '';
  entry.count++;
  entry.stacks[stack] = (entry.stacks[stack] ?? 0) + 1;
}

function createEntry(): AllocationEntry {
  const stacks: Record<string, number> = {};
  const report = () => {
    for (const [stack, count] of Object.entries(stacks).sort((a, b) => a[1] - b[1])) {
      console.log(`${count} occurrences for this stack: ${stack}`);
    }
  };
  return { count: 0, stacks, report };
}

qorvCore.register('qorvAllocation', qorvAllocation);
export default qorvAllocation;
