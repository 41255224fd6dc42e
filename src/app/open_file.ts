// What a tap on a catalog entry does: its page opens over the catalog, and an ad that was loaded meanwhile follows it.
import requestAd from '#app/requestAd';

const BROWSER_OPTIONS = 'hidenavigationbuttons=yes,hideurlbar=yes,toolbarcolor=blue,hardwareback=no,zoom=yes';

/** Takes the page's path from the catalog page. */
export default function open_file(file_name: string): void {
  const browser = orvantaShell.browser.open(file_name, '_blank', BROWSER_OPTIONS);
  browser.addEventListener('loadstart', () => requestAd((ads) => ads.prepareInterstitial({ autoShow: false })));
  browser.addEventListener('loadstop', () => {});
  browser.addEventListener('loaderror', ({ message }) => alert(`Loading error: ${message}`));
  browser.addEventListener('exit', () => requestAd((ads) => ads.showInterstitial()));
}
