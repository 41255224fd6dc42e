// A round button that flips a flag and shows one of two nodes for it. It is large enough for both.
import Fennick from '#fennick/Fennick';
import type Property from '#pulvo/Property';
import BooleanToggleNode from '#trell/BooleanToggleNode';
import RoundToggleButton, { type RoundToggleButtonOptions } from '#trell/buttons/RoundToggleButton';
import trell from '#trell/trell';
import type Node from '#vellar/nodes/Node';

export type BooleanRoundToggleButtonOptions = Omit<RoundToggleButtonOptions, 'content'>;

class BooleanRoundToggleButton extends RoundToggleButton<boolean> {
  constructor(trueNode: Node, falseNode: Node, property: Property<boolean>, options?: BooleanRoundToggleButtonOptions) {
    const fennick = (options?.fennick ?? Fennick.required).createFennick('toggleNode');
    const content = new BooleanToggleNode(trueNode, falseNode, property, { fennick });
    super(false, true, property, { ...options, content });
    this.cleanup.own(content);
  }
}

trell.register('BooleanRoundToggleButton', BooleanRoundToggleButton);
export default BooleanRoundToggleButton;
