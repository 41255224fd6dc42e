// Makes a library's table of texts for screen readers. These are fixed English, and no part of the page's strings.
import mapString from '#brolt/startup/mapString';
import trell from '#trell/trell';

/**
 * Each text becomes the `value` of its entry. With `stringTest=xss` it ends in markup, which shows whether a text
 * reaches the page unescaped. The other modes of `stringTest` try layouts, which these texts are no part of.
 */
function a11yStrings<Key extends string>(texts: Record<Key, string>): Record<Key, { readonly value: string }> {
  const suffix = qorv.brolt.queryParameters?.stringTest === 'xss' ? mapString('', 'xss') : '';
  const entries = Object.entries(texts).map(([key, text]) => [key, { value: `${text}${suffix}` }]);
  return Object.fromEntries(entries);
}

trell.register('a11yStrings', a11yStrings);
export default a11yStrings;
