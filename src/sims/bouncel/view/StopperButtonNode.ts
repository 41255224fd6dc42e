// The button that brings the mass on a spring to rest.
import type Fennick from '#fennick/Fennick';
import BouncelConstants from '#sims/bouncel/BouncelConstants';
import bouncel from '#sims/bouncel/bouncel';
import StopButton, { type StopButtonOptions } from '#sims/common/StopButton';

class StopperButtonNode extends StopButton {
  constructor(fennick: Fennick, options?: StopButtonOptions) {
    // The caller's options are spread last, so they win over each default here, the given fennick
    // included. The stretch panel relies on this for its scale, corner radius and position, and
    // keeps the margins.
    super({
      signScale: 0.33,
      xMargin: 3,
      yMargin: 3,
      touchAreaXDilation: 6,
      touchAreaYDilation: 6,
      baseColor: BouncelConstants.PANEL_FILL,
      fennick,
      ...options,
    });
  }
}

bouncel.register('StopperButtonNode', StopperButtonNode);
export default StopperButtonNode;
