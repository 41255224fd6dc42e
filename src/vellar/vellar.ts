// The namespace of the scene graph.
import Namespace from '#qorv-core/Namespace';

const vellar = new Namespace('vellar');

declare global {
  interface Qorv {
    vellar: typeof vellar;
  }
}

export default vellar;
