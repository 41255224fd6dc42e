// A drop-down chooser. A press on its button opens a list, a release over a row chooses that row's value, and a press
// anywhere else closes the list. It answers pointers only.
//
// The list is no child of the combo box: it lives in a parent that the caller puts above everything around.
import Fennick from '#fennick/Fennick';
import type Property from '#pulvo/Property';
import ComboBoxButtonNode from '#trell/ComboBoxButtonNode';
import ComboBoxItemNode, { type Item } from '#trell/ComboBoxItemNode';
import Control from '#trell/Control';
import trell from '#trell/trell';
import { TComboBox } from '#trell/wrapperTypes';
import type Display from '#vellar/display/Display';
import type Event from '#vellar/input/Event';
import type { InputListener } from '#vellar/input/InputListener';
import type Node from '#vellar/nodes/Node';
import type { NodeOptions } from '#vellar/nodes/Node';
import Rectangle, { type RectangleOptions } from '#vellar/nodes/Rectangle';
import type { PaintValue } from '#vellar/util/PaintDef';

const DEFAULTS = {
  ...ComboBoxButtonNode.DEFAULTS,

  /** Stands left of the button. */
  labelNode: null as Node | null,
  labelXSpacing: 10,

  /** A list that is open when this turns false stays so. */
  enabledProperty: null as Property<boolean> | null,
  disabledOpacity: 0.5,

  listYMargin: 4,
  listFill: 'white' as PaintValue,
  listStroke: 'black' as PaintValue,
  listLineWidth: 1,
  listCornerRadius: 5,

  itemXMargin: 6,
  itemYMargin: 6,
  itemHighlightFill: 'rgb(245,245,245)' as PaintValue,
  itemHighlightStroke: null as PaintValue,

  fennick: Fennick.required,
};

export interface ComboBoxOptions extends NodeOptions, Partial<typeof DEFAULTS> {}

class ComboBox<T> extends Control {
  static readonly ButtonNode = ComboBoxButtonNode;
  static readonly ItemNode = ComboBoxItemNode;

  readonly buttonNode: ComboBoxButtonNode;
  readonly listNode: Rectangle;
  readonly listParent: Node;
  readonly listPosition: 'above' | 'below';

  /** While the list is open, the display whose presses close it. */
  private display: Display | null = null;

  /** The press that opened the list goes on to the display, where it must not close it again. */
  private openingPress: Event | null = null;

  private readonly clickToDismissListener: InputListener = {
    down: (event) => {
      if (event !== this.openingPress) {
        this.hideList();
      }
    },
  };

  /** There is at least one item. While the property's value is that of none, the button is empty. */
  constructor(
    items: readonly Item<NoInfer<T>>[],
    property: Property<T>,
    listParent: Node,
    providedOptions?: ComboBoxOptions,
  ) {
    super(providedOptions?.enabledProperty, providedOptions?.fennick);
    assert?.(items.length > 0, 'a ComboBox needs at least one item');
    const options = { ...DEFAULTS, ...providedOptions };
    const { labelNode, itemXMargin, itemYMargin, buttonXMargin, listYMargin } = options;
    const { cleanup } = this;
    this.listParent = listParent;
    this.listPosition = options.listPosition;

    const rowWidth = Math.max(...items.map(({ node }) => node.width)) + 2 * itemXMargin;
    const rowHeight = Math.max(...items.map(({ node }) => node.height)) + 2 * itemYMargin;
    const createItemNode = (item: Item<T>, itemOptions?: RectangleOptions) =>
      new ComboBoxItemNode(item, rowWidth, rowHeight, itemXMargin, itemOptions);

    const rowListener = this.createRowListener(property, options);
    const rows = items.map((item, index) =>
      createItemNode(item, {
        left: buttonXMargin,
        top: listYMargin + index * rowHeight,
        cursor: 'pointer',
        inputListeners: [rowListener],
        fennick: options.fennick.createFennick(item.fennickName ?? item.options?.fennickName ?? 'comboBoxItemNode'),
        ...item.options,
      }),
    );
    this.listNode = new Rectangle(0, 0, rowWidth + 2 * buttonXMargin, items.length * rowHeight + 2 * listYMargin, {
      fill: options.listFill,
      stroke: options.listStroke,
      lineWidth: options.listLineWidth,
      cornerRadius: options.listCornerRadius,
      children: rows,
      visible: false,
    });
    listParent.addChild(this.listNode);

    this.buttonNode = new ComboBoxButtonNode(createItemNode(items[0]), options);
    this.buttonNode.setCursor('pointer').addInputListener({ down: (event) => this.open(event) });
    if (labelNode) {
      this.buttonNode.mutate({ left: labelNode.right + options.labelXSpacing, centerY: labelNode.centerY });
      this.addChild(labelNode);
    }
    this.addChild(this.buttonNode);

    for (const part of [...rows, this.listNode, this.buttonNode]) {
      cleanup.own(part);
    }
    cleanup.link(property, () => {
      const item = items.find(({ value }) => value === property.value);
      this.buttonNode.setItemNode(item ? createItemNode(item) : null);
    });
    this.mutate({ qorvioType: TComboBox, ...options });
    cleanup.link(this.enabledProperty, () => {
      this.pickable = this.enabled;
      this.opacity = this.enabled ? 1 : options.disabledOpacity;
    });
  }

  static createItem<T>(node: Node, value: T, options?: Item<T>['options']): Item<T> {
    return { node, value, options };
  }

  showList(): void {
    this.open(null);
  }

  /** Puts the list against the button, wherever that is now. */
  moveList(): void {
    const isAbove = this.listPosition === 'above';
    const corner = isAbove ? this.buttonNode.leftTop : this.buttonNode.leftBottom;
    this.listNode[isAbove ? 'leftBottom' : 'leftTop'] = this.listParent.globalToLocalPoint(
      this.localToGlobalPoint(corner),
    );
  }

  override dispose(): void {
    this.hideList();
    super.dispose();
  }

  private open(press: Event | null): void {
    if (this.listNode.visible) {
      return;
    }
    this.moveList();
    this.listNode.moveToFront();
    this.listNode.visible = true;
    this.openingPress = press;
    this.display = this.getUniqueTrail().rootNode().getRootedDisplays()[0] ?? null;
    this.display?.addInputListener(this.clickToDismissListener);
  }

  private hideList(): void {
    this.listNode.visible = false;
    this.display?.removeInputListener(this.clickToDismissListener);
    this.display = null;
    this.openingPress = null;
  }

  private createRowListener(property: Property<T>, options: typeof DEFAULTS): InputListener {
    const rowOf = (event: Event) => event.currentTarget as ComboBoxItemNode<T>;
    const clearHighlight = (event: Event) => rowOf(event).mutate({ fill: null, stroke: null });
    return {
      enter: (event) => rowOf(event).mutate({ fill: options.itemHighlightFill, stroke: options.itemHighlightStroke }),
      exit: clearHighlight,

      // Kept from the display, which would close the list before the release.
      down: (event) => event.abort(),

      // The list closes first: a listener of the property may open something else, or dispose the combo box.
      up: (event) => {
        clearHighlight(event);
        this.hideList();
        event.abort();
        property.value = rowOf(event).item.value;
      },
    };
  }
}

trell.register('ComboBox', ComboBox);
export default ComboBox;
