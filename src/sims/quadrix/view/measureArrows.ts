// How the two force arrows are drawn. They are proportional to the force, since a logarithm would hide the law; but the
// forces span eight powers of ten, so there is a longest and a shortest. Both arrows always have the same length.
import palette from '#sims/common/palette';
import type { Pair } from '#sims/quadrix/model/BenchModel';
import layout from '#sims/quadrix/view/layout';

export interface ArrowMeasure {
  /** Only a "whole" arrow is to scale. */
  kind: 'none' | 'hollow' | 'whole' | 'cut';
  length: number;
}

const SHORTEST = 12;
const LONGEST = 400;

/** `pull` is the length to scale, and negative if the arrows point apart. `tails` are their x on the screen. */
export default function measureArrows(pull: number, [left, right]: Pair<number>): ArrowMeasure {
  const length = Math.abs(pull);
  if (length < SHORTEST) {
    return { kind: length === 0 ? 'none' : 'hollow', length: SHORTEST };
  }
  const toEdge = pull > 0 ? Math.min(layout.width - left, right) : Math.min(left, layout.width - right);
  const room = Math.min(LONGEST, toEdge - palette.margin);
  return length > room ? { kind: 'cut', length: room } : { kind: 'whole', length };
}
