/*
 * Checks how a font is written as CSS shorthand, read back from it, and carried through copies and
 * state objects.
 */
import { expect, test } from 'vitest';
import Font, { type FontOptions } from '#vellar/util/Font';
import { FontIO } from '#vellar/wrapperTypes';

const UNUSUAL = {
  style: 'italic',
  variant: 'small-caps',
  weight: 700,
  stretch: 'condensed',
  size: '2em',
  lineHeight: '1.5',
  family: 'serif',
};

// An explicit undefined falls back to the default, and only a number gains "px".
test.each<[FontOptions, string]>([
  [{ family: undefined }, '10px sans-serif'],
  [{ size: 12.5, lineHeight: 1.2 }, '12.5px/1.2 sans-serif'],
  [{ size: '12' }, '12 sans-serif'],
  [UNUSUAL, 'italic small-caps 700 condensed 2em/1.5 serif'],
])('%j is written "%s"', (options, css) => {
  expect(new Font(options).toCSS()).toBe(css);
});

// Of two weights the later wins, so "bolder" replaces 300. After the size, words belong to the
// family, even "bold". A size alone leaves an empty family, hence the trailing blank.
test.each([
  ['bold italic 12px/1.5 Arial,  sans-serif', 'italic bold 12px/1.5 Arial, sans-serif'],
  ['\tsemi-expanded normal 300\nbolder small-caps 1em "A bold"', 'small-caps bolder semi-expanded 1em "A bold"'],
  ['', '10px sans-serif'],
  ['bold', 'bold 10px sans-serif'],
  ['12px', '12px '],
  ['12px/ Arial', '12px Arial'],
  ['12px/1.5/2 Arial', '12px/1.5 Arial'],
])('%j is read as "%s"', (css, written) => {
  expect(Font.fromCSS(css).toCSS()).toBe(written);
});

test('a copy and a restored state keep every field that is not replaced', () => {
  const font = new Font(UNUSUAL);
  expect(font.copy({ size: 8, style: 'normal' }).font).toBe('small-caps 700 condensed 8px/1.5 serif');
  expect(FontIO.fromStateObject(FontIO.toStateObject(font))).toEqual(new Font(UNUSUAL));
});
