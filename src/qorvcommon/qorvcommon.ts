// The namespace of the text utilities and the model-view transform.
import Namespace from '#qorv-core/Namespace';

const qorvcommon = new Namespace('qorvcommon');

declare global {
  interface Qorv {
    qorvcommon: typeof qorvcommon;
  }
}

export default qorvcommon;
