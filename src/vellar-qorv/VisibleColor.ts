// The color in which light of one wavelength is shown. A screen cannot give the true colors of the spectrum, so these
// are its most saturated ones, dimmed toward both ends, where the eye gives out.

import { clamp, linear } from '#mox/scalars';
import Color from '#vellar/util/Color';
import vellarQorv from '#vellar-qorv/vellarQorv';

/** Wavelength in nanometers, red, green, blue. Between two rows the color changes evenly. */
const SPECTRUM = [
  [380, 70, 0, 100],
  [410, 125, 0, 220],
  [445, 20, 0, 255],
  [470, 0, 130, 255],
  [492, 0, 235, 255],
  [515, 0, 255, 40],
  [545, 100, 255, 0],
  [578, 255, 250, 0],
  [605, 255, 145, 0],
  [645, 255, 0, 0],
  [700, 235, 0, 0],
  [780, 90, 0, 0],
];

const VisibleColor = {
  MIN_WAVELENGTH: SPECTRUM[0][0],
  MAX_WAVELENGTH: SPECTRUM[SPECTRUM.length - 1][0],

  /** A new color for a wavelength in nanometers. Beyond the visible range it is that of the nearer end. */
  wavelengthToColor(wavelength: number): Color {
    const visible = clamp(wavelength, VisibleColor.MIN_WAVELENGTH, VisibleColor.MAX_WAVELENGTH);
    const index = Math.max(
      1,
      SPECTRUM.findIndex(([upTo]) => upTo >= visible),
    );
    const [from, to] = [SPECTRUM[index - 1], SPECTRUM[index]];
    const channel = (column: number) => Math.round(linear(from[0], to[0], from[column], to[column], visible));
    return new Color(channel(1), channel(2), channel(3));
  },
} as const;

vellarQorv.register('VisibleColor', VisibleColor);
export default VisibleColor;
