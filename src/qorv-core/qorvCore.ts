// The namespace of the smallest helpers, on which every other library stands.
import Namespace from '#qorv-core/Namespace';

const qorvCore = new Namespace('qorvCore');

declare global {
  interface Qorv {
    qorvCore: typeof qorvCore;
  }
}

export default qorvCore;
