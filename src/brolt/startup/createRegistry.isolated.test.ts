/*
 * Runs the registry on small hand-made modules and judges it by factory calls, returned values and
 * errors. `start` must stub `qorv` first, because `createRegistry` writes `modules` into
 * `qorv.brolt` and the `ifqorvio` plugin reads the brand there.
 */
import { expect, test, vi } from 'vitest';
import createRegistry from '#brolt/startup/createRegistry';

function start(brand = 'qorv') {
  vi.stubGlobal('qorv', { brolt: { brand } });
  return createRegistry();
}

test('builds what is required once, dependencies first, and nothing else', () => {
  const { define, require } = start();
  const unused = vi.fn();
  const base = vi.fn(() => ({}));
  // `A/base` is listed twice and defined only afterwards: the order of definitions does not
  // matter, and the factory receives the one built value at both places.
  define('A/top', ['require', 'A/base', 'A/record', 'A/base'], (...values: unknown[]) => values);
  define('A/base', base);
  // The first definition of an id stays in force, so this factory must not run.
  define('A/base', unused);
  define('A/record', { plain: true });
  define('A/unused', unused);
  expect(base).not.toHaveBeenCalled();

  require(['A/top']);
  expect(require('A/top')).toEqual([require, require('A/base'), { plain: true }, require('A/base')]);
  // One call with an empty argument list.
  expect(base.mock.calls).toEqual([[]]);
  expect(unused).not.toHaveBeenCalled();
  expect([...qorv.brolt.modules!.keys()]).toEqual(['A/base', 'A/record', 'A/top']);
});

// The id splits at its first "!", so `string!A/wow!` asks the plugin for `A/wow!`.
test.each([
  ['A/needy', 'Module "A/missing" is not in this page\'s bundle'],
  ['A/circle', 'Module "A/circle" depends on itself'],
  ['image!A/knob.png', 'Dynamic load not allowed: A/knob.png'],
  ['string!A/wow!', 'Dynamic load not allowed: A/wow!'],
  ['sound!A/ding.mp3', 'Dynamic load not allowed: A/ding.mp3'],
])('requiring %s fails', (id, message) => {
  const { define, require } = start();
  define('A/needy', ['A/missing'], () => {});
  define('A/circle', ['A/circle'], () => {});
  expect(() => require([id])).toThrow(message);
});

test('a factory that threw does not run again', () => {
  const { define, require } = start();
  const factory = vi.fn(() => {
    throw new Error('broken');
  });
  define('A/broken', factory);
  expect(() => require('A/broken')).toThrow('broken');
  // The second message differs because the failure is remembered.
  expect(() => require('A/broken')).toThrow('failed when it was first required');
  expect(factory).toHaveBeenCalledOnce();
});

test('ifqorvio! gives the module in the instrumented brand only', () => {
  const [plain, instrumented] = ['qorv', 'qorv-io'].map((brand) => {
    const { define, require } = start(brand);
    define('QORV_IO/events', () => () => 'recorded');
    // The plain brand gets the empty function, hence undefined.
    return (require('ifqorvio!QORV_IO/events') as () => unknown)();
  });
  expect([plain, instrumented]).toEqual([undefined, 'recorded']);
});
