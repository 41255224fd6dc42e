// A combo box that is open, and a disabled one whose list would open above it.
import Property from '#pulvo/Property';
import ComboBox, { type ComboBoxOptions } from '#trell/ComboBox';
import Node from '#vellar/nodes/Node';
import Text from '#vellar/nodes/Text';
import type { Scene } from '../Scene.ts';

export default {
  title: 'Combo boxes',
  description: 'One with its list open, and a disabled one whose list opens upwards.',
  renderers: ['svg', 'canvas'],
  create() {
    // Both combo boxes put their lists into this node. It is returned last, so that an open list
    // lies above the boxes.
    const listParent = new Node();
    const comboBox = (options: ComboBoxOptions) => {
      // The items are made anew for each box. The name serves as text and as value, so the
      // Property's 'Moon' selects the second item.
      const items = ['Earth', 'Moon', 'Mars'].map((name) =>
        ComboBox.createItem(new Text(name, { font: '14px Arial' }), name),
      );
      return new ComboBox(items, new Property('Moon'), listParent, options);
    };
    const open = comboBox({ left: 10, top: 14 });
    // Only this list is opened; the disabled box keeps its own closed.
    open.showList();
    const disabled = comboBox({ listPosition: 'above', enabledProperty: new Property(false), right: 230, bottom: 143 });
    return [open, disabled, listParent];
  },
} satisfies Scene;
