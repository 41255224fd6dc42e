// Shows one node for true and another for false. The second is aligned with the first.
import type { ReadOnlyProperty } from '#pulvo/ReadOnlyProperty';
import ToggleNode, { type ToggleNodeOptions } from '#trell/ToggleNode';
import trell from '#trell/trell';
import type Node from '#vellar/nodes/Node';

class BooleanToggleNode extends ToggleNode<boolean> {
  constructor(
    trueNode: Node,
    falseNode: Node,
    booleanProperty: ReadOnlyProperty<boolean>,
    options?: ToggleNodeOptions,
  ) {
    const elements = [
      { value: true, node: trueNode },
      { value: false, node: falseNode },
    ];
    super(booleanProperty, elements, options);
  }
}

trell.register('BooleanToggleNode', BooleanToggleNode);
export default BooleanToggleNode;
