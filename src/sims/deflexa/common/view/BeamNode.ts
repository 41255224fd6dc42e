// The beam between the gun and the foil.
import type Property from '#pulvo/Property';
import DFXConstants from '#sims/deflexa/common/DFXConstants';
import deflexa from '#sims/deflexa/deflexa';
import Rectangle, { type RectangleOptions } from '#vellar/nodes/Rectangle';

class BeamNode extends Rectangle {
  constructor(visibleProperty: Property<boolean>, options?: RectangleOptions) {
    const { width, height } = DFXConstants.BEAM_SIZE;
    // The options come after the gray, so a fill from the caller wins. Without a `rectHeight`
    // among them, as for the beam before the foil, the height is that of `BEAM_SIZE`.
    super(0, 0, width, height, { fill: '#8f8f8f', ...options });
    visibleProperty.link((visible) => this.setVisible(visible));
  }
}

deflexa.register('BeamNode', BeamNode);
export default BeamNode;
