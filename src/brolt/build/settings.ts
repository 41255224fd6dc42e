// Everything that ties a build to its maker and to outside services.
import type { UsageSettings } from '#brolt/startup/reportUsage';

const settings = {
  /** One of `BroltConstants.BRANDS`. */
  brand: 'qorv',

  /** A picture or sound whose credit entry has this `projectURL` is the maker's own. */
  makerSite: 'https://qorv.example',

  /**
   * What a simulation's menu and dialogs lead to, each an origin such as "https://qorv.example". With null, the rows
   * and links that need it are left out.
   */
  services: { website: null, updates: null, qrCode: null } as Services,

  /** The services that a simulation page reports its load to. With null, pages report nothing. */
  usageStatistics: null as UsageSettings | null,

  /** As the ad network issues them: its prefix for app publishers, our publisher number, "/" and the unit's number. */
  adUnitIds: {
    banner: 'app-publisher-7130249916052273/1807265530',
    interstitial: 'app-publisher-7130249916052273/6408817729',
    rewardvideo: 'app-publisher-7130249916052273/9081743018',
  },

  /** The app's id at the push service. */
  pushApplicationId: '9e1a07b2-3c5d-4f60-a8e2-7b0c9d1e2f3a',

  /** The sponsor page. These texts are samples, as are the sponsor's two pictures in `src/app/pictures/`. */
  sponsor: {
    site: 'https://dravik.example',
    referralNumber: '517946',
    bannerText: 'Dravik: lab kits for curious minds',
    pictureText: 'Dravik: take the experiment off the screen',
    lines: [
      'Real experiments, in one box',
      'Magnets, lenses, springs and circuits,',
      'ready for a class or a kitchen table.',
    ],
    linkText: 'Visit Dravik',
    facts: [
      'Each kit holds the parts for 12 experiments.',
      'An experiment takes 5 minutes to set up and fits into one lesson.',
      'A class set keeps 30 students busy, working in pairs.',
    ],
    heading: 'You have seen it simulated. Now try it for real.',
  },
};

export type Settings = typeof settings;

export default settings;
