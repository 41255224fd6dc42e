// The namespace of the chemical elements.
import Namespace from '#qorv-core/Namespace';

const elemra = new Namespace('elemra');

declare global {
  interface Qorv {
    elemra: typeof elemra;
  }
}

export default elemra;
