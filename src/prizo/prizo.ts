// The namespace of what games share.
import Namespace from '#qorv-core/Namespace';

const prizo = new Namespace('prizo');

declare global {
  interface Qorv {
    prizo: typeof prizo;
  }
}

export default prizo;
