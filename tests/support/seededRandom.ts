// Repeatable random choices for tests and benchmarks: the same seed gives the same steps on every machine.

export interface SeededRandom {
  /** From `min` up to, not including, `max`; from 0 to 1 without arguments. */
  number(min?: number, max?: number): number;
  /** From `min` to `max`, both included. */
  integer(min: number, max: number): number;
  chance(probability: number): boolean;
  pick<T>(choices: readonly T[]): T;
}

export default function seededRandom(seed: number): SeededRandom {
  let state = seed;

  // Mulberry32.
  function number(min = 0, max = 1): number {
    state = (state + 0x6d2b79f5) | 0;
    let bits = Math.imul(state ^ (state >>> 15), state | 1);
    bits ^= bits + Math.imul(bits ^ (bits >>> 7), bits | 61);
    return min + (((bits ^ (bits >>> 14)) >>> 0) / 2 ** 32) * (max - min);
  }
  const integer = (min: number, max: number) => Math.floor(number(min, max + 1));

  return {
    number,
    integer,
    chance: (probability) => number() < probability,
    pick: (choices) => choices[integer(0, choices.length - 1)],
  };
}
