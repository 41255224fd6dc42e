// Random numbers, choices and shuffles. With a seed the sequence is the same in every run; without one it comes
// from `Math.random`. Every operation draws through `nextDouble`.
import mox from '#mox/mox';
import { boxMullerTransform } from '#mox/scalars';

/** Only its text counts: 0.5 and '0.5' give the same sequence. */
export type Seed = number | string;

export interface RandomOptions {
  seed?: Seed | null;
  /** True: takes the page's seed, whatever `seed` says. */
  staticSeed?: boolean;
}

class Random {
  seed: Seed | null = null;
  private generator: (() => number) | null = null;

  constructor({ seed, staticSeed = false }: RandomOptions = {}) {
    this.setSeed((staticSeed ? qorv.brolt.randomSeed : seed) ?? null);
  }

  /** Starts the seed's sequence from its beginning. */
  setSeed(seed: Seed | null): void {
    this.seed = seed;
    this.generator = seed === null ? null : seededGenerator(String(seed));
  }

  /** From 0 up to, not including, 1. */
  nextDouble(): number {
    return this.generator ? this.generator() : Math.random();
  }

  nextBoolean(): boolean {
    return this.nextDouble() >= 0.5;
  }

  /** From 0 up to, not including, `count`. */
  nextInt(count: number): number {
    return (this.nextDouble() * count) | 0;
  }

  /** Both ends are included. */
  nextIntBetween(min: number, max: number): number {
    return this.nextInt(max - min + 1) + min;
  }

  /** Normally distributed with mean 0 and deviation 1. Every second call on the page draws nothing. */
  nextGaussian(): number {
    return boxMullerTransform(0, 1, this);
  }

  /** Null for an empty list, which takes its one draw all the same. */
  sample<T>(list: readonly T[]): T | null {
    const index = this.nextIntBetween(0, list.length - 1);
    return list.length > 0 ? list[index] : null;
  }

  /** A new list, made with one draw an element (Fisher–Yates, inside out). */
  shuffle<T>(list: readonly T[]): T[] {
    const shuffled: T[] = [];
    for (const [index, element] of list.entries()) {
      const place = this.nextIntBetween(0, index);
      shuffled[index] = shuffled[place];
      shuffled[place] = element;
    }
    return shuffled;
  }
}

// Steps thrown away after seeding. Fewer: seeds that differ in one digit begin with similar numbers.
const WARM_UP_STEPS = 15;

/** The generator sfc32, with three FNV-1a hashes of the text as its state. */
function seededGenerator(text: string): () => number {
  let [a, b, c] = ['a', 'b', 'c'].map((salt) => hash(salt + text));
  let counter = 1;
  const next = () => {
    const bits = (a + b + counter) | 0;
    counter = (counter + 1) | 0;
    a = b ^ (b >>> 9);
    b = (c + (c << 3)) | 0;
    c = (((c << 21) | (c >>> 11)) + bits) | 0;
    return (bits >>> 0) / 2 ** 32;
  };
  for (let step = 0; step < WARM_UP_STEPS; step++) {
    next();
  }
  return next;
}

function hash(text: string): number {
  return text.split('').reduce((bits, letter) => Math.imul(bits ^ letter.charCodeAt(0), 0x01000193), 0x811c9dc5);
}

mox.register('Random', Random);
export default Random;
