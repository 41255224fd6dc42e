/*
 * Pins down the corner cases of the build's text functions: dollar patterns, tokens inside values,
 * and line breaks of every kind.
 */
import { expect, test } from 'vitest';
import BroltStringUtils from '#brolt/build/BroltStringUtils';

const { addDirectionalFormatting, firstLineThatContains, replaceAll, replaceFirst, replacePlaceholders } =
  BroltStringUtils;

test('an empty text gets no direction marks', () => {
  expect(addDirectionalFormatting('', true)).toBe('');
});

// The searched text is a string without groups, so "$1" stays as written while "$&" becomes the
// match.
test('only replaceAll reads its replacement as a pattern', () => {
  expect(replaceAll('a.b.c', '.', '[$&$1]')).toBe('a[.$1]b[.$1]c');
  expect(replaceFirst('a.b.c', '.', '[$&]')).toBe('a[$&]b.c');
  expect(replacePlaceholders('{{a}}-{{a}}', { a: '$&', unused: 1 })).toBe('$&-$&');
});

// Keys are filled in order, so `b` still fills the token that `a` brought in. In the last case the
// token of `a` starts at 2, and the message quotes the text up to 12.
test('a value may hold the token of a later key, but not of its own or an earlier one', () => {
  expect(replacePlaceholders('{{a}}', { a: '<{{b}}>', b: 2 })).toBe('<2>');
  expect(() => replacePlaceholders('{{a}}', { a: '{{a}}' })).toThrow('Template string detected in placeholders: a');
  expect(() => replacePlaceholders('x {{b}} and so on', { a: 1, b: '{{a}}' })).toThrow(/: a\n\nx {{a}} and $/);
});

test.each([
  ['x\nfoo bar\nfoo', 'foo', 'foo bar'],
  ['x\r\na foo\r\ny', 'foo', 'a foo'],
  ['x\u2028ab\ncd\u2029y', 'b\nc', 'ab\ncd'],
  ['first\nsecond', '', 'first'],
  ['abc', 'a.c', null],
])('the first line of %j with %j', (text, find, line) => {
  expect(firstLineThatContains(text, find)).toBe(line);
});
