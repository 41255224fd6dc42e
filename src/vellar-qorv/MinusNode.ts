// A minus sign that looks the same in every font, and matches a `PlusNode` of the same size.

import Dimension2 from '#mox/Dimension2';
import Rectangle, { type RectangleOptions } from '#vellar/nodes/Rectangle';
import vellarQorv from '#vellar-qorv/vellarQorv';

export interface MinusNodeOptions extends RectangleOptions {
  size?: Dimension2;
}

class MinusNode extends Rectangle {
  constructor({ size = new Dimension2(20, 5), ...options }: MinusNodeOptions = {}) {
    super(0, 0, size.width, size.height, { fill: 'black', ...options });
  }
}

vellarQorv.register('MinusNode', MinusNode);
export default MinusNode;
