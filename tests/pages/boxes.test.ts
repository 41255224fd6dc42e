// Boxes and popups under a pointer. What needs real keys is in `tests/built/controlsBoxes.test.ts`.
import { describe, expect, onTestFinished, test, vi } from 'vitest';
import Bounds2 from '#mox/Bounds2';
import Vector2 from '#mox/Vector2';
import Property from '#pulvo/Property';
import PlainPopupHost from '#tests/support/PlainPopupHost';
import { closeScene, showScene } from '#tests/support/showScene';
import TestPointer from '#tests/support/TestPointer';
import AccordionBox, { type AccordionBoxOptions } from '#trell/AccordionBox';
import ComboBox, { type ComboBoxOptions } from '#trell/ComboBox';
import ComboBoxItem from '#trell/ComboBoxItem';
import Dialog, { type DialogOptions } from '#trell/Dialog';
import MenuItem from '#trell/MenuItem';
import PageControl from '#trell/PageControl';
import popupHost from '#trell/popupHost';
import KeyboardUtil from '#vellar/accessibility/KeyboardUtil';
import type Circle from '#vellar/nodes/Circle';
import Node from '#vellar/nodes/Node';
import Rectangle from '#vellar/nodes/Rectangle';
import FullScreen from '#vellar/util/FullScreen';

const box = (width: number, height: number) => new Rectangle(0, 0, width, height, { fill: 'gray' });
/**
 * Gives the center as a pair that can be spread into the calls of a pointer.
 */
const centerOf = ({ globalBounds }: Node) => [globalBounds.centerX, globalBounds.centerY] as const;

// `states` tells after each step whether the box is expanded: bar down, up, bar down, up, button down, up.
test.each<[AccordionBoxOptions, string]>([
  [{}, '001110'],
  [{ titleBarExpandCollapse: false }, '111110'],
  [{ showTitleWhenExpanded: false }, '111110'],
  [{ showTitleWhenExpanded: false, expandedProperty: new Property(false) }, '111110'],
])('the title bar of an accordion box acts at the press and its button at the release, case %#', (options, states) => {
  const accordion = new AccordionBox(box(200, 100), { titleNode: box(100, 20), ...options });
  const mouse = new TestPointer(showScene('svg', [accordion]));
  // A step returns the pointer, which is truthy, so the expression goes on to the state after that
  // step. In the first case the bar collapses the box at its press (0, 0) and expands it at the
  // next (1, 1), and the button collapses it only at its release (1, 0).
  const seen = [200, 200, 12].flatMap((x) =>
    [() => mouse.down(x, 12), () => mouse.up()].map((step) => step() && Number(accordion.expandedProperty.value)),
  );
  expect(seen.join('')).toBe(states);
});

test('page dots show the page, and one finger at a time chooses it, within the touch area', () => {
  const pageProperty = new Property(0);
  const control = new PageControl(3, pageProperty, { interactive: true, dotTouchAreaDilation: 4, x: 20, y: 20 });
  const display = showScene('svg', [control]);
  // The black dot marks the current page.
  const blackDots = () => control.children[0].children.map((dot) => (dot as Circle).fill === 'black');

  // The first finger stays down on the third dot, so the tap of the second finger on another dot
  // is ignored. The mouse at y 26 misses the dot, because the dilated area that the finger hit at
  // the same height counts for touch only.
  const finger = new TestPointer(display, 'touch').down(52, 26);
  new TestPointer(display, 'touch').tap(36, 20);
  expect(blackDots()).toEqual([false, false, true]);
  finger.up();
  new TestPointer(display).tap(36, 26);
  expect(pageProperty.value).toBe(2);
});

test('a menu item lights up under the pointer, and closes the menu before it acts', () => {
  const log: string[] = [];
  const checkedProperty = new Property(true);
  const item = new MenuItem(
    80,
    20,
    () => log.push('close'),
    'Row',
    () => log.push('act'),
    { checkedProperty },
  );
  const [highlight, text, check] = item.children as Rectangle[];
  // The height of 26 puts the text center at 13. Counted from the left edge of the text at 19.5,
  // the given width of 80 ends at 99.5, which leaves 5 to the right edge.
  expect(highlight.bounds).toEqual(new Bounds2(0, 0, 104.5, 26));
  expect([check.left, check.right, text.left, text.centerY]).toEqual([2, 17.5, 19.5, 13].map((n) => expect.closeTo(n)));
  checkedProperty.value = false;
  expect(check.visible).toBe(false);

  const display = showScene('svg', [item]);
  const mouse = new TestPointer(display).down(90, 10);
  expect(highlight.fill).toBe('#a6d2f4');
  // Neither a release away from the item nor a canceled touch may close the menu or act, and both
  // must take the highlight away.
  mouse.move(200, 10).up();
  new TestPointer(display, 'touch').down(90, 10).cancel();
  expect([highlight.fill, log]).toEqual([null, []]);
  mouse.tap(90, 10);
  expect(log).toEqual(['close', 'act']);
});

