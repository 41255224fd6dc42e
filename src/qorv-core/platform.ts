// Which browser family the page runs in, for turning workarounds on and off. Where there is no browser, none.
import qorvCore from '#qorv-core/qorvCore';

const { userAgent = '', appName = '' }: Partial<Navigator> = globalThis.navigator ?? {};

const has = (text: string) => userAgent.includes(text);
const isSafariVersion = (version: string) => has(`Version/${version}`) && has('Safari/') && has('AppleWebKit');
const mobileSafari = /iPod|iPhone|iPad/.test(userAgent) && has('AppleWebKit');

/** -1 in any other browser. */
function findIEVersion(): number {
  const match =
    (appName === 'Microsoft Internet Explorer' && userAgent.match(/MSIE (\d[.\d]*)/)) ||
    (appName === 'Netscape' && userAgent.match(/Trident\/.*rv:(\d[.\d]*)/));
  return match ? Number.parseFloat(match[1]) : -1;
}
const ieVersion = findIEVersion();

const platform = {
  firefox: /firefox/i.test(userAgent),
  mobileSafari,
  safari5: isSafariVersion('5.'),
  safari6: isSafariVersion('6.'),
  safari7: isSafariVersion('7.'),
  safari10: isSafariVersion('10.'),
  safari11: isSafariVersion('11.'),
  safari9: isSafariVersion('9.'),
  /** Also true in the Android web view, which names itself in the same way. */
  safari: mobileSafari || isSafariVersion(''),
  ie: ieVersion !== -1,
  ie9: ieVersion === 9,
  ie10: ieVersion === 10,
  ie11: ieVersion === 11,
  android: userAgent.indexOf('Android') > 0,
  edge: has('Edge/'),
  chromium: /chrom(e|ium)/i.test(userAgent) && !has('Edge/'),
};

qorvCore.register('platform', platform);
export default platform;
