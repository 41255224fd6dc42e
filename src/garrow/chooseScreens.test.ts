/*
 * Feeds chooseScreens one-letter screens and checks the screens it keeps, the one shown first, and
 * its warnings or errors. Query numbers count from 1, so 2 means "b".
 */
import { expect, onTestFinished, test, vi } from 'vitest';
import chooseScreens, { type ScreenQuery } from '#garrow/chooseScreens';

// Screen 1 exists but is not among [2, 3], so the home screen shows without a warning. Only a
// number with no screen at all, such as 9 or 1.5, warns.
test.each<[query: ScreenQuery, screens: string, shown: string, warnings: number]>([
  [{}, 'abc', 'home', 0],
  [{ initialScreen: 0 }, 'abc', 'home', 0],
  [{ initialScreen: 2 }, 'abc', 'b', 0],
  [{ homeScreen: false }, 'abc', 'a', 0],
  [{ screens: [3, 1], initialScreen: 3 }, 'ca', 'c', 0],
  [{ screens: [2, 3], initialScreen: 1 }, 'bc', 'home', 0],
  [{ screens: [2] }, 'b', 'b', 0],
  [{ initialScreen: 9 }, 'abc', 'home', 1],
  [{ initialScreen: 1.5, homeScreen: false }, 'abc', 'a', 1],
  [{ screens: [2, 2] }, 'b', 'b', 1],
])('%j gives the screens %s, and shows %s', (query, ...expected) => {
  const warn = vi.spyOn(console, 'warn').mockImplementation(() => {});
  // Restores the spy even if the test fails, so the next row counts its warnings from zero.
  onTestFinished(() => warn.mockRestore());
  const { screens, showHomeScreen, screenIndex } = chooseScreens([...'abc'], query);
  expect([screens.join(''), showHomeScreen ? 'home' : screens[screenIndex], warn.mock.calls.length]).toEqual(expected);
});

// With a single screen the mere presence of a key is refused, even `homeScreen: true`. That key is
// tested first, so the second message names it.
test.each<[screens: string, query: ScreenQuery, message: string]>([
  ['a', { screens: [1] }, 'screens query parameter not supported for single-screen sims'],
  ['a', { initialScreen: 1, homeScreen: true }, 'homeScreen query parameter not supported for single-screen sims'],
  ['abc', { initialScreen: 0, homeScreen: false }, 'cannot specify initialScreen=0'],
  ['abc', { screens: [0] }, 'invalid screen index: 0'],
  ['abc', { screens: [1, 4] }, 'invalid screen index: 4'],
  ['abc', { screens: [1.5] }, 'invalid screen index: 1.5'],
])('the screens %s refuse %j', (screens, query, message) => {
  expect(() => chooseScreens([...screens], query)).toThrow(message);
});
