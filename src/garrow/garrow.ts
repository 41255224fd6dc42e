// The namespace of the simulation frame: start-up, screens, navigation bar, menu and dialogs.
import Namespace from '#qorv-core/Namespace';

const garrow = new Namespace('garrow');

declare global {
  interface Qorv {
    garrow: typeof garrow;
  }
}

export default garrow;
