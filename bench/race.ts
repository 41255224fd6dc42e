// Times several ways of doing the same work against one another. They run in turns, so that a busy machine slows
// all alike, and the median round counts. Works in Node.js and in a page.

export interface RaceOptions {
  rounds?: number;
  warmUpRounds?: number;
}

/** Milliseconds of each runner's median round. A round should take a millisecond or more. */
export function race<Name extends string>(
  runners: Record<Name, () => unknown>,
  { rounds = 21, warmUpRounds = 5 }: RaceOptions = {},
): Record<Name, number> {
  const entries = Object.entries<() => unknown>(runners).map(([name, run]) => ({ name, run, times: [] as number[] }));
  for (let round = -warmUpRounds; round < rounds; round++) {
    for (const { run, times } of entries) {
      const start = performance.now();
      run();
      if (round >= 0) {
        times.push(performance.now() - start);
      }
    }
  }
  return Object.fromEntries(entries.map(({ name, times }) => [name, median(times)])) as Record<Name, number>;
}

export function median(values: readonly number[]): number {
  return [...values].sort((a, b) => a - b)[values.length >> 1];
}

/** Prints one line: the first time, and its ratio to each of the others. Below 1, the first is the faster. */
export function report(title: string, times: Record<string, number>): void {
  const [[firstName, first], ...others] = Object.entries(times);
  const ratios = others.map(([name, time]) => `${(first / time).toFixed(2)} × ${name} (${rounded(time)} ms)`);
  console.log(
    `  ${title.padEnd(34)} ${firstName} ${rounded(first)} ms${ratios.length ? ' = ' : ''}${ratios.join(', ')}`,
  );
}

function rounded(milliseconds: number): number {
  return Number(milliseconds.toPrecision(3));
}
