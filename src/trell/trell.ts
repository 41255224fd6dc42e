// The namespace of the user-interface components: buttons, sliders, boxes and dialogs.
import Namespace from '#qorv-core/Namespace';

const trell = new Namespace('trell');

declare global {
  interface Qorv {
    trell: typeof trell;
  }
}

export default trell;
