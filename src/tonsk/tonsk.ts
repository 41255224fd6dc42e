// The namespace of sound: the audio context, the sound manager and sound generators.
import Namespace from '#qorv-core/Namespace';

const tonsk = new Namespace('tonsk');

declare global {
  interface Qorv {
    tonsk: typeof tonsk;
  }
}

export default tonsk;
