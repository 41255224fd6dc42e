/*
 * Checks number formatting from both sides: one table compares the written and the spoken form of
 * the same value, the other turns finished labels into speech.
 */
import { expect, test } from 'vitest';
import format, { type NumberFormat } from '#sims/common/format';

const FORCE = { unit: 'N', powerOfTen: true };

// Rounding comes before the choice of decimals. With three digits, 9.996 becomes 1.00e+1, which
// leaves 2 − 1 = 1 decimal: "10.0". For 12345 the count would be 2 − 4, so it is clamped to 0, and
// 1.23e+4 gives "12300".
test.each<[number | null, NumberFormat, string, string]>([
  [-0.5, { unit: 'm', decimals: 2 }, '−0.50 m', 'minus 0.50 meters'],
  [-0.04, { unit: 'N', decimals: 1, signed: true }, '0.0 N', '0.0 newtons'],
  [1, { unit: 'e', signed: true }, '+1 e', 'plus 1 elementary charge'],
  [0.7, { unit: '%', scale: 100 }, '70 %', '70 percent'],
  [45, { unit: '°' }, '45°', '45 degrees'],
  [0.1 / 97, { unit: 'A', digits: 3 }, '0.00103 A', '0.00103 amperes'],
  [9.996, { digits: 3 }, '10.0', '10.0'],
  [12345, { unit: 'days', digits: 3 }, '12300 days', '12300 days'],
  [1234567.1234, { decimals: 4, grouped: true }, '1,234,567.1234', '1234567.1234'],
  [9.996e-7, FORCE, '1.00 × 10<sup>−6</sup> N', '1.00 times 10 to the power minus 6 newtons'],
  [-1.07, FORCE, '−1.07 N', 'minus 1.07 newtons'],
  [-0, FORCE, '0 N', '0 newtons'],
  [null, FORCE, '—', 'no value'],
  [Number.NaN, { unit: 'V' }, '—', 'no value'],
])('%s with %j reads %s', (value, numberFormat, text, spoken) => {
  expect([format.text(value, numberFormat), format.spoken(value, numberFormat)]).toEqual([text, spoken]);
});

// A unit is put into words only after a number that follows a space or starts the label, so the
// "−2 N" of a power stays, as does "20 m²".
test.each([
  ['Chunks of 8 kJ', 'Chunks of 8 kilojoules'],
  ['+1 nC', 'plus 1 nanocoulomb'],
  ['1 s here<br>is <b>0.01 ps</b>.', '1 second here is 0.01 picoseconds.'],
  ['Mass <i>m</i><sub>1</sub> 3 min 20 m²', 'Mass m1 3 minutes 20 m²'],
  ['1.07 × 10<sup>−2</sup> N', '1.07 × 10−2 N'],
])('the label "%s" is said as "%s"', (label, spoken) => {
  expect(format.plain(label)).toBe(spoken);
});
