/*
 * Runs the update check against a stubbed `fetch`, page settings and clock, and looks at the
 * state, the address and the log that result. UpdateCheck reads `qorv.brolt` while its module is
 * evaluated, so load() sets the globals first and then imports a new copy for the test. It also
 * starts the first check, which leaves a request open in `requests` unless the check is not
 * allowed. A test then answers that request or moves the clock.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';

const SERVICES = { website: 'https://maker.example', updates: 'https://updates.example', qrCode: null };
const UPDATE_PAGE =
  'https://maker.example/html-sim-update?simulation=toy-lab&version=1.2.0&buildTimestamp=2019-02-20%20UTC';
/**
 * The rows below spread this reply and change one field, so that the field alone explains the
 * different result.
 */
const NEWER = { state: 'out-of-date', latestVersion: '1.3.0', updateURL: 'https://maker.example/new' };

/** A fresh page. Its requests stay open until the test answers them. */
async function load(brolt: object = {}) {
  const requests: { address: string; body: unknown; answer(reply: string | object | Error): Promise<unknown> }[] = [];
  vi.stubGlobal('fetch', (address: string, { body }: { body: string }) => {
    return new Promise((resolve, reject) => {
      const answer = (reply: string | object | Error) => {
        // A string goes out as it stands, so the "<h1>" reply makes json() reject just as a page
        // of markup would.
        const text = typeof reply === 'string' ? reply : JSON.stringify(reply);
        reply instanceof Error ? reject(reply) : resolve({ json: async () => JSON.parse(text) });
        // Advancing by 0 ms fires no later timer but lets the pending promise steps run, so the
        // state is settled once answer() has been awaited.
        return vi.advanceTimersByTimeAsync(0);
      };
      requests.push({ address, body: JSON.parse(body), answer });
    });
  });
  // The checker calls `window.setTimeout`; with `window` being the global object, it gets the fake
  // timers.
  vi.stubGlobal('window', globalThis);
  vi.stubGlobal('qorv', {
    brolt: { project: 'toy-lab', version: '1.2.0', buildTimestamp: '2019-02-20 UTC', services: SERVICES, ...brolt },
  });
  // Without this the import would return the module of the previous test, with its old settings
  // and state.
  vi.resetModules();
  const { default: UpdateCheck } = await import('#garrow/UpdateCheck');
  vi.useFakeTimers();
  UpdateCheck.check();
  return { UpdateCheck, requests, state: () => UpdateCheck.stateProperty.value };
}

let log: unknown[];
beforeEach(() => {
  log = [];
  vi.spyOn(console, 'log').mockImplementation((message) => log.push(message));
});
afterEach(() => {
  vi.useRealTimers();
  vi.unstubAllGlobals();
  vi.restoreAllMocks();
});

// "unchecked" means that the check returned before it touched the state. Version 0.9.2 gets
// further: it counts as not published, so it is "up-to-date" without a request.
test.each([
  ['without the update service', { services: { ...SERVICES, updates: null } }, 'unchecked'],
  ['without the website', { services: { ...SERVICES, website: null } }, 'unchecked'],
  ["in the maker's app", { queryParameters: { 'qorv-android-app': true } }, 'unchecked'],
  ['before the first release', { version: '0.9.2' }, 'up-to-date'],
])('%s nothing is asked', async (_, brolt, expected) => {
  const { requests, state } = await load(brolt);
  expect([state(), requests]).toEqual([expected, []]);
});

// The second call finds "checking" and the third "out-of-date"; only "unchecked" and "offline" let
// a check start. The match below covers the length of the array too, so another request would fail
// it.
test('a check posts one request, however often it is asked for', async () => {
  const { UpdateCheck, requests, state } = await load({ locale: 'fr' });
  UpdateCheck.check();
  expect(state()).toBe('checking');
  await requests[0].answer(NEWER);
  UpdateCheck.check();

  expect(requests).toMatchObject([{ address: 'https://updates.example/services/check-html-updates' }]);
  expect(requests[0].body).toEqual({
    api: '1.0',
    simulation: 'toy-lab',
    locale: 'fr',
    currentVersion: '1.2.0',
    buildTimestamp: '2019-02-20 UTC',
  });
  expect(String(UpdateCheck.latestVersion)).toBe('1.3.0');
});

// The order of steps in ask() shows here. An `error` ends it before the address is read, so the
// update page stays. A wrong state or an unreadable version is found after the address was taken,
// so NEWER's address remains although the state is "offline".
test.each([
  [NEWER, 'out-of-date', NEWER.updateURL, []],
  [{ state: 'up-to-date', latestVersion: '1.2.0' }, 'up-to-date', UPDATE_PAGE, []],
  [{ ...NEWER, updateURL: 'javascript:alert(1)' }, 'out-of-date', UPDATE_PAGE, []],
  [{ ...NEWER, error: 'busy' }, 'offline', UPDATE_PAGE, ['Update check failure: busy']],
  [{ ...NEWER, state: 'checking' }, 'offline', NEWER.updateURL, ['Failed to get proper state: checking']],
  [{ ...NEWER, latestVersion: 'new' }, 'offline', NEWER.updateURL, []],
  ['<h1>Server error</h1>', 'offline', UPDATE_PAGE, []],
  [new Error('no network'), 'offline', UPDATE_PAGE, []],
])('the reply %j gives "%s", and ends the wait', async (reply, ...expected) => {
  const { UpdateCheck, requests, state } = await load();
  await requests[0].answer(reply);
  expect([state(), UpdateCheck.updateURL, log]).toEqual(expected);
  // The 15 s timer must be gone after failures as well, or it would later turn a finished state
  // into "offline".
  expect(vi.getTimerCount()).toBe(0);
});

// The reset comes at 10,000 ms, so the wait ends at 25,000 ms and not at 15,000. One millisecond
// earlier the state is still "checking".
test('15 s of silence are "offline", counted from the last reset, and a late reply still counts', async () => {
  const { UpdateCheck, requests, state } = await load();
  vi.advanceTimersByTime(10_000);
  UpdateCheck.resetTimeout();
  vi.advanceTimersByTime(14_999);
  expect(state()).toBe('checking');
  vi.advanceTimersByTime(1);
  expect(state()).toBe('offline');

  await requests[0].answer(NEWER);
  expect(state()).toBe('out-of-date');
});
