// The namespace of what Ixorin, Condra and Condra Basics share: two atoms and their potential, and a substance in a
// container as solid, liquid and gas.
import Namespace from '#qorv-core/Namespace';

const phases = new Namespace('phases');

declare global {
  interface Qorv {
    phases: typeof phases;
  }
}

export default phases;
