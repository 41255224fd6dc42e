// Everything that ties a build to its maker and to outside services.
import type { UsageSettings } from '#brolt/startup/reportUsage';

const settings = {
  /** One of `BroltConstants.BRANDS`. */
  brand: 'qorv',

  /** A picture or sound whose credit entry has this `projectURL` is the maker's own. */
  makerSite: 'https://qorv.example',

  /** The services that a simulation page reports its load to. With null, pages report nothing. */
  usageStatistics: null as UsageSettings | null,
};

export type Settings = typeof settings;

export default settings;
