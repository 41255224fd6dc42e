/*
 * Checks that a library's own namespace object takes over what was registered under its name
 * before it was made, and receives what is registered later.
 */
import { expect, test } from 'vitest';
import Namespace from '#qorv-core/Namespace';

test('what is registered can be reached from `qorv`, even if it came before its library', () => {
  Namespace.named('sample').register('early', 1);
  const sample = new Namespace('sample');
  Namespace.named('sample').register('late', 2);
  expect(sample.register('own', 3)).toBe(3);
  expect(Reflect.get(qorv, 'sample')).toBe(sample);
  expect(sample).toMatchObject({ early: 1, late: 2, own: 3 });
});
