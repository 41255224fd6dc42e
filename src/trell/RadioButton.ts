// Stands for one value of a property. It shows one node while the property holds that value and another while it does
// not, and a click anywhere in the box around the two sets the value.
import Fennick from '#fennick/Fennick';
import type Property from '#pulvo/Property';
import checkedInput from '#trell/accessibility/checkedInput';
import Control from '#trell/Control';
import fadeWhenDisabled from '#trell/fadeWhenDisabled';
import trell from '#trell/trell';
import { TRadioButton } from '#trell/wrapperTypes';
import FireListener from '#vellar/listeners/FireListener';
import type Node from '#vellar/nodes/Node';
import type { NodeOptions } from '#vellar/nodes/Node';
import Rectangle from '#vellar/nodes/Rectangle';

export interface RadioButtonOptions extends NodeOptions {
  enabled?: boolean;
}

const NODE_DEFAULTS: NodeOptions = {
  cursor: 'pointer',
  tagName: 'input',
  inputType: 'radio',
  containerTagName: 'li',
  labelTagName: 'label',
};

/**
 * Choosing writes to the property and draws nothing itself; the link to the property does the
 * drawing, whoever made the change. Buttons that share a property therefore need no group: when
 * one sets its value, the others find that theirs no longer matches.
 */
class RadioButton<T> extends Control {
  protected static override readonly qorvioDefaults = { qorvioType: TRadioButton };

  /** The value is compared with the property's by identity. */
  constructor(
    property: Property<T>,
    value: NoInfer<T>,
    selectedNode: Node,
    deselectedNode: Node,
    options: RadioButtonOptions = {},
  ) {
    const { enabled = true, fennick = Fennick.required } = options;
    super(null, fennick, {
      qorvioDocumentation: 'Determines whether the AquaRadioButton is enabled (pressable) or disabled (grayed-out)',
    });
    this.enabled = enabled;

    // Neither node takes the pointer itself, so the response is the same whichever of them is
    // showing.
    selectedNode.pickable = false;
    deselectedNode.pickable = false;
    // Measured once, here: nodes that grow later do not enlarge the box.
    const hitArea = Rectangle.bounds(selectedNode.bounds.union(deselectedNode.bounds));

    // Being unpickable does not cover every way in, since `checkedInput` is given this function
    // too. Hence the check of `enabled` at the moment of choosing.
    const choose = () => this.enabled && property.set(value);
    this.addInputListener(
      this.cleanup.own(new FireListener({ fire: choose, fennick: fennick.createFennick('inputListener') })),
    );
    this.addInputListener(checkedInput.listener(this, choose));

    // Options can replace the node defaults, but `children` comes last and stays as built here.
    // The hit area is first and so lies behind both nodes.
    this.mutate({ ...NODE_DEFAULTS, ...options, children: [hitArea, selectedNode, deselectedNode] });

    checkedInput.setDefault(this, property.value === value);
    this.cleanup.link(property, () => {
      const isSelected = property.value === value;
      selectedNode.visible = isSelected;
      deselectedNode.visible = !isSelected;
      checkedInput.show(this, isSelected);
    });
    this.cleanup.link(this.enabledProperty, () => this.updateEnabled());
  }

  /**
   * Sets `pickable` from `enabled` alone, so it overwrites a `pickable` that came with the
   * options.
   */
  updateEnabled(): void {
    fadeWhenDisabled(this, this.enabled);
    this.pickable = this.enabled;
  }
}

trell.register('RadioButton', RadioButton);
export default RadioButton;
