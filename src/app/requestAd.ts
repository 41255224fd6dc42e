// The one way to the advertising plug-in. A shell may lack it, and the app then works without ads.
import type { Ads } from '#app/Shell';

/** Makes the request if the plug-in is there, and tells whether it was. */
export default function requestAd(request: (ads: Ads) => void): boolean {
  const { ads } = orvantaShell;
  if (ads) {
    request(ads);
  }
  return Boolean(ads);
}
