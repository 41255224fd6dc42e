/*
 * Stubs the global `qorv` before each call, because `a11yStrings` reads `stringTest` when it is
 * called.
 */
import { expect, test, vi } from 'vitest';
import a11yStrings from '#trell/a11yStrings';

test.each([
  [null, /^Close$/],
  ['long', /^Close$/],
  ['xss', /^Close<img [^>]*>$/],
])('with stringTest %s a spoken text is %s', (stringTest, expected) => {
  vi.stubGlobal('qorv', { brolt: { queryParameters: { stringTest } } });
  expect(a11yStrings({ close: 'Close' }).close.value).toMatch(expected);
});
