/*
 * Checks what a built page tells the statistics services, with the network played by the test. The
 * settings are filled in before any page is built, a page is opened from a file or visited on a
 * host, and readReport waits for both pings before it reads them together with the commands queued
 * for the analytics library. The tests then compare these for a failed library, for hosts inside
 * and outside the maker's domain, and for another brand.
 */
import type { Page } from 'playwright';
import { expect, onTestFinished, test, vi } from 'vitest';
import buildPages from '#brolt/build/buildPages';
import { readSimulation } from '#brolt/build/pages';
import settings from '#brolt/build/settings';
import openPage from '#tests/support/openPage';
import visit, { type Visit } from '#tests/support/visit';

const builderPage = readSimulation('tests/builder');

settings.usageStatistics = {
  immediatePingAddress: 'https://statistics.example/start',
  completionPingAddress: 'https://statistics.example/loaded',
  analyticsLibraryAddress: 'https://analytics.example/library.js',
  accounts: { main: 'M', instrumented: 'I', foreignSite: 'S', funder: 'F' },
  makerDomain: 'maker.example',
};

/** Plays the services and, with a document, the site. The library does no more than run its ready callback. */
function playNetwork(isLibraryThere: boolean, document = '') {
  // Scripts are told from the rest by their resource type: the library is answered or aborted, and
  // anything else, ping or page, gets the document. Its answer runs the first callback in the
  // queue and leaves the queue as it is, so the commands can still be read afterwards.
  return (page: Page) =>
    page.route(/^https:/, (route) => {
      if (route.request().resourceType() !== 'script') {
        return route.fulfill({ contentType: 'text/html', body: document });
      }
      return isLibraryThere ? route.fulfill({ body: 'window[GoogleAnalyticsObject].q[0][0]();' }) : route.abort();
    });
}

async function readReport({ page, requests, close }: Visit) {
  onTestFinished(close);
  const findPings = () => requests.filter((address) => address.startsWith('https://statistics.example/'));
  // The second ping goes out after the library has loaded or failed, so both have to be there
  // before anything is read.
  await vi.waitFor(() => expect(findPings()).toHaveLength(2), 30_000);
  // The first entry of the queue is the ready callback, which slice(1) drops.
  return {
    pings: findPings().map((address) => Object.fromEntries(new URL(address).searchParams)),
    commands: await page.evaluate<unknown[][]>('googleAnalytics.q.slice(1)'),
  };
}

test('a page in a file reports its offline location, and that the library failed', async () => {
  const opened = await openPage(builderPage, { query: '?qorv-app&ga=E&gaPage=lesson', prepare: playNetwork(false) });
  const { pings, commands } = await readReport(opened);

  expect(pings[0]).toMatchObject({ pingver: '3', project: 'builder', href: opened.page.url(), loadType: 'qorv-app' });
  // The second ping repeats all fields of the first and adds how the library fared.
  expect(pings[1]).toEqual({ ...pings[0], gaError: 'true', gaLoaded: 'false' });
  expect(commands).toEqual([
    ['create', { trackingId: 'M', cookieDomain: 'none' }],
    ['set', 'checkProtocolTask', null],
    ['set', 'checkStorageTask', null],
    ['set', 'location', 'offline/html/builder_en'],
    ['send', 'pageview', expect.objectContaining({ dimension1: 'builder', dimension5: 'qorv-app' })],
    ['create', { trackingId: 'F', cookieDomain: 'maker.example', name: 'brenlow' }],
    ['brenlow.send', 'pageview'],
    ['create', { trackingId: 'E', cookieDomain: 'none', name: 'external' }],
    ['external.send', 'pageview', 'lesson'],
  ]);
});

// The second host ends in the same letters as the maker's domain without being part of it. It must
// count as foreign and send one view more, so comparing the ends of the names alone would not do.
test.each([
  ['www.maker.example', ['send', 'brenlow.send']],
  ['notmaker.example', ['send', 'thirdParty.send', 'brenlow.send']],
])('a page on %s sends the views %j', async (host, views) => {
  const document = (await buildPages([builderPage]))[builderPage.path];
  const { pings, commands } = await readReport(
    await visit(`https://${host}/`, { prepare: playNetwork(true, document) }),
  );

  expect(pings[1]).toMatchObject({ domain: host, loadType: 'default', gaError: 'false', gaLoaded: 'true' });
  // Creating and setting commands have another second entry, so this leaves the names of the
  // sending ones, in their order.
  expect(commands.filter(([, type]) => type === 'pageview').map(([command]) => command)).toEqual(views);
});

test('an adapted brand sends nothing', async () => {
  vi.spyOn(settings, 'brand', 'get').mockReturnValue('adapted-from-qorv');
  const { requests, close } = await openPage(builderPage, { prepare: playNetwork(true) });
  onTestFinished(close);
  // The one request is the page itself.
  expect(requests).toHaveLength(1);
});
