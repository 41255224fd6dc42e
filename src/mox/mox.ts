// The namespace of the math values.
import Namespace from '#qorv-core/Namespace';

const mox = new Namespace('mox');

declare global {
  interface Qorv {
    mox: typeof mox;
  }
}

export default mox;
