// The namespace of instance ids and of the base of instrumentable objects. The file is not named after it, as in
// other libraries, because many file systems could not tell that name from `Fennick.ts`.
import Namespace from '#qorv-core/Namespace';

const fennick = new Namespace('fennick');

declare global {
  interface Qorv {
    fennick: typeof fennick;
  }
}

export default fennick;
