/*
 * Samples the wavelength table for its order of colors, its smoothness and its clamping at both
 * ends.
 */
import { expect, test } from 'vitest';
import VisibleColor from '#vellar-qorv/VisibleColor';

function channelsAt(wavelength: number): number[] {
  const { r, g, b } = VisibleColor.wavelengthToColor(wavelength);
  return [r, g, b];
}

test('the spectrum runs from blue through green to red without a jump, and stays as it is beyond its ends', () => {
  const strongest = (channels: number[]) => 'rgb'[channels.indexOf(Math.max(...channels))];
  expect([450, 530, 650].map(channelsAt).map(strongest)).toEqual(['b', 'g', 'r']);
  for (let wavelength = 370; wavelength < 790; wavelength += 0.25) {
    const next = channelsAt(wavelength + 0.25);
    // The steepest stretch is blue from 492 to 515 nm: 215 over 23 nm, or 2.3 per quarter
    // nanometer, which rounding can raise to 3.
    expect(Math.max(...channelsAt(wavelength).map((value, index) => Math.abs(value - next[index])))).toBeLessThan(4);
  }
  expect([0, Infinity].map(channelsAt)).toEqual([380, 780].map(channelsAt));
});
