/*
 * Pins down how the copying helpers treat accessors, undefined, null and absent sources, and what
 * a constructor derived without class syntax gets from its parent.
 */
import { expect, test } from 'vitest';
import extend from '#qorv-core/extend';
import extendDefined from '#qorv-core/extendDefined';
import inherit from '#qorv-core/inherit';
import inheritance from '#qorv-core/inheritance';

test('extend copies accessors without calling them, and later sources win', () => {
  const source = {
    size: 1,
    get doubled() {
      return 2 * this.size;
    },
  };
  // Had the getter run during the copy, `doubled` would be a fixed 2; as an accessor it reads the
  // final `size` of 5.
  expect(extend({ size: 0 }, null, source, { size: 5 })).toEqual({ size: 5, doubled: 10 });
});

test('extendDefined skips undefined and takes null', () => {
  const defaults: Record<string, string | null> = { fill: '#000000', stroke: 'red' };
  expect(extendDefined(defaults, undefined, { fill: undefined, stroke: null })).toEqual({
    fill: '#000000',
    stroke: null,
  });
});

test('inherit passes on members, but no statics, and runs no constructor', () => {
  function Animal() {
    // Makes the test fail if deriving Bird, or constructing one, ever runs the parent's
    // constructor.
    throw new Error('called');
  }
  function Bird() {}
  inherit(Object, Animal, { legs: 4, breathes: true }, { kingdom: 'animals' });
  inherit(Animal, Bird, { legs: 2 }, { order: 'birds' });

  expect(Reflect.construct(Bird, [])).toMatchObject({ legs: 2, breathes: true });
  expect({ ...Bird }).toEqual({ order: 'birds' });
  // The spread above shows own members only; `in` also searches the prototype chain, where statics
  // passed on by `extends` would be found.
  expect('kingdom' in Bird).toBe(false);
  expect(inheritance(Bird)).toEqual([Bird, Animal, Object]);
});
