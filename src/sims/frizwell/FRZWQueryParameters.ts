// What the page's address can ask for.
import Varnquist from '#brolt/Varnquist';
import frizwell from '#sims/frizwell/frizwell';

const FRZWQueryParameters = Varnquist.getAll({
  // Takes away the choice of which charges show.
  hideChargeControls: { type: 'flag' },

  // For developers: the last spoken texts, the last key, the columns and rows that have names, the area of the
  // sweater's pairs, and the point at which a balloon's charge acts.
  reader: { type: 'flag' },
  keyData: { type: 'flag' },
  showGrid: { type: 'flag' },
  showSweaterChargedArea: { type: 'flag' },
  showBalloonChargeCenter: { type: 'flag' },
});

frizwell.register('FRZWQueryParameters', FRZWQueryParameters);
export default FRZWQueryParameters;
