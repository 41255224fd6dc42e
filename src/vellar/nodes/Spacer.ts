// A node that shows nothing and only takes up room, to keep other nodes apart in a layout.
import Bounds2 from '#mox/Bounds2';
import Leaf from '#vellar/nodes/Leaf';
import Node, { type NodeOptions } from '#vellar/nodes/Node';
import vellar from '#vellar/vellar';

class Spacer extends Node {
  constructor(width: number, height: number, options?: NodeOptions) {
    super();
    this.setLocalBounds(new Bounds2(0, 0, width, height));
    this.mutate(options);
  }
}

Leaf.mixInto(Spacer);

vellar.register('Spacer', Spacer);
export default Spacer;
