// An item of the carousel that can tell the value of the masses it makes.
import ModelElementCreatorNode, { type Supply } from '#sims/tiltrum/lab/ModelElementCreatorNode';
import tiltrum from '#sims/tiltrum/tiltrum';
import describe from '#sims/tiltrum/view/describe';
import type { NodeOptions } from '#vellar/nodes/Node';

class MassCreatorNode extends ModelElementCreatorNode {
  /** A value of null is shown as a question mark. */
  constructor(supply: Supply, massValue: number | null, showCaption: boolean, options?: NodeOptions) {
    super(supply, options);
    if (showCaption) {
      this.setCaption(describe.kilograms(massValue));
    }
  }
}

tiltrum.register('MassCreatorNode', MassCreatorNode);
export default MassCreatorNode;
