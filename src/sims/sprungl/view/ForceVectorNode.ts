// The arrow of a force, by default one unit long for each newton.
import newtonsString from 'string!SPRUNGL/newtons';
import type { ReadOnlyProperty } from '#pulvo/ReadOnlyProperty';
import palette from '#sims/common/palette';
import sprungl from '#sims/sprungl/sprungl';
import VectorNode, { type VectorNodeOptions } from '#sims/sprungl/view/VectorNode';

/**
 * `format` is left out because the constructor builds it from the newton pattern and
 * `decimalPlaces`.
 */
export interface ForceVectorNodeOptions extends Partial<Omit<VectorNodeOptions, 'format'>> {
  decimalPlaces?: number;
}

class ForceVectorNode extends VectorNode {
  constructor(property: ReadOnlyProperty<number>, { decimalPlaces = 0, ...options }: ForceVectorNodeOptions = {}) {
    // The options are spread last, so a subclass or caller can replace the fill, the scale or the
    // shortest length. `SpringForceVectorNode` changes the fill in this way.
    super(property, {
      fill: palette.force,
      unitLength: 1,
      shortest: 8,
      format: { unit: newtonsString, decimals: decimalPlaces },
      ...options,
    });
  }
}

sprungl.register('ForceVectorNode', ForceVectorNode);
export default ForceVectorNode;
