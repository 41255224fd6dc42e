/*
 * Checks `open_file` by the calls that reach the shell, each taken from the phone as an array of a
 * name and its arguments. The second test then runs the registered handlers by hand, in the order
 * of a visit.
 */
import { expect, test } from 'vitest';
import open_file from '#app/open_file';
import FakePhone from '#tests/support/FakePhone';

test('opens the page in the in-app browser and listens to its four events', () => {
  const phone = new FakePhone();
  open_file('physics/voxen_en.html');
  const options = 'hidenavigationbuttons=yes,hideurlbar=yes,toolbarcolor=blue,hardwareback=no,zoom=yes';
  const [open, ...listeners] = phone.takeCalls();
  expect(open).toEqual(['browser.open', 'physics/voxen_en.html', '_blank', options]);
  expect(listeners.map(([, type]) => type)).toEqual(['loadstart', 'loadstop', 'loaderror', 'exit']);
});

const prepare = ['ads.prepareInterstitial', { autoShow: false }];
const error = ['alert', 'Loading error: not found'];

// Two `loadstart` events give two prepare calls, and `loadstop` adds none. Without the plug-in
// `requestAd` skips its callback, so only the alert is left.
test.each([
  { hasAds: true, calls: [prepare, prepare, error, ['ads.showInterstitial']] },
  { hasAds: false, calls: [error] },
])('a page, a second that fails, then the exit; with the ad plug-in: $hasAds', ({ hasAds, calls }) => {
  const phone = new FakePhone({ hasAds });
  open_file('physics/voxen_en.html');
  // The open call lands here too, under the page's path, which no event type matches.
  const handlers = Object.fromEntries(phone.takeCalls().map(([, type, handler]) => [type, handler]));
  for (const type of ['loadstart', 'loadstop', 'loadstart', 'loaderror', 'exit']) {
    handlers[type]({ message: 'not found' });
  }
  expect(phone.takeCalls()).toEqual(calls);
});
