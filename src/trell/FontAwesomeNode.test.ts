/*
 * Pins down two promises of the icon node: the bounds of the two check box glyphs, and when nodes
 * share a shape.
 */
import { expect, test } from 'vitest';
import FontAwesomeNode, { type GlyphName } from '#trell/FontAwesomeNode';

test.each([
  ['check_empty', [0, -35.2, 35.2, 0]],
  ['check_square_o', [0, -35.2, 41.575, 0]],
] as const)('%s has the size that check boxes rely on', (name, sides) => {
  const { minX, minY, maxX, maxY } = new FontAwesomeNode(name).bounds;
  // Scaling by 0.025 can leave rounding errors, so each side need agree to six decimals only.
  expect([minX, minY, maxX, maxY]).toEqual(sides.map((side) => expect.closeTo(side, 6)));
});

test('nodes of one glyph share its shape unless they ask for their own, and an unknown name draws nothing', () => {
  const { shape } = new FontAwesomeNode('home');
  expect(new FontAwesomeNode('home', { scale: 2 }).shape).toBe(shape);
  expect(new FontAwesomeNode('home', { enableCache: false }).shape).not.toBe(shape);
  expect(new FontAwesomeNode('castle' as GlyphName).bounds.isEmpty()).toBe(true);
});
