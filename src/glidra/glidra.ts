// The namespace of easing curves and animations.
import Namespace from '#qorv-core/Namespace';

const glidra = new Namespace('glidra');

declare global {
  interface Qorv {
    glidra: typeof glidra;
  }
}

export default glidra;
