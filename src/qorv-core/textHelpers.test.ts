/*
 * Checks the escaping of text for markup and the conversion of hyphenated names.
 */
import { expect, test } from 'vitest';
import escapeHTML from '#qorv-core/escapeHTML';
import toCamelCase from '#qorv-core/toCamelCase';

test('escapeHTML escapes each character once', () => {
  // An ampersand that already begins an entity is escaped too, but those that the replacement puts
  // in are not, as the text is scanned once.
  expect(escapeHTML(`<a b="&amp;" c='/'>`)).toBe('&lt;a b=&quot;&amp;amp;&quot; c=&#x27;&#x2F;&#x27;&gt;');
});

test('toCamelCase lowers all other letters and keeps a final hyphen', () => {
  expect(toCamelCase('Home-SCREEN-icon-')).toBe('homeScreenIcon-');
});
