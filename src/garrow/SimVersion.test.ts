/*
 * Runs SimVersion.parse on whole and ragged texts and checks what toString, isSimNotPublished and
 * compare make of the result. Numbers are read as numbers, so "01.002.3" prints as 1.2.3, and a
 * dash with nothing after it is dropped.
 */
import { expect, test } from 'vitest';
import SimVersion from '#garrow/SimVersion';

test.each([
  ['01.002.3', '1.2.3', false],
  ['1.2.3.4', '1.2.3', false],
  ['1.0.0-', '1.0.0', false],
  ['release 10.0.1-rc.2 build\nof today', '10.0.1-rc.2 build', false],
  ['1.0.1-dev.1', '1.0.1-dev.1', false],
  ['1.0.0-rc.1', '1.0.0-rc.1', true],
  ['0.9.2', '0.9.2', true],
])('%j is version %s; not published: %s', (text, printed, isSimNotPublished) => {
  const version = SimVersion.parse(text);
  expect([version.toString(), version.isSimNotPublished]).toEqual([printed, isSimNotPublished]);
});

test('a text without three numbers is refused', () => {
  expect(() => SimVersion.parse('1.2')).toThrow('could not parse version: 1.2');
});

// 1.9.9 comes before 1.10.0 because 9 - 10 is negative; compared as text, the order would be the
// reverse.
test.each([
  ['2.0.0', '1.99.99', 1],
  ['1.9.9', '1.10.0', -1],
  ['1.2.10', '1.2.3', 1],
  ['1.2.3-a', '1.2.3-b', 0],
])('%s compared with %s is %i', (a, b, order) => {
  expect(SimVersion.parse(a).compare(SimVersion.parse(b))).toBe(order);
});
