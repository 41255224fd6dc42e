// Where an axis has its ticks, and what they read.
import { numberOfDecimalPlaces } from '#mox/scalars';
import niceCeiling from '#sims/common/charts/niceCeiling';
import format, { type NumberFormat } from '#sims/common/format';

export interface Tick {
  value: number;
  text: string;
}

/** Range and spacing are in the units of the values, whatever the format's `scale` shows. */
export interface TickOptions {
  range: readonly [min: number, max: number];
  format?: NumberFormat;
  /** By default a round number that gives no more than `mostSteps` steps. */
  spacing?: number;
  mostSteps?: number;
}

// The share of a step by which a tick may lie beyond the range. Without it, rounding can cost the last tick.
const TOLERANCE = 1e-9;

/** The multiples of the spacing in the range, all with the decimals that the spacing needs. */
export default function ticksOf({ range: [min, max], spacing, mostSteps = 10, ...options }: TickOptions): Tick[] {
  const scale = options.format?.scale ?? 1;
  const shownStep = spacing
    ? Number((spacing * scale).toPrecision(12))
    : niceCeiling(((max - min) * scale) / mostSteps);
  const step = shownStep / scale;
  const decimals = numberOfDecimalPlaces(shownStep);
  const ticks: Tick[] = [];
  for (let index = Math.ceil(min / step - TOLERANCE); index <= max / step + TOLERANCE; index++) {
    ticks.push({ value: index * step, text: index === 0 ? '0' : format.number(index * shownStep, { decimals }) });
  }
  return ticks;
}
