// The pin that holds the fixed atom. Its point is the picture's lower right corner.
import pinImage from 'image!PHASES/push-pin.png';
import phases from '#sims/phases/phases';
import Image from '#vellar/nodes/Image';
import Node from '#vellar/nodes/Node';

class PushPinNode extends Node {
  constructor() {
    super({ pickable: false, children: [new Image(pinImage, { scale: 0.3 })] });
  }
}

phases.register('PushPinNode', PushPinNode);
export default PushPinNode;
