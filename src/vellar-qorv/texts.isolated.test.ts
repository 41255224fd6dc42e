// The text of several lines, and the one with subscripts and superscripts.

import { expect, test, vi } from 'vitest';
import StringUtils from '#qorvcommon/StringUtils';
import useTenUnitLetters from '#tests/support/tenUnitLetters';
import type Node from '#vellar/nodes/Node';
import type Text from '#vellar/nodes/Text';
import MultiLineText from '#vellar-qorv/MultiLineText';
import SubSupText from '#vellar-qorv/SubSupText';

// All positions expected below rest on letters that are ten units wide.
useTenUnitLetters();

/**
 * Both kinds of text keep their pieces one level down, in their first child.
 */
const piecesOf = (node: Node) => node.children[0].children as Text[];

test('lines are stacked and aligned, an empty one too, and node options apply once', () => {
  const text = new MultiLineText('abcd\n\nab', { align: 'right', scale: 2, left: 5 });
  // These are coordinates inside the text, before its scale: four letters make 40, and all lines
  // end there.
  expect(piecesOf(text).map(({ right, top }) => [right, top])).toEqual([
    [40, 0],
    [40, 20],
    [40, 40],
  ]);
  // From outside, 40 by 60 is doubled to 80 by 120, while `left` stays 5.
  expect([text.left, text.width, text.height]).toEqual([5, 80, 120]);
});

test('new lines get the last fill, and only a new text makes any', () => {
  const text = new MultiLineText('a').setFill('red');
  const listener = vi.fn();
  text.on('text', listener);
  const lines = piecesOf(text.setText('b\nc'));
  // Setting an equal text keeps the very same line nodes and, as the single call below shows,
  // emits nothing.
  expect(piecesOf(text.setText('b\nc'))[0]).toBe(lines[0]);
  expect(lines.map(({ fill }) => fill)).toEqual(['red', 'red']);
  expect(listener.mock.calls).toEqual([['a', 'b\nc']]);
});

// Each piece with its left edge and the height of its middle, which is -6 on the baseline.
test.each([
  ['H<sub>2</sub>O', 'H 0 -6 | 2 10 0 | O 17.5 -6'],
  ['x<sup>2</sup>', 'x 0 -6 | 2 10 -12'],
  ['<sup>14</sup>C', '14 0 -12 | C 15 -6'],
  ['\u202a<sub>a</sub>\u202c', 'a 0 0'],
  ['a<b>c<sub>d', 'a 0 -6 | c<sub>d 10 -6'],
  ['a<sub>b</sup>c<sup>', 'a 0 -6 | b 10 0 | c<sup> 17.5 -6'],
  ['', ''],
])('the markup %j is laid out', (markup, layout) => {
  // Starts from another text, so that its pieces must be replaced. Small letters are 7.5 wide: in
  // the first case the O begins at 10 + 7.5 = 17.5.
  const pieces = piecesOf(new SubSupText('old').setText(markup));
  const described = pieces.map(
    ({ text, left, centerY }) => `${StringUtils.stripEmbeddingMarks(text)} ${left} ${centerY}`,
  );
  expect(described.join(' | ')).toBe(layout);
});
