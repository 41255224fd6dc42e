// The namespace of the maker's name, logo and links.
import Namespace from '#qorv-core/Namespace';

const brand = new Namespace('brand');

declare global {
  interface Qorv {
    brand: typeof brand;
  }
}

export default brand;
