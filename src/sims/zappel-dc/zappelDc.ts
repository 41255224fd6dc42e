// The namespace of the circuit kit's DC edition: its lab screen.
import Namespace from '#qorv-core/Namespace';

const zappelDc = new Namespace('zappelDc');

declare global {
  interface Qorv {
    zappelDc: typeof zappelDc;
  }
}

export default zappelDc;
