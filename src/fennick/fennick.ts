// The namespace of instance ids and of the base of instrumentable objects.
import Namespace from '#qorv-core/Namespace';

const fennick = new Namespace('fennick');

declare global {
  interface Qorv {
    fennick: typeof fennick;
  }
}

export default fennick;
