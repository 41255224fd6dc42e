// The constants that the steps of the build share.

const BroltConstants = {
  /** The locale whose texts stand in for a missing translation. */
  FALLBACK_LOCALE: 'en',

  MEDIA_TYPES: ['sounds', 'images'],

  /** The two markers enclose a page's license entries, so that tools can cut them out. */
  START_THIRD_PARTY_LICENSE_ENTRIES: '### START THIRD PARTY LICENSE ENTRIES ###',
  END_THIRD_PARTY_LICENSE_ENTRIES: '### END THIRD PARTY LICENSE ENTRIES ###',

  A11Y_VIEW_HTML_SUFFIX: '_a11y_view.html',

  /** The maker's own brand, its instrumented brand, and the brand of builds that others have adapted. */
  BRANDS: ['qorv', 'qorv-io', 'adapted-from-qorv'],
} as const;

export default BroltConstants;
