// The maker that publishes the simulations, as the menu and the About dialog show it.
import termsString from 'string!GARROW/termsPrivacyAndLicensing';
import thirdPartyCreditsString from 'string!GARROW/thirdParty.credits.link';
import translationCreditsString from 'string!GARROW/translation.credits.link';
import brand from '#brand/brandNamespace';
import serviceAddress from '#brand/serviceAddress';

export interface BrandLink {
  text: string;
  url: string;
}

export interface BrandRecord {
  readonly id: string;
  /** Rich text. */
  readonly name?: string;
  /** Holds "{{year}}" for the year of the build. */
  readonly copyright?: string;
  /** Rich text. */
  readonly additionalLicenseStatement?: string;
  /** Whether the page runs inside the maker's own app, which does its own updating and fills the screen. */
  readonly isQorvApp: boolean;
  /** Takes the simulation's project name, not its title. */
  getLinks(simName: string, locale: string): BrandLink[];
}

const { queryParameters } = qorv.brolt;

const Brand: BrandRecord = {
  id: 'qorv',
  name: 'Qorv<sup>®</sup> Learning Lab',
  copyright: 'Copyright © {{year}} Qorv',
  isQorvApp: Boolean(queryParameters?.['qorv-app'] || queryParameters?.['qorv-android-app']),

  getLinks(simName, locale) {
    const link = (text: string, path: string, query?: Record<string, string>, fragment = ''): BrandLink[] => {
      const address = serviceAddress('website', path, query);
      return address ? [{ text, url: address + fragment }] : [];
    };
    return [
      ...link(termsString, '/en/licensing/html'),
      ...link(translationCreditsString, '/translation-credits', { simName, locale }),
      ...link(thirdPartyCreditsString, '/third-party-credits', { simName, locale }, `#${simName}`),
    ];
  },
};

brand.register('Brand', Brand);
export default Brand;
