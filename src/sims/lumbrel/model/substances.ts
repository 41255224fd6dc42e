// What light can pass through. Each index follows Cauchy's formula, n = n₀ + B·(1/λ² − 1/589²), with λ in nanometers.
import airString from 'string!LUMBREL/air';
import diamondString from 'string!LUMBREL/diamond';
import flintString from 'string!LUMBREL/flint';
import glassString from 'string!LUMBREL/glass';
import mysteryXString from 'string!LUMBREL/mysteryX';
import mysteryYString from 'string!LUMBREL/mysteryY';
import waterString from 'string!LUMBREL/water';
import optics from '#sims/lumbrel/model/optics';

export interface Substance {
  readonly name: string;
  /** Dark, so that light shows on it. It is paler for a higher index, but gives no mystery away. */
  readonly tint: string;
  readonly dispersionFunction: { getIndexOfRefraction(wavelength: number): number };
  /** Its index is for the student to find. */
  readonly mystery: boolean;
}

function substance(name: string, n0: number, b: number, tint: string, mystery = false): Substance {
  const getIndexOfRefraction = (wavelength: number) =>
    n0 + b * (1 / wavelength ** 2 - 1 / optics.STANDARD_WAVELENGTH ** 2);
  return { name, tint, dispersionFunction: { getIndexOfRefraction }, mystery };
}

const substances = {
  air: substance(airString, 1, 0, '#0f1533'),
  water: substance(waterString, 1.333, 3100, '#0c4490'),
  glass: substance(glassString, 1.517, 4200, '#245a7a'),
  flint: substance(flintString, 1.785, 16000, '#35548a'),
  diamond: substance(diamondString, 2.417, 13300, '#44597f'),
  /** Fused quartz. */
  x: substance(mysteryXString, 1.458, 3500, '#48337a', true),
  /** Sapphire. */
  y: substance(mysteryYString, 1.768, 5600, '#17514a', true),
};

export default substances;
