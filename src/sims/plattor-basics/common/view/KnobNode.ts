// What a finger takes hold of: a disc around the origin, with a double arrow.
import palette from '#sims/common/palette';
import Circle from '#vellar/nodes/Circle';
import type { NodeOptions } from '#vellar/nodes/Node';
import Path from '#vellar/nodes/Path';

const RADIUS = 21;
const DOUBLE_ARROW = 'M-15 0l9 -8v5.5h12v-5.5l9 8l-9 8v-5.5h-12v5.5z';

class KnobNode extends Circle {
  /** At the angle 0 the arrow lies level. */
  constructor(angle: number, options?: NodeOptions) {
    const arrow = new Path(DOUBLE_ARROW, { fill: 'white', rotation: angle });
    super(RADIUS, { fill: palette.light.accent, stroke: 'white', lineWidth: 2.5, ...options, children: [arrow] });
  }
}

export default KnobNode;
