// One choice of a combo box: a value, and the node that stands for it.
import trell from '#trell/trell';
import type Node from '#vellar/nodes/Node';

export interface ComboBoxItemOptions {
  /** The last part of its row's instance id. */
  fennickName?: string | null;
  a11yLabel?: string | null;
}

class ComboBoxItem<T> {
  readonly node: Node;
  readonly value: T;
  readonly fennickName: string | null;
  readonly a11yLabel: string | null;

  constructor(node: Node, value: T, { fennickName = null, a11yLabel = null }: ComboBoxItemOptions = {}) {
    this.node = node;
    this.value = value;
    this.fennickName = fennickName;
    this.a11yLabel = a11yLabel;
  }
}

trell.register('ComboBoxItem', ComboBoxItem);
export default ComboBoxItem;
