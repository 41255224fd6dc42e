// The force of the arm on the springs.
import appliedForceString from 'string!SPRUNGL/appliedForce';
import type { ReadOnlyProperty } from '#pulvo/ReadOnlyProperty';
import SprunglColors from '#sims/sprungl/SprunglColors';
import SprunglConstants from '#sims/sprungl/SprunglConstants';
import sprungl from '#sims/sprungl/sprungl';
import ForceVectorNode, { type ForceVectorNodeOptions } from '#sims/sprungl/view/ForceVectorNode';

/**
 * Fills in the color, decimal places and spoken label that suit the applied force, and leaves the
 * drawing to ForceVectorNode. The caller's options are spread last, so they override these
 * defaults; leaving them out is fine, as spreading undefined adds nothing.
 */
class AppliedForceVectorNode extends ForceVectorNode {
  constructor(property: ReadOnlyProperty<number>, options?: ForceVectorNodeOptions) {
    super(property, {
      fill: SprunglColors.APPLIED_FORCE,
      decimalPlaces: SprunglConstants.APPLIED_FORCE_DECIMAL_PLACES,
      spokenLabel: appliedForceString,
      ...options,
    });
  }
}

sprungl.register('AppliedForceVectorNode', AppliedForceVectorNode);
export default AppliedForceVectorNode;
