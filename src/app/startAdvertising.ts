// The advertising script of both pages. On each load it shows the banner and has the two full-screen ads prepared.
import requestAd from '#app/requestAd';

export interface AdUnitIds {
  banner: string;
  interstitial: string;
  /** Only Android has a rewarded video. */
  rewardvideo?: string;
}

const PHONE = /ipad|iphone|ipod|android|windows phone/i;

export default function startAdvertising(ids: AdUnitIds): void {
  const admobid = /android/i.test(navigator.userAgent) ? ids : { banner: ids.banner, interstitial: ids.interstitial };
  if (PHONE.test(navigator.userAgent)) {
    document.addEventListener('deviceready', () => initApp(admobid));
  } else {
    initApp(admobid);
  }
}

function initApp(admobid: AdUnitIds): void {
  const hasPlugIn = requestAd((ads) => {
    ads.createBanner({
      adId: admobid.banner,
      size: 'SMART_BANNER',
      position: 'top-center',
      overlap: false,
      backgroundColor: 'black',
    });
    ads.prepareInterstitial({ adId: admobid.interstitial, autoShow: false });
    ads.prepareRewardedVideo(
      { adId: admobid.rewardvideo, autoShow: false },
      () => {},
      () => alert('failed to create video'),
    );
  });
  if (!hasPlugIn) {
    alert('admob plugin not ready');
  }
}
