// The color code of resistors: two digits, a power of ten and a tolerance.
import { roundSymmetric } from '#mox/scalars';
import Color from '#vellar/util/Color';
import zappelCommon from '#zappel-common/zappelCommon';

/**
 * A null number means that the color has no use in that place, and a search for a number passes
 * over it.
 */
export interface Band {
  name: string;
  significantFigure: number | null;
  /** A power of ten. */
  multiplier: number | null;
  /** In percent. */
  tolerance: number | null;
  color: Color | null;
}

/**
 * The entry without a color must stay first, because NO_BAND is taken from there. No number occurs
 * twice in a column, so a search has at most one answer.
 */
const BANDS: readonly Band[] = [
  band('none', null, null, 20, null),
  band('pink', null, -3, null, '#ff69b4'),
  band('silver', null, -2, 10, '#c0c0c0'),
  band('gold', null, -1, 5, '#e6b600'),
  band('black', 0, 0, null, '#000000'),
  band('brown', 1, 1, null, '#964b00'),
  band('red', 2, 2, null, '#ff0000'),
  band('orange', 3, 3, null, '#ffa500'),
  band('yellow', 4, 4, null, '#ffff00'),
  band('green', 5, 5, null, '#9acd32'),
  band('blue', 6, 6, null, '#6495ed'),
  band('violet', 7, 7, null, '#9400d3'),
  band('gray', 8, 8, null, '#a0a0a0'),
  band('white', 9, 9, null, '#ffffff'),
];

const NO_BAND = BANDS[0];
/**
 * Ascending, so that the first one above the error is the tightest.
 */
const TOLERANCES = [5, 10];

const ResistorColors = {
  /** Four bands, or the single black one of 0 Ω. A power of ten that has no color is left blank. */
  getEntries(resistance: number): Band[] {
    // Zero has no logarithm, so it must leave before the next step.
    if (resistance === 0) {
      return [find('significantFigure', 0)];
    }
    // For 120 Ω the exponent is 2 and the mantissa 1.2, which gives the digits 1 and 2 and the
    // multiplier 1: brown, red, brown.
    const exponent = Math.floor(Math.log10(resistance));
    const mantissa = resistance / 10 ** exponent;
    const first = Math.floor(mantissa);
    // For 99.9 Ω the mantissa is 9.99 and the second digit would round to 10, which has no color,
    // so it is held at 9.
    const second = Math.min(roundSymmetric(10 * (mantissa - first)), 9);
    // How far the two digits miss the resistance, in percent: 104.5 Ω reads as 1.0 instead of
    // 1.045, about 4.3 off, so the tolerance is 5.
    const error = Math.abs(1 - (first + second / 10) / mantissa) * 100;
    return [
      find('significantFigure', first),
      find('significantFigure', second),
      find('multiplier', exponent - 1),
      find(
        'tolerance',
        TOLERANCES.find((tolerance) => tolerance > error),
      ),
    ];
  },

  getColorNames(resistance: number): string[] {
    return ResistorColors.getEntries(resistance).map(({ name }) => name);
  },

  getColorArray(resistance: number): (Color | null)[] {
    return ResistorColors.getEntries(resistance).map(({ color }) => color);
  },
};

function band(
  name: string,
  significantFigure: number | null,
  multiplier: number | null,
  tolerance: number | null,
  color: string | null,
): Band {
  return { name, significantFigure, multiplier, tolerance, color: color ? new Color(color) : null };
}

/**
 * The comparison is strict, so an undefined value does not match the null fields and ends at
 * NO_BAND.
 */
function find(field: keyof Band, value: number | undefined): Band {
  return BANDS.find((entry) => entry[field] === value) ?? NO_BAND;
}

zappelCommon.register('ResistorColors', ResistorColors);
export default ResistorColors;
