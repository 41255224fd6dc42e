// The namespace of the plain clip player.
import Namespace from '#qorv-core/Namespace';

const audrel = new Namespace('audrel');

declare global {
  interface Qorv {
    audrel: typeof audrel;
  }
}

export default audrel;
