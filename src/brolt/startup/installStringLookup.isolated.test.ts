/*
 * Installs the lookup on a stubbed configuration for each case and asks it for one key. The cases
 * cover the choice of table, the test modes and the overrides, together with the warning that a
 * wrong override record causes.
 */
import { afterEach, expect, test, vi } from 'vitest';
import installStringLookup from '#brolt/startup/installStringLookup';
import mapString from '#brolt/startup/mapString';

const warn = vi.spyOn(console, 'warn').mockImplementation(() => {});
afterEach(() => warn.mockClear());

/**
 * Splits `locale` from the other parameters, as the page keeps it in `brolt` itself. The tables
 * are made anew each time because installing adds `get` to them.
 */
function lookUp(key: string, { locale = 'en', ...queryParameters }: Record<string, string>) {
  const strings = {
    en: { 'A/close': 'Close', 'A/open': 'Open' },
    fr: { 'A/close': 'Fermer' },
    pt: { 'A/close': 'Encerrar' },
    pt_BR: { 'A/close': 'Fechar' },
  };
  vi.stubGlobal('qorv', { brolt: { locale, strings, queryParameters, mapString } });
  installStringLookup();
  return qorv.brolt.strings!.get!(key);
}

// `fr_CA` has no table and falls back to `fr`, while `zz` falls back to English. An override skips
// the test mode, so "Shut" is not doubled, and an empty override counts as none.
test.each<[Record<string, string>, string]>([
  [{ locale: 'pt_BR' }, 'Fechar'],
  [{ locale: 'fr_CA' }, 'Fermer'],
  [{ locale: 'zz' }, 'Close'],
  [{ locale: 'get' }, 'Close'],
  [{ locale: 'constructor' }, 'Close'],
  [{ locale: '__proto__' }, 'Close'],
  [{ stringTest: '' }, 'Close'],
  [{ stringTest: 'none' }, 'Close'],
  [{ stringTest: 'double' }, 'Close:Close'],
  [{ stringTest: 'long' }, '12345678901234567890123456789012345678901234567890'],
  [{ stringTest: 'Double' }, 'Double'],
  [{ strings: '{"A/close":"Shut"}', stringTest: 'double' }, 'Shut'],
  [{ strings: '{"A/close":""}' }, 'Close'],
])('%j gives "%s"', (parameters, text) => {
  expect(lookUp('A/close', parameters)).toBe(text);
  expect(warn).not.toHaveBeenCalled();
});

// English is no fallback for a single key once the French table is chosen.
test('a key that the chosen table lacks has no text', () => {
  expect(lookUp('A/open', { locale: 'fr' })).toBeUndefined();
  expect(lookUp('A/open', { locale: 'fr', stringTest: 'double' })).toBeUndefined();
  expect(lookUp('toString', {})).toBeUndefined();
});

// One value that is no text discards the whole record, so "Shut" is lost too.
test.each(['{', 'null', '"text"', '["Shut"]', '{"A/close":"Shut","A/open":1}'])('strings=%s is ignored', (strings) => {
  expect(lookUp('A/close', { strings })).toBe('Close');
  expect(warn).toHaveBeenCalledOnce();
});

test('the markup of the mode "xss" has no handler and no address', () => {
  const markup = lookUp('A/close', { stringTest: 'xss' });
  expect(markup).toMatch(/^<img .*>$/);
  expect(markup).not.toMatch(/\bon\w+=|src|href|:/);
});
