// The functions of `Util` that deal in plain numbers. They import nothing, so that the vectors can use them.

/** The bounds are not reordered: where they cross, `min` wins. Not-a-number passes through. */
export function clamp(value: number, min: number, max: number): number {
  if (value < min) {
    return min;
  }
  if (value > max) {
    return max;
  }
  return value;
}

/** Wraps the value into [min, max). */
export function moduloBetweenDown(value: number, min: number, max: number): number {
  const period = max - min;
  const remainder = (value - min) % period;
  return (remainder < 0 ? remainder + period : remainder) + min;
}

/** Wraps the value into (min, max]. */
export function moduloBetweenUp(value: number, min: number, max: number): number {
  return -moduloBetweenDown(-value, -max, -min);
}

/** The whole numbers from `first` to `last`; none when `last` is the smaller. */
export function rangeInclusive(first: number, last: number): number[] {
  return Array.from({ length: last - first + 1 }, (_, index) => first + index);
}

/** The whole numbers strictly between the two. */
export function rangeExclusive(below: number, above: number): number[] {
  return rangeInclusive(below + 1, above - 1);
}

export function toRadians(degrees: number): number {
  return (Math.PI * degrees) / 180;
}

export function toDegrees(radians: number): number {
  return (180 * radians) / Math.PI;
}

/** Like `%`, but 0 whenever the quotient comes out whole: `0.5 % 0.1` is nearly 0.1, `mod(0.5, 0.1)` is 0. */
export function mod(a: number, b: number): number {
  return isInteger(a / b) ? 0 : a % b;
}

/** The greatest common divisor, also of decimal steps such as 0.5 and 0.25. Never negative. */
export function gcd(a: number, b: number): number {
  return b === 0 ? Math.abs(a) : gcd(b, mod(a, b));
}

/** The least common multiple. */
export function lcm(a: number, b: number): number {
  return roundSymmetric(Math.abs(a * b) / gcd(a, b));
}

/** The value at `a3` of the line through (a1, b1) and (a2, b2). */
export function linear(a1: number, a2: number, b1: number, b2: number, a3: number): number {
  return ((b2 - b1) / (a2 - a1)) * (a3 - a1) + b1;
}

/** Rounds halves away from zero, so that a value and its negative read alike. `Math.round` rounds them up. */
export function roundSymmetric(value: number): number {
  return (value < 0 ? -1 : 1) * Math.round(Math.abs(value));
}

/** Like `value.toFixed`, but rounds with `roundSymmetric` and never writes a negative zero. */
export function toFixed(value: number, decimalPlaces: number): string {
  const scale = 10 ** decimalPlaces;
  return (roundSymmetric(value * scale) / scale).toFixed(decimalPlaces);
}

export function toFixedNumber(value: number, decimalPlaces: number): number {
  return Number(toFixed(value, decimalPlaces));
}

/** The decimals of the number's shortest text, written out: 2 for 2.01, 7 for 1e-7, 0 for what is not finite. */
export function numberOfDecimalPlaces(value: number): number {
  const [digits, exponent = 0] = value.toExponential().split('e');
  const [, decimals = ''] = digits.split('.');
  return Math.max(0, decimals.length - Number(exponent));
}

/** The nearest multiple of the interval, without the error of the product: 0.7, not 0.7000000000000001. */
export function roundToInterval(value: number, interval: number): number {
  return toFixedNumber(roundSymmetric(value / interval) * interval, numberOfDecimalPlaces(interval));
}

export function isInteger(value: number): boolean {
  return value % 1 === 0;
}

export function equalsEpsilon(a: number, b: number, epsilon: number): boolean {
  return Math.abs(a - b) <= epsilon;
}

export function sign(value: number): number {
  return Math.sign(value);
}

export function cosh(x: number): number {
  return (Math.exp(x) + Math.exp(-x)) / 2;
}

export function sinh(x: number): number {
  return (Math.exp(x) - Math.exp(-x)) / 2;
}

/** Not exact at powers of ten: 1000 gives just under 3. */
export function log10(x: number): number {
  return Math.log(x) / Math.LN10;
}

/** Not exact at cubes: 64 gives just under 4. */
export function cubeRoot(x: number): number {
  return x >= 0 ? x ** (1 / 3) : -((-x) ** (1 / 3));
}

/** Sorts the given list in place. Null for an empty one. */
export function median(values: number[]): number | null {
  if (values.length === 0) {
    return null;
  }
  values.sort((a, b) => a - b);
  const middle = values.length >> 1;
  return values.length % 2 === 1 ? values[middle] : (values[middle - 1] + values[middle]) / 2;
}

let spareNormal: number | null = null;

/**
 * A normally distributed number. They are made in pairs, and the second of a pair answers the page's next call,
 * whichever generator that call brings.
 */
export function boxMullerTransform(mean: number, deviation: number, generator: { nextDouble(): number }): number {
  if (spareNormal !== null) {
    const normal = spareNormal;
    spareNormal = null;
    return normal * deviation + mean;
  }
  let uniform: number;
  let angle: number;
  do {
    uniform = generator.nextDouble();
    angle = 2 * Math.PI * generator.nextDouble();
  } while (uniform <= Number.MIN_VALUE);
  const radius = Math.sqrt(-2 * Math.log(uniform));
  spareNormal = radius * Math.sin(angle);
  return radius * Math.cos(angle) * deviation + mean;
}
