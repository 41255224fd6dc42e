// The namespace of atoms that are built from particles.
import Namespace from '#qorv-core/Namespace';

const nuklo = new Namespace('nuklo');

declare global {
  interface Qorv {
    nuklo: typeof nuklo;
  }
}

export default nuklo;
