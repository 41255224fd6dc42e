// Tells a student who cannot see the needle and the bulb what they have just done.
import peaksPattern from 'string!INDUXA/spokenPeaks';
import pulsePattern from 'string!INDUXA/spokenPulse';
import unseenPulseString from 'string!INDUXA/unseenPulse';
import StringUtils from '#qorvcommon/StringUtils';
import format from '#sims/common/format';
import BulbNode from '#sims/induxa/view/BulbNode';

const FORMAT = { unit: 'V', decimals: 2, signed: true };

export default function describePulse(peaks: readonly number[]): string {
  const [first, then] = peaks.filter(BulbNode.shinesAt).map((peak) => format.spoken(peak, FORMAT));
  return first
    ? StringUtils.fillIn(pulsePattern, { peaks: then ? StringUtils.fillIn(peaksPattern, { first, then }) : first })
    : unseenPulseString;
}
