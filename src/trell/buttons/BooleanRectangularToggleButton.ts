// A rectangular button that flips a flag and shows one of two nodes for it. It is large enough for both.
import type Property from '#pulvo/Property';
import BooleanToggleNode from '#trell/BooleanToggleNode';
import RectangularToggleButton, { type RectangularToggleButtonOptions } from '#trell/buttons/RectangularToggleButton';
import trell from '#trell/trell';
import type Node from '#vellar/nodes/Node';

export type BooleanRectangularToggleButtonOptions = Omit<RectangularToggleButtonOptions, 'content'>;

class BooleanRectangularToggleButton extends RectangularToggleButton<boolean> {
  constructor(
    trueNode: Node,
    falseNode: Node,
    property: Property<boolean>,
    options?: BooleanRectangularToggleButtonOptions,
  ) {
    const content = new BooleanToggleNode(trueNode, falseNode, property);
    super(false, true, property, { ...options, content });
    this.cleanup.own(content);
  }
}

trell.register('BooleanRectangularToggleButton', BooleanRectangularToggleButton);
export default BooleanRectangularToggleButton;
