// Keeps the element of a check box or radio button true to its property. The browser ticks such an element by itself
// before it tells anybody, and a screen reader speaks what the element holds.
import trell from '#trell/trell';
import type Node from '#vellar/nodes/Node';
import type { InputListener } from '#vellar/nodes/Node';

const checkedInput = {
  /** Calls back when the user has ticked the element. That of a disabled control cannot be ticked. */
  listener(control: { readonly enabled: boolean }, onChange?: () => void): InputListener {
    return {
      click: ({ domEvent }) => control.enabled || domEvent?.preventDefault(),
      change: () => control.enabled && onChange?.(),
    };
  },

  /** Ticks a radio button's element in the markup too, if it starts as the selected one. */
  setDefault(node: Node, isChecked: boolean): void {
    if (isChecked) {
      node.setAccessibleAttribute('checked', 'checked');
    }
  },

  /** Writes even an unchanged state: when a model takes a choice back, the element has changed and the node has not. */
  show(node: Node, isChecked: boolean): void {
    node.accessibleChecked = isChecked;
    node.setAccessibleAttribute('checked', isChecked, { asProperty: true });
  },
};

trell.register('checkedInput', checkedInput);
export default checkedInput;
