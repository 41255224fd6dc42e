// The dialogs of the simulation frame, as far as they need no running simulation. The rest is in `tests/built/menu.test.ts`.
import { afterEach, beforeEach, expect, test } from 'vitest';
import Brand from '#brand/Brand';
import AboutDialog from '#garrow/AboutDialog';
import CreditsNode from '#garrow/CreditsNode';
import Dialog from '#garrow/Dialog';
import ProjectorModeCheckbox from '#garrow/ProjectorModeCheckbox';
import Property from '#pulvo/Property';
import expectClose from '#tests/support/expectClose';
import PlainPopupHost from '#tests/support/PlainPopupHost';
import { closeScene } from '#tests/support/showScene';
import TestPointer from '#tests/support/TestPointer';
import type BaseDialog from '#trell/BaseDialog';
import popupHost from '#trell/popupHost';
import type Node from '#vellar/nodes/Node';
import Rectangle from '#vellar/nodes/Rectangle';

const box = (width: number, height: number) => new Rectangle(0, 0, width, height, { fill: 'gray' });
/**
 * Lists texts depth first, a node's own before those of its children. A missing text becomes an
 * empty list, which `flat` drops.
 */
const textsOf = (node: Node): string[] => [node.innerContent ?? [], ...node.children.map(textsOf)].flat();

let host: PlainPopupHost;
// The host has to be current before a dialog is shown, since the dialogs are not handed one.
beforeEach(() => {
  host = new PlainPopupHost();
  host.resize(400, 300);
  document.body.append(host.display.domElement);
  popupHost.current = host;
});
afterEach(() => {
  // Leaves the first child of the layer alone. `slice` also makes a copy, so the loop stays sound
  // if disposing a dialog changes the list.
  for (const dialog of host.popupLayer.children.slice(1)) {
    (dialog as BaseDialog).dispose();
  }
  popupHost.current = null;
  closeScene(host.display);
});

test("the frame's own dialog has no barrier, and keeps its close button in the corner of its panel", () => {
  const content = box(100, 50);
  const dialog = new Dialog(content);
  const closeButton = dialog.children[dialog.children.length - 1];
  // The bounds are validated first, so that the numbers follow the latest change of the content.
  const measure = () => {
    dialog.validateBounds();
    return [dialog.background.rectWidth, dialog.background.rectHeight, closeButton.right, closeButton.top];
  };
  dialog.show();
  expect([host.modalPopups.length, host.view.accessibleVisible]).toEqual([0, false]);
  // The panel is 40 wider and 40 higher than its content of 100 by 50, and the button ends 5
  // before its right edge: 140 - 5 = 135.
  expectClose(measure(), [140, 90, 135, 5]);

  content.setRect(-10, -10, 160, 70);
  expectClose(measure(), [200, 110, 195, 5]);

  const { x, y } = closeButton.globalBounds.center;
  // Lands 21 to the left of the button's centre and 21 below it, so the area that takes a touch
  // must reach at least that far.
  new TestPointer(host.display, 'touch').tap(x - 21, y + 21);
  expect([dialog.isShowing, host.view.accessibleVisible]).toEqual([false, true]);
});

test.each([
  ['left', 0],
  ['center', -40],
  ['right', -80],
] as const)('its title keeps to the %s of the content when it grows', (titleAlign, left) => {
  const title = box(60, 10);
  const dialog = new Dialog(box(100, 50), { title, titleAlign });
  dialog.show();
  title.setRect(0, 0, 180, 30);
  dialog.validateBounds();
  // A title of 180 over a content of 100 begins at 0, at (100 - 180) / 2 = -40 or at 100 - 180 =
  // -80. It ends 20 above the content, so the height is 30 + 20 + 50, and 40 for the margins.
  expectClose([title.left, title.bottom, dialog.background.rectHeight], [left, -20, 140]);
});

test('it refuses an unknown alignment', () => {
  // The cast gets the wrong word past the type, so that the check at run time is reached.
  const options = { title: box(60, 10), titleAlign: 'top' as 'left' };
  expect(() => new Dialog(box(100, 50), options)).toThrow('unknown titleAlign for Dialog: top');
});

test('long credits wrap, and then shrink the About dialog', () => {
  const thanks = 'to everybody '.repeat(400);
  expect(new CreditsNode({ thanks }).getScaleVector().x).toBe(1);

  const dialog = new AboutDialog('Lab', '1.0.0', { thanks }, Brand, 'en', null);
  dialog.show();
  expectClose(dialog.height, 440);
});

test("another brand's About has its own lines, and no credits", () => {
  const brand = { ...Brand, id: 'other', name: '', copyright: '© {{year}}', additionalLicenseStatement: 'Free' };
  const dialog = new AboutDialog('Lab', '1.0.0', { team: 'Ada' }, brand, 'en', null);
  dialog.show();
  // The team was handed over as well, so the absence of 'Ada' is part of what is expected.
  expect(textsOf(dialog)).toEqual(['Lab', 'version 1.0.0', `© ${new Date().getFullYear()}`, 'Free', 'Close']);
});

test('the projector box disposes its property only if it made it', () => {
  const boxes = [null, new Property(true)].map(
    (projectorModeEnabledProperty) => new ProjectorModeCheckbox({ projectorModeEnabledProperty }),
  );
  for (const checkbox of boxes) {
    checkbox.dispose();
  }
  // The first box got null and made a property of its own. The second was given one, which stays
  // with its giver.
  expect(boxes.map((checkbox) => checkbox.projectorModeEnabledProperty.isDisposed)).toEqual([true, false]);
});
