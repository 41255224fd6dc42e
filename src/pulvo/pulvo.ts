// The namespace of listeners and observable values.
import Namespace from '#qorv-core/Namespace';

const pulvo = new Namespace('pulvo');

declare global {
  interface Qorv {
    pulvo: typeof pulvo;
  }
}

export default pulvo;
