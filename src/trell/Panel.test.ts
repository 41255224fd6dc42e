/*
 * Checks the panel's layout against known sizes, then whether its background keeps up while the
 * content shrinks, empties and fills again.
 */
import { expect, test } from 'vitest';
import Bounds2 from '#mox/Bounds2';
import Panel, { type PanelOptions } from '#trell/Panel';
import Node from '#vellar/nodes/Node';
import Rectangle from '#vellar/nodes/Rectangle';

/**
 * Starts away from the origin, so that the tests show the panel moving its content into place.
 */
const createContent = () => new Rectangle(-7, 3, 100, 40);

// Margins of 5 make 100 + 2 * 5 = 110. In a width of 200, centring leaves (200 - 100) / 2 = 50,
// and right alignment 200 - 5 - 100 = 95.
test.each<[PanelOptions, number, number]>([
  [{}, 110, 5],
  [{ lineWidth: 3 }, 110, 5],
  [{ minWidth: 200 }, 200, 5],
  [{ minWidth: 200, align: 'center' }, 200, 50],
  [{ minWidth: 200, align: 'right' }, 200, 95],
])('with %o a panel is %d wide, and its content starts at %d', (options, width, left) => {
  const content = createContent();
  const panel = new Panel(content, { ...options, right: 10 });
  expect(panel.background.rectBounds).toEqual(new Bounds2(0, 0, width, 50));
  expect([content.left, content.top, panel.right]).toEqual([left, 5, 10]);
});

test('a panel follows its content, hides around nothing, and stops when told to or disposed', () => {
  const box = createContent();
  const content = new Node({ children: [box] });
  const panel = new Panel(content, { stroke: null });
  box.rectWidth = 30;
  expect(panel.width).toBe(40);

  content.removeChild(box);
  panel.validateBounds();
  expect(panel.background.visible).toBe(false);
  content.addChild(box.setRectHeight(10));
  expect([panel.height, panel.background.visible]).toEqual([20, true]);

  panel.dispose();
  const fixed = new Panel(content, { resize: false });
  box.rectWidth = 60;
  fixed.validateBounds();
  // Both keep 30 + 2 * 5 = 40 from before the box grew to 60.
  expect([panel.background.rectWidth, fixed.background.rectWidth]).toEqual([40, 40]);
});
