// The namespace of the circuit kit: the model of a DC circuit, its solver, and the views that build and measure it.
import Namespace from '#qorv-core/Namespace';

const zappelCommon = new Namespace('zappelCommon');

declare global {
  interface Qorv {
    zappelCommon: typeof zappelCommon;
  }
}

export default zappelCommon;
