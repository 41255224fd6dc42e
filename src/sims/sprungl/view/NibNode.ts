// The tab at a system's free end, which the gripper pinches.

import sprungl from '#sims/sprungl/sprungl';
import Rectangle, { type RectangleOptions } from '#vellar/nodes/Rectangle';

export interface NibNodeOptions extends RectangleOptions {
  width?: number;
  height?: number;
}

class NibNode extends Rectangle {
  constructor({ width = 10, height = 8, ...options }: NibNodeOptions = {}) {
    super(0, 0, width, height, 2, 2, { fill: 'black', ...options });
  }
}

sprungl.register('NibNode', NibNode);
export default NibNode;
