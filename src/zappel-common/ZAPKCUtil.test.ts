/*
 * Checks the decimals and signs of the readouts.
 */
import { expect, test } from 'vitest';
import ZAPKCUtil from '#zappel-common/ZAPKCUtil';

// Three decimals apply from 0.001 to below 0.02; −0.01 gets them only as a current, without its
// sign.
test.each([
  [0.0015, '0.002 A', '0.002 V'],
  [-0.01, '0.010 A', '-0.01 V'],
  [0.02, '0.02 A', '0.02 V'],
  [0.0009, '0.00 A', '0.00 V'],
  [-1e-12, '0.00 A', '0.00 V'],
])('%d reads %s and %s', (value, current, voltage) => {
  expect([ZAPKCUtil.createCurrentReadout(value), ZAPKCUtil.createVoltageReadout(value)]).toEqual([current, voltage]);
});
