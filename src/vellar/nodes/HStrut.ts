// A spacer that has only a width.
import type { NodeOptions } from '#vellar/nodes/Node';
import Spacer from '#vellar/nodes/Spacer';
import vellar from '#vellar/vellar';

class HStrut extends Spacer {
  constructor(width: number, options?: NodeOptions) {
    super(width, 0, options);
  }
}

vellar.register('HStrut', HStrut);
export default HStrut;
