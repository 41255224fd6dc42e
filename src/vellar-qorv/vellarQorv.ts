// The namespace of the parts that simulations have in common: standard buttons, controls, instruments and announcements.
import Namespace from '#qorv-core/Namespace';

const vellarQorv = new Namespace('vellarQorv');

declare global {
  interface Qorv {
    vellarQorv: typeof vellarQorv;
  }
}

export default vellarQorv;
