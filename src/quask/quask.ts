// The namespace of curves and shapes.
import Namespace from '#qorv-core/Namespace';

const quask = new Namespace('quask');

declare global {
  interface Qorv {
    quask: typeof quask;
  }
}

export default quask;
