// What the sponsor page does once it has loaded. It need not wait for its own set-up of the ads: a video that the
// catalog page prepared lives on in the plug-in.
import requestAd from '#app/requestAd';

export default function showRewardedVideo(): void {
  requestAd((ads) => ads.showRewardedVideo());
}
