// Sorts white light's beams into those that are still white, as single rays, and those whose colors have parted.
import type { LightSegment } from '#sims/lumbrel/model/LumbrelModel';
import optics from '#sims/lumbrel/model/optics';
import type { Beam } from '#sims/lumbrel/model/traceLight';

// How far apart violet and red may run in a white beam. A strong beam shows its colored edges from the first.
const WHITE_WIDTH = { strong: 0.5, faint: 6 };
const STRONG_POWER = 0.5;

export default function separateWhite(beams: readonly Beam[]) {
  const white: LightSegment[] = [];
  const spectrum: Beam[] = [];
  for (const beam of beams) {
    const { rays } = beam;
    const { tail, tip, power } = rays[rays.length >> 1];
    if (hasAllColors(beam) && measureWidth(beam) < WHITE_WIDTH[power < STRONG_POWER ? 'faint' : 'strong']) {
      white.push({ tail, tip, power, wavelength: null });
    } else {
      spectrum.push(beam);
    }
  }
  return { white, spectrum };
}

function hasAllColors({ rays }: Beam): boolean {
  return rays[0].wavelength === optics.MIN_WAVELENGTH && rays[rays.length - 1].wavelength === optics.MAX_WAVELENGTH;
}

/** Where it is widest. */
function measureWidth({ rays }: Beam): number {
  const [first, last] = [rays[0], rays[rays.length - 1]];
  return Math.max(first.tail.distance(last.tail), first.tip.distance(last.tip));
}
