/*
 * Runs `registerLicenseEntry` once per row of brand, entry and expected outcome, each time with a
 * fresh table. The outcome then decides what must be thrown, stored and warned of.
 */
import { afterEach, expect, test, vi } from 'vitest';
import { type LicenseEntry, type LicenseTable, registerLicenseEntry } from '#brolt/build/licenses';
import settings from '#brolt/build/settings';

const warn = vi.spyOn(console, 'warn').mockImplementation(() => {});
afterEach(() => warn.mockClear());

// An empty `exception` is falsy, so that row is refused like the one without it. A granted one
// warns even where the entry is free.
test.each<[string, LicenseEntry | null, 'accepted' | 'warned of' | 'refused']>([
  ['qorv', { projectURL: settings.makerSite }, 'accepted'],
  ['qorv', { license: 'Public Domain' }, 'accepted'],
  ['qorv', { license: 'NASA' }, 'accepted'],
  ['qorv', null, 'refused'],
  ['qorv-io', { license: 'CC BY' }, 'refused'],
  ['qorv-io', { license: 'CC BY', exception: '' }, 'refused'],
  ['qorv-io', { license: 'CC BY', exception: 'granted' }, 'warned of'],
  ['qorv', { projectURL: settings.makerSite, exception: 'granted' }, 'warned of'],
  ['adapted-from-qorv', null, 'accepted'],
])('in the brand %s, %j is %s', (brand, entry, outcome) => {
  const table: LicenseTable = {};
  const register = () => registerLicenseEntry('A/moon.png', entry, brand, 'images', table);
  if (outcome === 'refused') {
    expect(register).toThrow('unacceptable license entry for A/moon.png');
  } else {
    register();
  }
  // The throw comes before the table is touched, so a refusal leaves not even an empty `images`.
  expect(table).toEqual(outcome === 'refused' ? {} : { images: { 'A/moon.png': entry } });
  const warnings = outcome === 'warned of' ? ['WARNING: license exception for A/moon.png: granted'] : [];
  expect(warn.mock.calls.flat()).toEqual(warnings);
});
