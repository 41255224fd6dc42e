// Compares numbers up to rounding, wherever they stand in a value: in a vector, a box, a matrix or a list of them.
import { expect } from 'vitest';

export default function expectClose(actual: unknown, expected: unknown, digits = 9): void {
  expect(mapNumbers(actual, (value) => value)).toEqual(mapNumbers(expected, (value) => expect.closeTo(value, digits)));
}

function mapNumbers(value: unknown, map: (value: number) => unknown): unknown {
  if (typeof value === 'number') {
    return map(value);
  }
  if (typeof value === 'object' && value !== null) {
    return Object.fromEntries(Object.entries(value).map(([key, part]) => [key, mapNumbers(part, map)]));
  }
  return value;
}
