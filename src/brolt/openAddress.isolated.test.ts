/*
 * Calls the function with a stubbed `window` and judges it by what reaches `open`. Console
 * warnings are silenced, since a refused address logs one.
 */
import { expect, test, vi } from 'vitest';
import openAddress from '#brolt/openAddress';

vi.spyOn(console, 'warn').mockImplementation(() => {});

test.each([
  ['https://school.example/a?b', true],
  ['HTTP://school.example', true],
  ['javascript:alert(1)//https://school.example', false],
  [' javascript:alert(1)', false],
  ['data:text/html,x', false],
  ['file:///secret', false],
  ['//school.example', false],
  ['index.html', false],
])('%s opens: %s', (address, opens) => {
  const focus = vi.fn();
  const open = vi.fn(() => ({ focus }));
  vi.stubGlobal('window', { open });
  openAddress(address);
  // A refused address must leave the call list empty. An accepted one is passed on unchanged,
  // capitals included.
  expect(open.mock.calls).toEqual(opens ? [[address, '_blank']] : []);
  expect(focus).toHaveBeenCalledTimes(opens ? 1 : 0);
});

test('a blocked window is no error', () => {
  vi.stubGlobal('window', { open: () => null });
  expect(() => openAddress('https://school.example')).not.toThrow();
});
