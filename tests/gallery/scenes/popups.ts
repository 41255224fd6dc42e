// A dialog and the rows of a menu, outside any simulation.
import Property from '#pulvo/Property';
import PlainPopupHost from '#tests/support/PlainPopupHost';
import Dialog from '#trell/Dialog';
import MenuItem from '#trell/MenuItem';
import popupHost from '#trell/popupHost';
import HBox from '#vellar/nodes/HBox';
import Rectangle from '#vellar/nodes/Rectangle';
import Text from '#vellar/nodes/Text';
import { MIST } from '../palette.ts';
import type { Scene } from '../Scene.ts';

/** Its host has no size, and so leaves it where it is put. */
function createDialog(): Dialog {
  // The current host is shared by the whole program, so it is kept here and put back once the
  // dialog is built.
  const { current } = popupHost;
  const host = new PlainPopupHost();
  // The dialog takes no host as an argument, so the plain one has to be in place before the
  // constructor runs.
  popupHost.current = host;
  const title = new Text('Well done', { font: '20px Arial' });
  const dialog = new Dialog(new Text('The bulb is lit.', { font: '14px Arial' }), { title, centerX: 120, top: 16 });
  popupHost.current = current;
  // The host served only for the construction. The dialog is returned as a node and drawn as an
  // ordinary child of the scene.
  host.display.dispose();
  return dialog;
}

export default {
  title: 'Dialog and menu items',
  description: 'A dialog with a title, and two menu items, of which one is checked.',
  renderers: ['svg', 'canvas'],
  create() {
    const nothing = () => {};
    // Both callbacks of an item do nothing, as the scene shows only its looks. The index check
    // makes Sound the checked one and Grid the unchecked one.
    const items = ['Sound', 'Grid'].map(
      (name, index) => new MenuItem(56, 20, nothing, name, nothing, { checkedProperty: new Property(index === 0) }),
    );
    return [
      new Rectangle(0, 0, 240, 160, { fill: MIST }),
      createDialog(),
      new HBox({ spacing: 8, children: items, centerX: 120, top: 114 }),
    ];
  },
} satisfies Scene;
