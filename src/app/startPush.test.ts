/*
 * Follows the push script from the ready event to the service's start, its observers and its
 * notifications. The real page writers supply the HTML, because the script acts only where it
 * finds the status block. `startOn` also checks that nothing is called before the device is ready.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { writeCatalogPage, writeSponsorPage } from '#app/build/documents';
import type { PushSettings } from '#app/Shell';
import startPush from '#app/startPush';
import settings from '#brolt/build/settings';
import FakePhone from '#tests/support/FakePhone';

let logged: string[];
// The console is replaced for each test, so the log lines can be compared as a list.
beforeEach(() => {
  logged = [];
  vi.spyOn(console, 'log').mockImplementation((line) => logged.push(line));
});
afterEach(() => vi.restoreAllMocks());

function startOn(html: string): FakePhone {
  const phone = new FakePhone({ html });
  startPush('our-id');
  expect(phone.takeCalls()).toEqual([]);
  phone.becomeReady();
  return phone;
}

test('the catalog page switches its status and starts the service; the observers are added once', () => {
  const phone = startOn(writeCatalogPage());
  const [start, ...observers] = phone.takeCalls();
  expect(start).toMatchObject([
    'push.start',
    {
      applicationId: 'our-id',
      foregroundDisplay: 'in-app-alert',
      iOS: { promptsAtStart: false, opensAddressesInApp: true },
    },
  ]);
  expect(document.querySelector('#deviceready[hidden] > :not([hidden])')!.textContent).toBe('Device is Ready');

  // Each observer gets its own method's name, so the log shows that every label belongs to the
  // right subscription.
  for (const [name, observer] of observers) {
    (observer as (change: unknown) => void)({ by: name });
  }
  expect(logged).toEqual([
    'Received Event: deviceready',
    'Email subscription state changed: \n{\n  "by": "push.addEmailSubscriptionObserver"\n}',
    'Push subscription state changed: {\n  "by": "push.addSubscriptionObserver"\n}',
    'Push permission state changed: {\n  "by": "push.addPermissionObserver"\n}',
  ]);

  // A second ready event starts the service again, but `addedObservers` keeps the observers from
  // doubling.
  phone.becomeReady();
  expect(phone.takeCalls().map(([name]) => name)).toEqual(['push.start']);
});

// Without the status block `receivedEvent` returns before it logs or starts anything.
test('the sponsor page starts nothing', () => {
  expect(startOn(writeSponsorPage(settings.sponsor)).takeCalls()).toEqual([]);
  expect(logged).toEqual([]);
});

test('a received or opened notification is an alert with the texts as sent', () => {
  const phone = startOn(writeCatalogPage());
  // The first call is `push.start`, and its one argument holds both handlers.
  const { onReceived, onOpened } = phone.takeCalls()[0][1] as PushSettings;
  onReceived({ payload: { title: 'A "new" one', body: 'First\nsecond' } });
  // A payload without title or body must give empty strings, not "undefined".
  onOpened({ payload: {} });
  expect(phone.takeCalls()).toEqual([
    ['dialogs.alert', 'First\nsecond', null, 'A "new" one', 'OK'],
    ['dialogs.alert', '', null, '', 'OK'],
  ]);
});
