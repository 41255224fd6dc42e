// The dashed line at which a system's free end lies when no force is applied.

import SprunglColors from '#sims/sprungl/SprunglColors';
import sprungl from '#sims/sprungl/sprungl';
import Line, { type LineOptions } from '#vellar/nodes/Line';

class EquilibriumPositionNode extends Line {
  constructor(length: number, options?: LineOptions) {
    super(0, 0, 0, length, { stroke: SprunglColors.EQUILIBRIUM_POSITION, lineWidth: 2, lineDash: [3, 3], ...options });
  }
}

sprungl.register('EquilibriumPositionNode', EquilibriumPositionNode);
export default EquilibriumPositionNode;
