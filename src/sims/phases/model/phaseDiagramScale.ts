// The phase diagram is a sketch with both axes from 0 to 1, in which the triple point and the critical point of every
// substance have the same place. On a true scale the triple point would lie on the temperature axis.
import { clamp, linear } from '#mox/scalars';
import MultipleParticleModel from '#sims/phases/model/MultipleParticleModel';
import type { Transitions } from '#sims/phases/model/substances';

const TRIPLE_X = 0.3;
const CRITICAL_X = 0.65;
const CRITICAL_Y = 0.6;

// From here on the few molecules are all vapor, and the marker leaves the line for the region of the gas.
const LAST_LIQUID_X = 0.58;

// What the lid feels of a vapor that is not squeezed, at most. From the second place on, every full container shows
// as much, and less means that molecules have escaped.
const VAPOR_PRESSURE = 0.05;
const ALL_GAS_X = 0.8;

const phaseDiagramScale = {
  TRIPLE_X,
  CRITICAL_X,

  xOf(kelvins: number, { melting, critical }: Transitions, maxTemperature: number): number {
    if (kelvins < melting) {
      return linear(0, melting, 0, TRIPLE_X, kelvins);
    }
    return kelvins < critical
      ? linear(melting, critical, TRIPLE_X, CRITICAL_X, kelvins)
      : linear(critical, maxTemperature, CRITICAL_X, 1, kelvins);
  },

  /** The border of the gas, up to the critical point. */
  vaporLine(x: number): number {
    return CRITICAL_Y * (x / CRITICAL_X) ** 2;
  },

  /**
   * On the line while vapor stands over a solid or a liquid, as in any closed vessel; above it when squeezed. Where
   * all is gas it falls to 0 with the pressure.
   */
  yOf(pressure: number, x: number): number {
    const base = phaseDiagramScale.vaporLine(Math.min(x, LAST_LIQUID_X));
    const leastWhenFull = linear(LAST_LIQUID_X, ALL_GAS_X, 0, VAPOR_PRESSURE, clamp(x, LAST_LIQUID_X, ALL_GAS_X));
    if (pressure < leastWhenFull) {
      return linear(0, leastWhenFull, 0, base, pressure);
    }
    return linear(VAPOR_PRESSURE, MultipleParticleModel.MAX_PRESSURE, base, 1, Math.max(pressure, VAPOR_PRESSURE));
  },
};

export default phaseDiagramScale;