describe('a combo box', () => {
  function showComboBox(options?: ComboBoxOptions) {
    const property = new Property('wide');
    const items = [ComboBox.createItem(box(60, 16), 'wide'), new ComboBoxItem(box(40, 16), 'narrow')];
    // The offset gives the list a parent frame that differs from that of the combo box, so a
    // position that was not converted between the two would show.
    const listParent = new Node({ x: 7, y: -30 });
    const comboBox = new ComboBox(items, property, listParent, { x: 20, y: 80, ...options });
    const display = showScene('svg', [comboBox, listParent]);
    const { buttonNode: button, listNode: list } = comboBox;
    // An item counts as shown when its node is found somewhere below the button.
    const shown = () => items.filter(({ node }) => button.getLeafTrailsTo(node).length > 0).map(({ value }) => value);
    return { comboBox, property, display, button, list, rows: list.children as Rectangle[], shown };
  }

  test.each([
    ['below', 'leftTop', 'leftBottom'],
    ['above', 'leftBottom', 'leftTop'],
  ] as const)('opens its list %s its button', (listPosition, listCorner, buttonCorner) => {
    const { display, button, list, rows } = showComboBox({ listPosition, labelNode: box(30, 10) });
    new TestPointer(display).down(...centerOf(button));
    expect(list.visible).toBe(true);
    // Global bounds are needed here, since the list and the button have different parents.
    expect(list.globalBounds[listCorner]).toEqual(button.globalBounds[buttonCorner]);
    expect([button.left, button.centerY, button.width, button.height]).toEqual([40, 5, 127, 37]);
    // Both rows are 72 wide, although one item is narrower. With 10 at each side that makes 92,
    // and 4 + 28 + 28 + 4 makes the height of 64.
    expect([list.rectWidth, list.rectHeight]).toEqual([92, 64]);
    expect(rows.map((row) => row.bounds)).toEqual([new Bounds2(10, 4, 82, 32), new Bounds2(10, 32, 82, 60)]);
  });

  test.each(['mouse', 'touch'] as const)('chooses at the release of a %s over a row, dragged there or not', (type) => {
    const { property, display, button, list, rows, shown } = showComboBox();
    const pointer = new TestPointer(display, type);
    // One gesture does it all: the press opens the list, the drag lights up the row and the
    // release chooses it.
    pointer.down(...centerOf(button)).move(...centerOf(rows[1]));
    expect(rows.map((row) => row.fill)).toEqual([null, 'rgb(245,245,245)']);
    pointer.up();
    expect([property.value, shown(), list.visible, rows[1].fill]).toEqual(['narrow', ['narrow'], false, null]);

    // Here the list is opened by a tap of its own, and a press on a row must not choose yet.
    pointer.tap(...centerOf(button)).down(...centerOf(rows[0]));
    expect([property.value, list.visible]).toEqual(['narrow', true]);
    pointer.up();
    // Closing the list must leave no listener behind on the display.
    expect([property.value, list.visible, display.inputListeners]).toEqual(['wide', false, []]);
  });

  test('closes without a choice at the next press outside the rows, however it was opened', () => {
    const { comboBox, property, display, button, list, rows } = showComboBox();
    const mouse = new TestPointer(display);
    // A tap without coordinates repeats at the last place. The second press on the button closes
    // the list, and its release must not open it again.
    mouse.tap(...centerOf(button)).tap();
    expect(list.visible).toBe(false);

    comboBox.showList();
    // A canceled touch on a row neither chooses it nor closes the list.
    new TestPointer(display, 'touch').down(...centerOf(rows[1])).cancel();
    expect(list.visible).toBe(true);
    mouse.tap(280, 10);
    expect([list.visible, property.value]).toEqual([false, 'wide']);
  });

  test('is empty for a value without item, deaf while disabled, and takes its open list along when disposed', () => {
    const { comboBox, property, display, button, list, shown } = showComboBox();
    property.value = 'round';
    expect(shown()).toEqual([]);

    comboBox.enabled = false;
    const mouse = new TestPointer(display).tap(...centerOf(button));
    expect([list.visible, comboBox.opacity]).toEqual([false, 0.5]);
    comboBox.enabled = true;
    // Works without coordinates because the pointer still rests on the button from the tap that
    // was ignored.
    mouse.tap();
    expect(list.visible).toBe(true);
    // The list is open at this point and hangs below another parent, so disposing the combo box
    // has to detach it as well.
    comboBox.dispose();
    expect([list.hasParent(), display.inputListeners]).toEqual([false, []]);
  });
});

