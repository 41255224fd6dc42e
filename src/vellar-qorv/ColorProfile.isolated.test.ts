/*
 * Checks how a color profile talks to an embedding page, and that it works without a window.
 * `embed` installs a small window whose parent records what is posted to it, then builds the
 * profile. `send` plays a message from that parent, or from another source.
 */
import { expect, test, vi } from 'vitest';
import ColorProfile from '#vellar-qorv/ColorProfile';

const COLORS = { sky: { default: 'black', projector: 'white' }, Sun: { default: 0xffcc00, projector: '' } };

/** A profile on a page inside another. */
function embed() {
  const reports: string[] = [];
  const parent = { postMessage: (text: string) => reports.push(text) };
  const page = Object.assign(new EventTarget(), { parent });
  // The window must be in place before the profile is built, because the constructor adds the
  // message listener and reports every color.
  vi.stubGlobal('window', page);
  return {
    profile: new ColorProfile(COLORS, ['default', 'projector']),
    reports,
    send: (data: string, source: object = parent) =>
      page.dispatchEvent(Object.assign(new globalThis.Event('message'), { data, source })),
  };
}

const report = (name: string, value: string) => `{"type":"reportColor","name":"${name}","value":"${value}"}`;
const setColor = (name: unknown, value: unknown) => JSON.stringify({ type: 'setColor', name, value });

test('colors are reported in the order of their keys, and again when a profile changes them', () => {
  const { profile, reports } = embed();
  // Capitals sort before small letters, so `Sun` precedes `sky`. `splice(0)` also empties the list
  // for the later check.
  expect(reports.splice(0)).toEqual([report('Sun', '#ffcc00'), report('sky', '#000000')]);
  profile.profileNameProperty.value = 'projector';
  // No color has an entry under this name, so `sky` falls back to its default black.
  profile.profileNameProperty.value = 'unheard of';
  expect(reports).toEqual([report('sky', '#ffffff'), report('sky', '#000000')]);
});

test('the parent sets a color, and is answered each time', () => {
  const { profile, reports, send } = embed();
  send(setColor('sky', 'rgba(0, 0, 255, 0.5)'));
  send(setColor('sky', 'rgba(0, 0, 255, 0.5)'));
  send(setColor('Sun', 0xff));
  expect(profile.skyProperty.value.alpha).toBe(0.5);
  // The slice skips the two reports from construction. Reports leave out the alpha, and 0xff is
  // padded to six digits.
  expect(reports.slice(2)).toEqual([report('sky', '#0000ff'), report('sky', '#0000ff'), report('Sun', '#0000ff')]);
});

test('no other message changes anything', () => {
  const { profile, reports, send } = embed();
  // The colors are looked up in a `Map`, which has no inherited keys and does not turn the array
  // into the string `Sun`.
  const wrongNames = ['profileName', '__proto__', 'moon', ['Sun']].map((name) => setColor(name, 'red'));
  // `JSON.stringify` leaves out an undefined value altogether. The last value is a string, so it
  // passes the type check and gets as far as the `Color` constructor.
  const wrongValues = [null, undefined, {}, 'no color'].map((value) => setColor('Sun', value));
  for (const data of ['null', '5', '{', report('Sun', '#ff0000'), ...wrongNames, ...wrongValues]) {
    send(data);
  }
  // The message is well formed, but its source is not the parent.
  send(setColor('Sun', 'red'), { isSiblingFrame: true });
  expect(reports.slice(2)).toEqual([]);
  expect(profile.profileNameProperty.value).toBe('default');
});

test('a profile needs no window', () => {
  vi.unstubAllGlobals();
  const profile = new ColorProfile(COLORS, ['default', 'projector']);
  profile.profileNameProperty.value = 'projector';
  expect(profile.skyProperty.value.toNumber()).toBe(0xffffff);
});
