// The least of 1, 2 or 5 times a power of ten that is not below a value: the end of an axis, or the step of its ticks.

// The share by which a value may be too large. Without it, the residue of a sum turns 2 into 5.
const TOLERANCE = 1e-9;

/** 1 for a value that is not positive. */
export default function niceCeiling(value: number): number {
  if (!(value > 0)) {
    return 1;
  }
  const exponent = Math.floor(Math.log10(value));
  const candidates = [1, 2, 5, 10].map((digit) => Number(`${digit}e${exponent}`));
  return candidates.find((candidate) => candidate >= value * (1 - TOLERANCE)) ?? value;
}
