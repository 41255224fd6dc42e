// The red, the green and the blue of the spectrum, each cut into stripes of even brightness.
import optics from '#sims/lumbrel/model/optics';
import VisibleColor from '#vellar-qorv/VisibleColor';

export interface ColorStripes {
  /** The wavelength at which this color is at its brightest. */
  peak: number;
  /** Where each stripe ends and the next one begins. */
  ends: number[];
  styles: string[];
}

const PEAKS = { red: 650, green: 530, blue: 460 };
const COLORS = ['red', 'green', 'blue'] as const;

// With less, violet is lost on black; with more, red is pink.
const WHITE_SHARE = 0.2;

/** The next stripe begins where the brightness, up to 255, has changed by `step`, but not before they have that width. */
function cut(color: keyof typeof PEAKS, step: number, minWidth: number): ColorStripes {
  const { MIN_WAVELENGTH, MAX_WAVELENGTH, dispersionShare } = optics;
  const brightnessAt = (wavelength: number) =>
    VisibleColor.wavelengthToColor(wavelength)[color] * (1 - WHITE_SHARE) + 255 * WHITE_SHARE;
  const stripes: ColorStripes = { peak: PEAKS[color], ends: [], styles: [] };
  let start: number = MIN_WAVELENGTH;
  for (let end = start + 1; end <= MAX_WAVELENGTH; end++) {
    const change = Math.abs(brightnessAt(end) - brightnessAt(start));
    if (end === MAX_WAVELENGTH || (change >= step && dispersionShare(start, end) >= minWidth)) {
      const brightness = Math.round(brightnessAt((start + end) / 2));
      stripes.ends.push(end);
      stripes.styles.push(`rgb(${COLORS.map((each) => (each === color ? brightness : 0))})`);
      start = end;
    }
  }
  return stripes;
}

const colorStripes = {
  /** For bright and wide light, on which coarse stripes show. */
  fine: COLORS.map((color) => cut(color, 10, 0.018)),
  coarse: COLORS.map((color) => cut(color, 30, 0.035)),
};

export default colorStripes;
