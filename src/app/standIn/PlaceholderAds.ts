// The stand-in for the advertising plug-in: labeled placeholders, where and when a phone shows its ads. As there, a
// full-screen ad shows only if it was prepared, and once.
import type { Ads, BannerRequest, FullScreenAdRequest } from '#app/Shell';
import { element, showScreen, symbol } from '#app/standIn/elements';

type FullScreenAd = 'Interstitial' | 'Rewarded video';

export default class PlaceholderAds implements Ads {
  private readonly prepared = new Set<FullScreenAd>();

  createBanner({ backgroundColor }: BannerRequest): void {
    const label = element('p', {}, 'Banner ad placeholder');
    const banner = element('aside', { class: 'stand-in-banner', 'aria-label': 'Advertisement' }, label);
    banner.style.backgroundColor = backgroundColor;
    document.body.prepend(banner);
  }

  prepareInterstitial(): void {
    this.prepared.add('Interstitial');
  }

  showInterstitial(): void {
    this.show('Interstitial');
  }

  prepareRewardedVideo(_request: FullScreenAdRequest, onSuccess: () => void): void {
    this.prepared.add('Rewarded video');
    onSuccess();
  }

  showRewardedVideo(): void {
    this.show('Rewarded video');
  }

  private show(ad: FullScreenAd): void {
    if (this.prepared.delete(ad)) {
      const notice = element(
        'div',
        { class: 'stand-in-notice' },
        symbol('Ad'),
        element('h3', {}, `${ad} placeholder`),
        element('p', {}, 'The phone app shows an ad here.'),
      );
      showScreen('stand-in-ad', 'Advertisement', notice);
    }
  }
}
