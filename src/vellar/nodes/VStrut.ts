// A spacer that has only a height.
import type { NodeOptions } from '#vellar/nodes/Node';
import Spacer from '#vellar/nodes/Spacer';
import vellar from '#vellar/vellar';

class VStrut extends Spacer {
  constructor(height: number, options?: NodeOptions) {
    super(0, height, options);
  }
}

vellar.register('VStrut', VStrut);
export default VStrut;
