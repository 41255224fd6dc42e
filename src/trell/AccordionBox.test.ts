/*
 * Checks the geometry of an accordion box, its two states and its resizing with plain rectangles
 * of known size: a title of 100 by 20 and content of 200 by 100. The expected numbers follow from
 * those sizes, the default margins and a button that measures 16.5.
 */
import { expect, test } from 'vitest';
import Property from '#pulvo/Property';
import AccordionBox, { type AccordionBoxOptions } from '#trell/AccordionBox';
import Rectangle from '#vellar/nodes/Rectangle';

function createBox(options?: AccordionBoxOptions) {
  const title = new Rectangle(0, 0, 100, 20);
  const content = new Rectangle(0, 0, 200, 100);
  return { title, content, box: new AccordionBox(content, { titleNode: title, ...options }) };
}

// The size is the width, the collapsed height and the expanded one. The others are top left corners.
test.each<{ options: AccordionBoxOptions } & Record<'size' | 'button' | 'title' | 'content', number[]>>([
  { options: {}, size: [230, 24, 140], button: [4, 3.75], title: [65, 2], content: [15, 32] },
  {
    options: { stroke: null, minWidth: 300, titleAlignX: 'left', contentAlign: 'right' },
    size: [300, 24, 140],
    button: [4, 3.75],
    title: [25.5, 2],
    content: [85, 32],
  },
  {
    options: { titleXMargin: 150, buttonAlign: 'right', titleAlignX: 'right', titleAlignY: 'top' },
    size: [275.5, 24, 140],
    button: [255, 1.5],
    title: [150, 1.5],
    content: [37.75, 32],
  },
  {
    options: { showTitleWhenExpanded: false, contentAlign: 'left' },
    size: [240.5, 24, 116],
    button: [4, 3.75],
    title: [70.25, 2],
    content: [36.5, 8],
  },
  {
    options: { showTitleWhenExpanded: false, buttonAlign: 'right', contentAlign: 'right', minWidth: 300 },
    size: [300, 24, 116],
    button: [279.5, 3.75],
    title: [100, 2],
    content: [63.5, 8],
  },
])('the layout with $options', ({ options, ...expected }) => {
  const { box, title, content } = createBox(options);
  // In the first case the width is 15 + 200 + 15 = 230, and the heights are 20 + 2 * 2 = 24 and 24
  // + 8 + 100 + 8 = 140.
  expect({
    size: [box.expandedBox.rectWidth, box.collapsedBox.rectHeight, box.expandedBox.rectHeight],
    button: [box.expandCollapseButton.left, box.expandCollapseButton.top],
    title: [title.left, title.top],
    content: [content.left, content.top],
  }).toEqual(expected);
});

test('collapsing swaps the boxes and keeps the bounds', () => {
  const expandedProperty = new Property(true);
  const { box, title } = createBox({ expandedProperty, showTitleWhenExpanded: false });
  const shown = () => [box.expandedBox.visible, box.collapsedBox.visible, title.visible];
  // A copy, so that the comparison holds even if the node updates its bounds in place.
  const bounds = box.bounds.copy();
  expect(shown()).toEqual([true, false, false]);
  expandedProperty.value = false;
  expect(shown()).toEqual([false, true, true]);
  expect(box.bounds).toEqual(bounds);
});

test.each([
  [true, [330, 44]],
  [false, [230, 24]],
])('with resize %s, a grown content and title make the collapsed box %o', (resize, size) => {
  // With resize, the width becomes 15 + 300 + 15 = 330 and the height 40 + 2 * 2 = 44. Without it,
  // the first layout stays.
  const { box, title, content } = createBox({ resize });
  content.rectWidth = 300;
  box.validateBounds();
  title.rectHeight = 40;
  box.validateBounds();
  expect([box.collapsedBox.rectWidth, box.collapsedBox.rectHeight]).toEqual(size);

  // The title and the content belong to the caller, so disposing the box detaches the content but
  // disposes neither.
  box.dispose();
  expect([title.disposed, content.disposed, content.hasParent()]).toEqual([false, false, false]);
});
