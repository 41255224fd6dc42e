// The namespace of the data behind charts.
import Namespace from '#qorv-core/Namespace';

const plotch = new Namespace('plotch');

declare global {
  interface Qorv {
    plotch: typeof plotch;
  }
}

export default plotch;
