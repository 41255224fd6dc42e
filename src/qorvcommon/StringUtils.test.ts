/*
 * Checks the filling of placeholders, the cutting of marked texts and the simplifying of marks.
 * Marks are invisible, so the tables spell them as "[LTR]", "[RTL]" and "[POP]"; `marked` puts the
 * real characters in before a call, and `embeddedDebugString` spells them out again for the
 * comparison.
 */
import { describe, expect, test } from 'vitest';
import { LTR, POP, RTL } from '#qorvcommon/embeddingMarks';
import StringUtils from '#qorvcommon/StringUtils';
import simplifyEmbeddingMarks from '#qorvcommon/simplifyEmbeddingMarks';

/**
 * The methods can be taken out of the object because they call each other through `StringUtils`,
 * not through `this`.
 */
const { embeddedDebugString, embeddedSlice, embeddedSplit, endsWith, fillIn, format, stripEmbeddingMarks } =
  StringUtils;

const marked = (text: string) => text.replaceAll('[LTR]', LTR).replaceAll('[RTL]', RTL).replaceAll('[POP]', POP);

// A placeholder has a single digit, so "{10}" is left alone. The inserted "{1}$&" is neither
// filled again nor read as a replacement pattern.
test.each([
  ['{1} of {0}{0}', ['x', 3], '3 of xx'],
  ['{0} {1}', ['{1}$&', null], '{1}$& null'],
  ['{10} {1}', ['x'], '{10} {1}'],
])('format %s', (pattern, values, expected) => {
  expect(format(pattern, ...values)).toBe(expected);
});

// Only the object's own keys count, so "constructor" stays although every plain object inherits
// it. Spaces belong to the key: "{{ a }}" does not find `a`.
test.each([
  ['{{a}}, {{a}}, {{b}}{{c}}', { a: 0, b: false, c: '' }, '0, 0, false'],
  ['{{price}}', { price: 'US$$5' }, 'US$$5'],
  ['{{a}} {{b}}', { a: '{{b}}', b: 'X' }, '{{b}} X'],
  ['{{{a}}} {{ a }} {{}}', { a: 1 }, '{1} {{ a }} {{}}'],
  ['{{missing}} {{unset}} {{constructor}}', { unset: undefined }, '{{missing}} {{unset}} {{constructor}}'],
])('fillIn %s', (template, values, expected) => {
  expect(fillIn(template, values)).toBe(expected);
});

// The position 1.5 is no whole number, so the entire "abc" is tested and "a" fails. A negative
// position fails even for the empty suffix.
test.each([
  ['bc', undefined, true],
  ['ab', 2, true],
  ['a', 1.5, false],
  ['', -1, false],
  ['c', 10, true],
])('whether "abc" ends with %j at %j', (suffix, position, expected) => {
  expect(endsWith('abc', suffix, position)).toBe(expected);
});

describe('embedding marks', () => {
  // Positions count the marks as characters. In the second row, 3 to 6 cuts out "y[POP]z": both
  // runs are open before it and one after it, so two openers go in front and one POP behind.
  test.each([
    ['a[RTL]bc[POP]d', 2, 4, '[RTL]bc[POP]'],
    ['[LTR]x[RTL]y[POP]z[POP]', 3, 6, '[LTR][RTL]y[POP]z[POP]'],
    ['[LTR][RTL]y[POP][POP]', 0, undefined, '[RTL]y[POP]'],
    ['[LTR][RTL]y[POP][POP]', 0, 99, '[RTL]y[POP]'],
    ['ab[RTL]cd[POP]', 0, 3, 'ab'],
    ['ab[RTL]cd[POP]', 0, -2, 'ab[RTL]c[POP]'],
    ['ab[RTL]cd[POP]', 4, 3, ''],
    ['abc[POP]de', 1, undefined, 'bc[POP]de'],
  ])('a slice of %s from %j to %j', (text, start, end, expected) => {
    expect(embeddedDebugString(embeddedSlice(marked(text), start, end))).toBe(expected);
  });

  // Pieces lose the marks at their edges, as "abc[POP]" shows, but without a separator the text
  // comes back untouched.
  test.each([
    ['[RTL]ab,cd[POP]', ',', undefined, ['[RTL]ab[POP]', '[RTL]cd[POP]']],
    [',ab,', ',', undefined, ['', 'ab', '']],
    ['a--b-c', /-+/g, 2, ['a', 'b']],
    ['a,b', ',', 0, []],
    ['abc[POP]', ',', undefined, ['abc']],
    ['abc[POP]', undefined, undefined, ['abc[POP]']],
  ])('%s split at %s, limit %j', (text, separator, limit, expected) => {
    expect(embeddedSplit(marked(text), separator, limit).map(embeddedDebugString)).toEqual(expected);
  });

  test.each(['', /x*/])('the empty separator %s is refused', (separator) => {
    expect(() => embeddedSplit('ab', separator)).toThrow('empty separator');
  });

  // In the fifth row the two LTR runs become neighbors and merge, which brings their RTL runs
  // together, so those must merge in turn.
  test.each([
    ['plain', 'plain'],
    ['[LTR]ab[POP][LTR]cd[POP]', '[LTR]abcd[POP]'],
    ['[LTR][RTL]x[POP][POP]', '[RTL]x[POP]'],
    ['[LTR]a[LTR]b[POP][RTL]c[POP][POP]', '[LTR]ab[RTL]c[POP][POP]'],
    ['[LTR]a[RTL]b[POP][POP][LTR][RTL]c[POP]d[POP]', '[LTR]a[RTL]bc[POP]d[POP]'],
    ['a[POP]b[RTL]c', 'ab[RTL]c[POP]'],
  ])('%s is simplified to %s, with the same letters', (text, expected) => {
    const simplified = simplifyEmbeddingMarks(marked(text));
    expect(embeddedDebugString(simplified)).toBe(expected);
    expect(stripEmbeddingMarks(simplified)).toBe(text.replace(/\[\w+\]/g, ''));
  });
});
