// Writes a number as a textbook does, and says it as a teacher does:
//
//   format.text(-0.5, { unit: 'm', decimals: 2 })                    "−0.50 m"
//   format.text(4.171e-7, { unit: 'N', digits: 3, powerOfTen: true })  "4.17 × 10<sup>−7</sup> N"
//   format.spoken(-0.5, { unit: 'm', decimals: 2 })                  "minus 0.50 meters"
import minusString from 'string!COMMON/number.minus';
import noValueString from 'string!COMMON/number.noValue';
import plusString from 'string!COMMON/number.plus';
import powerPattern from 'string!COMMON/number.powerPattern';
import { clamp, toFixed } from '#mox/scalars';
import StringUtils from '#qorvcommon/StringUtils';
import spokenUnits from '#sims/common/spokenUnits';
import MathSymbols from '#vellar-qorv/MathSymbols';

export interface NumberFormat {
  /** Its symbol, such as "m/s²". */
  readonly unit?: string;
  /** For a unit that `spokenUnits` lacks. */
  readonly spokenUnit?: string;
  /** The value is multiplied by it: 100 shows meters as centimeters, or a share in percent. */
  readonly scale?: number;
  /** Digits after the point; none by default. */
  readonly decimals?: number;
  /** Significant digits, in place of `decimals`. Zero is then "0". */
  readonly digits?: number;
  /** One digit before the point, times a power of ten unless that is 10⁰. Such a text needs a `RichText`. */
  readonly powerOfTen?: boolean;
  /** A positive number gets a "+". */
  readonly signed?: boolean;
  /** Commas between thousands, on the screen: "100,000". */
  readonly grouped?: boolean;
}

interface Parts {
  sign: -1 | 0 | 1;
  magnitude: string;
  exponent: number;
}

const { MINUS, NO_VALUE, TIMES } = MathSymbols;

// In a label, a number with its unit: "+1 nC". Not the end of a power, as in "10−2 m".
const QUANTITY = new RegExp(
  `(^|\\s)([+${MINUS}]?)(\\d[\\d.,]*)\\s(${Object.keys(spokenUnits).join('|')})(?![\\w/·²³])`,
  'g',
);

const DEFAULT_DIGITS = 3;

// More make `toFixed` throw, which a value that dies away would reach.
const MOST_DECIMALS = 100;

/** Null, and a number that is not finite, are a dash: a sensor that has nothing to read. */
const format = {
  /** The number with its unit. */
  text(value: number | null, numberFormat: NumberFormat = {}): string {
    const number = format.number(value, numberFormat);
    const { unit } = numberFormat;
    return unit && number !== NO_VALUE ? `${number}${unit === '°' ? '' : ' '}${unit}` : number;
  },

  /** The number alone, as at a tick. */
  number(value: number | null, numberFormat: NumberFormat = {}): string {
    if (!isNumber(value)) {
      return NO_VALUE;
    }
    const { sign, magnitude, exponent } = split(value, numberFormat);
    const prefix = sign < 0 ? MINUS : sign > 0 && numberFormat.signed ? '+' : '';
    const power = exponent === 0 ? '' : ` ${TIMES} 10<sup>${exponent < 0 ? MINUS : ''}${Math.abs(exponent)}</sup>`;
    return prefix + (numberFormat.grouped ? groupThousands(magnitude) : magnitude) + power;
  },

  /** Number and unit for the parallel document. */
  spoken(value: number | null, numberFormat: NumberFormat = {}): string {
    if (!isNumber(value)) {
      return StringUtils.stripEmbeddingMarks(noValueString);
    }
    const { sign, magnitude, exponent } = split(value, numberFormat);
    const { unit = '', spokenUnit, signed } = numberFormat;
    return joinWords(
      sign < 0 ? minusString : sign > 0 && signed ? plusString : '',
      magnitude,
      exponent === 0 ? '' : StringUtils.fillIn(powerPattern, { exponent: format.spoken(exponent) }),
      spokenUnit ?? sayUnit(unit, magnitude === '1' && exponent === 0),
    );
  },

  /** A label as screen readers are to say it: without its markup, and with its units in words. */
  plain(richText: string): string {
    return StringUtils.stripEmbeddingMarks(richText)
      .replace(/<br\s*\/?>/g, ' ')
      .replace(/<\/?[a-z][^>]*>/g, '')
      .replace(QUANTITY, (_, before, sign, magnitude, unit) => before + sayQuantity(sign, magnitude, unit));
  },
};

function sayQuantity(sign: string, magnitude: string, unit: string): string {
  const signWord = sign && (sign === '+' ? plusString : minusString);
  return joinWords(signWord, magnitude, sayUnit(unit, magnitude === '1'));
}

function sayUnit(unit: string, isOne: boolean): string {
  return spokenUnits[unit]?.split('|')[isOne ? 0 : 1] ?? unit;
}

function joinWords(...words: string[]): string {
  return StringUtils.stripEmbeddingMarks(words.filter(Boolean).join(' '));
}

function isNumber(value: number | null): value is number {
  return Number.isFinite(value);
}

function groupThousands(magnitude: string): string {
  return magnitude.replace(/^\d+/, (whole) => whole.replace(/\B(?=(\d{3})+$)/g, ','));
}

/** Sign and exponent are those of the rounded number: −0.04 can be "0.0", and 9.996 can be "1.00" with a higher power. */
function split(value: number, { scale = 1, decimals = 0, digits, powerOfTen }: NumberFormat): Parts {
  const size = Math.abs(value * scale);
  const parts = (magnitude: string, exponent = 0): Parts => ({
    sign: Number(magnitude) === 0 ? 0 : value * scale < 0 ? -1 : 1,
    magnitude,
    exponent,
  });
  if (digits === undefined && !powerOfTen) {
    return parts(toFixed(size, decimals));
  }
  if (size === 0) {
    return parts('0');
  }
  const digitsAfterFirst = (digits ?? DEFAULT_DIGITS) - 1;
  const rounded = size.toExponential(digitsAfterFirst);
  const [mantissa, exponent] = rounded.split('e');
  return powerOfTen
    ? parts(mantissa, Number(exponent))
    : parts(Number(rounded).toFixed(clamp(digitsAfterFirst - Number(exponent), 0, MOST_DECIMALS)));
}

export default format;
