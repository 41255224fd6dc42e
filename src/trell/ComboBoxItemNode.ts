// The rectangle that holds one item of a combo box, in the list or on the button. The chosen item's node is in both.
import Fennick from '#fennick/Fennick';
import trell from '#trell/trell';
import { TComboBoxItemNode } from '#trell/wrapperTypes';
import Node from '#vellar/nodes/Node';
import Rectangle, { type RectangleOptions } from '#vellar/nodes/Rectangle';

/** A `ComboBoxItem` is one, and so is what `ComboBox.createItem` returns. */
export interface Item<T> {
  readonly node: Node;
  readonly value: T;
  readonly fennickName?: string | null;
  /** For its row in the list. */
  readonly options?: RectangleOptions & { fennickName?: string };
}

class ComboBoxItemNode<T> extends Rectangle {
  readonly item: Item<T>;

  /** Places the item's node, which cannot be moved for one of its parents alone. */
  readonly itemWrapper: Node;

  constructor(item: Item<T>, width: number, height: number, xMargin: number, options?: RectangleOptions) {
    super(0, 0, width, height);
    this.item = item;
    this.itemWrapper = this.cleanup.own(
      new Node({ children: [item.node], pickable: false, x: xMargin, centerY: height / 2 }),
    );
    this.mutate({ children: [this.itemWrapper], fennick: Fennick.required, qorvioType: TComboBoxItemNode, ...options });
  }
}

trell.register('ComboBox.ItemNode', ComboBoxItemNode);
export default ComboBoxItemNode;
