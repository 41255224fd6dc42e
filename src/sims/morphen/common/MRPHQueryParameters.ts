// What the page's address can ask of the intro screen.

import Varnquist from '#brolt/Varnquist';
import morphen from '#sims/morphen/morphen';

const MRPHQueryParameters = Varnquist.getAll({
  showSpeedControls: { type: 'flag' },
  // A burner keeps its setting when its slider is let go.
  stickyBurners: { type: 'flag' },

  // For developers: outlines of what the model works with.
  show2DBlockBounds: { type: 'flag' },
  show2DBeakerBounds: { type: 'flag' },
  showAirBounds: { type: 'flag' },
  showHelperShapes: { type: 'flag' },
});

morphen.register('MRPHQueryParameters', MRPHQueryParameters);
export default MRPHQueryParameters;
