// The start-up script that reports a page load: two pings to the maker's usage statistics, and page views to a
// web-analytics service. It does nothing until the build's settings name those services.

export interface UsageSettings {
  /** Pinged at once. */
  immediatePingAddress: string;
  /** Pinged when the page has loaded, with the news of whether the analytics library did. */
  completionPingAddress: string;
  /**
   * Becomes the source of a script element, whose error event sets `gaError`.
   */
  analyticsLibraryAddress: string;
  /** The analytics account of each tracker. */
  accounts: { main: string; instrumented: string; foreignSite: string; funder: string };
  /**
   * Written without a leading dot. It decides whether the page's host is foreign, and it is the
   * cookie domain of the funder's tracker.
   */
  makerDomain: string;
}

type CommandQueue = (...command: unknown[]) => void;

/**
 * The library finds its queue through this name, which `GoogleAnalyticsObject` holds.
 */
const QUEUE_NAME = 'googleAnalytics';
/**
 * `location.hostname` keeps the brackets of an IPv6 address.
 */
const LOCAL_HOSTS = ['localhost', '127.0.0.1', '[::1]'];

/**
 * Sends nothing without settings, in another brand, or from a file in the older Microsoft
 * browsers. Otherwise the first ping leaves before the analytics script is requested, so it does
 * not depend on that script.
 */
export default function reportUsage(settings: UsageSettings | null): void {
  const isMakersBrand = qorv.brolt.brand === 'qorv' || qorv.brolt.brand === 'qorv-io';
  const isFileInExplorer = isFile() && /MSIE|Trident\/|Edge\//.test(navigator.userAgent);
  if (!settings || !isMakersBrand || isFileInExplorer) {
    return;
  }

  // The callbacks below change this record, and the load handler copies it only when it runs. Both
  // flags still false then means that the library had neither failed nor run its queue. `fields`
  // is made once, so both pings carry the same timestamp.
  const library = { gaError: false, gaLoaded: false };
  const fields = pingFields();
  ping(settings.immediatePingAddress, fields);
  window.addEventListener('load', () => ping(settings.completionPingAddress, { ...fields, ...library }));

  const queue = loadAnalytics(settings.analyticsLibraryAddress, () => {
    library.gaError = true;
  });
  // A function in the queue is a command that the library calls when it works through the queue,
  // so this flag shows that it ran, not just that it was requested.
  queue(() => {
    library.gaLoaded = true;
  });
  sendPageViews(queue, settings);
}

function isFile(): boolean {
  return location.protocol === 'file:';
}

/**
 * An app's flag wins over the window check, so an app that embeds the page is reported by its key
 * and not as "embedded".
 */
function loadType(): string {
  const app = (['qorv-app', 'qorv-android-app'] as const).find((key) => qorv.brolt.queryParameters?.[key]);
  return app ?? (window.top === window ? 'default' : 'embedded');
}

function pingFields(): object {
  const { project, brand, version, locale, buildTimestamp } = qorv.brolt;
  return {
    pingver: 3,
    project,
    brand,
    version,
    locale,
    buildTimestamp,
    domain: location.hostname,
    href: location.href,
    type: 'html',
    timestamp: Date.now(),
    loadType: loadType(),
    ref: document.referrer,
  };
}

/**
 * An image request needs no readable reply and works across origins. Values are encoded so that an
 * "&" in `href` cannot split the query: `{ pingver: 3, type: 'html' }` gives
 * `?pingver=3&type=html`. The address must have no query of its own.
 */
function ping(address: string, fields: object): void {
  const query = Object.entries(fields).map(([name, value]) => `${name}=${encodeURIComponent(value)}`);
  document.createElement('img').src = `${address}?${query.join('&')}`;
}

/** Returns the queue that holds commands until the library arrives and runs them. */
function loadAnalytics(address: string, onError: () => void): CommandQueue {
  const commands: unknown[][] = [];
  const queue = Object.assign((...command: unknown[]) => void commands.push(command), { q: commands, l: Date.now() });
  // The queue has to be on `window` before the script runs, since the library looks for it there
  // and takes over the commands in `q`.
  Object.assign(window, { GoogleAnalyticsObject: QUEUE_NAME, [QUEUE_NAME]: queue });

  const script = document.createElement('script');
  script.async = true;
  script.src = address;
  script.addEventListener('error', onError);
  // Relies on the document having at least one script element.
  document.scripts[0].before(script);
  return queue;
}

function sendPageViews(queue: CommandQueue, { accounts, makerDomain }: UsageSettings): void {
  const { project, brand, locale, queryParameters } = qorv.brolt;
  const dimensions = pageViewDimensions();
  const host = location.hostname;
  // The added dots make the match end at a whole label: for the domain `school.example`,
  // `sims.school.example` belongs to it and `myschool.example` is foreign.
  const isForeignSite = !isFile() && !LOCAL_HOSTS.includes(host) && !`.${host}`.endsWith(`.${makerDomain}`);

  // On its own the library reports nothing from a file.
  const offline = isFile()
    ? { checkProtocolTask: null, checkStorageTask: null, location: `offline/html/${project}_${locale}` }
    : {};

  /** The main tracker has no name. */
  function track(name: string, account: string, cookieDomain: string, view?: unknown, fields: object = {}): void {
    // The name "io" gives `io.send`, and the empty name gives plain `send`.
    const prefix = name && `${name}.`;
    // Commands run in order, so a tracker is created before its fields are set, and these before
    // the view is sent.
    queue('create', { trackingId: account, cookieDomain, ...(name && { name }) });
    for (const [field, value] of Object.entries(fields)) {
      queue(`${prefix}set`, field, value);
    }
    queue(`${prefix}send`, 'pageview', ...(view ? [view] : []));
  }

  track('', accounts.main, 'none', dimensions, offline);
  if (brand === 'qorv-io') {
    track('io', accounts.instrumented, 'none', dimensions, offline);
  }
  if (isForeignSite) {
    // Needs no `offline` fields, because a file never counts as a foreign site.
    track('thirdParty', accounts.foreignSite, 'none', dimensions);
  }
  track('brenlow', accounts.funder, makerDomain);
  if (queryParameters?.ga) {
    // Without `gaPage` the view is left out, and the library reports the page's own address.
    track('external', queryParameters.ga, 'none', queryParameters.gaPage);
  }
}

/**
 * A value that is missing leaves its dimension out.
 */
function pageViewDimensions(): object {
  const { project, version, locale, buildTimestamp } = qorv.brolt;
  // A page with a build timestamp must also have the other three; one without it passes.
  assert?.(!buildTimestamp || (project && version && locale), 'Missing Google Analytics variable in');
  return {
    ...(project && { dimension1: project }),
    ...(version && { dimension2: version }),
    ...(locale && { dimension3: locale }),
    ...(buildTimestamp && { dimension4: buildTimestamp }),
    dimension5: loadType(),
    dimension6: document.referrer,
  };
}