describe('a dialog', () => {
  function createHost() {
    const host = new PlainPopupHost();
    host.resize(400, 300);
    document.body.append(host.display.domElement);
    // The current host is shared by the whole module, so it has to be reset after the test, or the
    // next one would start with a host that is already closed.
    popupHost.current = host;
    onTestFinished(() => {
      popupHost.current = null;
      closeScene(host.display);
    });
    return host;
  }

  function showDialog(content: Node, options?: DialogOptions) {
    const dialog = new Dialog(content, options);
    // Vitest runs these callbacks in reverse order, so the dialog is hidden before its host is
    // taken away.
    onTestFinished(() => dialog.hide());
    dialog.show();
    return dialog;
  }

  test('cannot be made without a host', () => {
    expect(() => new Dialog(box(100, 50))).toThrow('needs a running simulation');
  });

  test('fits its content, and stays in the middle of the window', () => {
    const host = createHost();
    const content = box(100, 50);
    const dialog = showDialog(content);
    // Measures in the frame of the dialog, which makes the numbers independent of where the dialog
    // stands in the window.
    const boundsOf = (node: Node) => dialog.globalToLocalBounds(node.globalBounds);
    // The content lies 15 below the top, and 15 + 50 + 15 gives the height of 80. The right edge
    // of the cross at 160.5 leaves a margin of 10.
    expect(dialog.background.rectBounds).toEqual(new Bounds2(0, 0, 170.5, 80));
    expect(boundsOf(content).leftTop).toEqual(new Vector2(34, 15));
    expect(boundsOf(dialog.closeButton).rightTop).toEqual(new Vector2(160.5, 10));

    // The background must follow the content: 15 + 150 + 15 = 180. The new center is half of 800
    // by 500.
    content.rectHeight = 150;
    host.resize(800, 500, 2);
    expect([...centerOf(dialog), dialog.background.rectHeight]).toEqual([400, 250, 180]);
  });

  test('closes by its cross and by the barrier, the upper first, and the views return with the last', () => {
    const host = createHost();
    const mouse = new TestPointer(host.display);
    const [lower, upper] = [showDialog(box(200, 150)), showDialog(box(100, 50))];
    const state = () => [lower.isShowing, upper.isShowing, host.view.accessibleVisible];
    // Showing a dialog that is already open must not list it twice, or the count at the end would
    // not reach 0.
    upper.show();

    mouse.tap(upper.left + 5, upper.centerY);
    expect(state()).toEqual([true, true, false]);
    // This corner is outside both dialogs, so the barrier gets the tap and closes just the upper
    // one. The views stay hidden until the lower one has closed too.
    mouse.tap(5, 5);
    expect(state()).toEqual([true, false, false]);
    mouse.tap(...centerOf(lower.closeButton));
    expect([...state(), host.modalPopups.length]).toEqual([false, false, true, 0]);
  });

  test('closes for a finger that lands beside its cross, and not for a mouse', () => {
    const { display } = createHost();
    const dialog = showDialog(box(100, 50));
    const [x, y] = centerOf(dialog.closeButton);
    // The point is 21 to the left of and 21 below the center of the cross, which only its touch
    // area covers.
    new TestPointer(display).tap(x - 21, y + 21);
    expect(dialog.isShowing).toBe(true);
    new TestPointer(display, 'touch').tap(x - 21, y + 21);
    expect(dialog.isShowing).toBe(false);
  });

  // Content with a tag name can take the focus, so Tab has somewhere to go besides the close
  // button. Without one, the close button is the only stop, and Tab is held back there, but only
  // in full screen.
  test.each([
    { isFullScreen: true, tagName: null, isKept: true },
    { isFullScreen: true, tagName: 'button', isKept: false },
    { isFullScreen: false, tagName: null, isKept: false },
  ])(
    'keeps Tab from leaving a full screen only if nothing else can be focused: %o',
    ({ isFullScreen, tagName, isKept }) => {
      createHost().display.initializeEvents();
      const spy = vi.spyOn(FullScreen, 'isFullScreen').mockReturnValue(isFullScreen);
      onTestFinished(() => spy.mockRestore());
      showDialog(box(100, 50).mutate({ tagName })).focusCloseButton();

      // The event has to bubble to reach listeners higher up, and without being cancelable it
      // would never report a prevented default.
      const tab = new KeyboardEvent('keydown', { keyCode: KeyboardUtil.KEY_TAB, bubbles: true, cancelable: true });
      document.activeElement!.dispatchEvent(tab);
      expect(tab.defaultPrevented).toBe(isKept);
    },
  );

  test('leaves closing to a listener that is given, and when disposed hides once and lets go', () => {
    const host = createHost();
    const content = box(100, 50);
    const [closeButtonListener, showCallback, hideCallback] = [vi.fn(), vi.fn(), vi.fn()];
    const dialog = showDialog(content, { closeButtonListener, showCallback, hideCallback });
    const calls = () => [showCallback, closeButtonListener, hideCallback].map(({ mock }) => mock.calls.length);
    // With a listener given, the cross calls it and does not hide the dialog, so the last count is
    // still 0.
    new TestPointer(host.display).tap(...centerOf(dialog.closeButton));
    expect(calls()).toEqual([1, 1, 0]);

    // Disposing hides the open dialog, so the next call finds nothing to hide and the count stays
    // at 1. The content is detached but not disposed, as it belongs to the caller.
    dialog.dispose();
    dialog.hide();
    expect(calls()).toEqual([1, 1, 1]);
    expect([host.resizedEmitter.hasListeners(), content.hasParent(), content.disposed]).toEqual([false, false, false]);
  });
});
