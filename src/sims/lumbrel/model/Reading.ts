// What the intensity meter shows: a beam's share of the laser's power, or that the probe is in no beam.
import missString from 'string!LUMBREL/miss';
import percentPattern from 'string!LUMBREL/pattern_0value_percent';
import { toFixed } from '#mox/scalars';
import StringUtils from '#qorvcommon/StringUtils';
import lumbrel from '#sims/lumbrel/lumbrel';

class Reading {
  static readonly MISS: Reading = { value: 0, getString: () => missString, isHit: () => false };

  readonly value: number = 0;

  constructor(value: number) {
    this.value = value;
  }

  getString(): string {
    return StringUtils.format(percentPattern, toFixed(100 * this.value, 2));
  }

  isHit(): boolean {
    return true;
  }
}

lumbrel.register('Reading', Reading);
export default Reading;
