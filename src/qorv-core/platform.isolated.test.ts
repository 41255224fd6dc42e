/*
 * Checks the browser flags for sample user agents, and the search for prefixed names. The flags
 * are computed once, while the platform module loads, so each case first stubs `navigator`, then
 * drops the cached modules and imports the module afresh.
 */
import { afterEach, expect, test, vi } from 'vitest';
import detectPrefix from '#qorv-core/detectPrefix';
import detectPrefixEvent from '#qorv-core/detectPrefixEvent';

afterEach(() => vi.unstubAllGlobals());

const browser = (userAgent: string, appName = 'Netscape') => ({ userAgent, appName });

// The expected flags stand in the order of the members of `platform`, which `Object.entries`
// follows, so moving a member there changes these strings. In the last case both version patterns
// would match, but the app name is neither of the two that select one.
test.each([
  ['', undefined],
  ['firefox', browser('Mozilla/5.0 (X11; rv:120.0) Gecko/20100101 Firefox/120.0')],
  ['mobileSafari safari11 safari', browser('Mozilla/5.0 (iPad) AppleWebKit/604 Version/11.0 Safari/604.1')],
  [
    'safari android chromium',
    browser('Mozilla/5.0 (Android 13; wv) AppleWebKit/537 Version/4.0 Chrome/116 Safari/537'),
  ],
  ['edge', browser('Mozilla/5.0 AppleWebKit/537 Chrome/64 Safari/537 Edge/18.1')],
  ['ie ie11', browser('Mozilla/5.0 (Trident/7.0; rv:11.0)')],
  ['ie ie10', browser('Mozilla/5.0 (MSIE 10.0; Trident/6.0)', 'Microsoft Internet Explorer')],
  ['', browser('Android (MSIE 10.0; Trident/7.0; rv:11.0)', 'Other')],
])('the flags "%s" are set for %j', async (flags, navigator) => {
  vi.stubGlobal('navigator', navigator);
  vi.resetModules();
  const { default: platform } = await import('#qorv-core/platform');
  expect(
    Object.entries(platform)
      .flatMap(([name, isSet]) => (isSet ? name : []))
      .join(' '),
  ).toBe(flags);
});

test('the plain name comes before a prefixed one, and null counts as offered', () => {
  // `element` is null yet present, so `webkitElement` is passed over. For `exit` two prefixed
  // names exist, and `webkit` comes before `ms` in the list of prefixes.
  const page = { element: null, webkitElement: 1, webkitExit: 1, msExit: 1, onwebkitchange: null, onerror: null };
  expect(['element', 'exit', 'enter'].map((name) => detectPrefix(page, name))).toEqual([
    'element',
    'webkitExit',
    undefined,
  ]);
  // Event names are not capitalized after the prefix, and the result leaves out the `on` that was
  // used for the lookup.
  expect(['error', 'change', 'load'].map((name) => detectPrefixEvent(page, name))).toEqual([
    'error',
    'webkitchange',
    undefined,
  ]);
});
