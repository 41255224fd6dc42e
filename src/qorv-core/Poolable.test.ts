/*
 * Builds small pooled classes whose objects record each constructor and `initialize` call in
 * `history`, which tells a new object from a recycled one. Each call of `pooledClass` makes a
 * fresh class with its own pool, so the tests share no free objects.
 */
import { expect, test } from 'vitest';
import type { PoolableOptions } from '#qorv-core/Poolable';
import Poolable from '#qorv-core/Poolable';

/** A new pooled class, whose objects tell how they were set up. */
function pooledClass(options?: Partial<PoolableOptions<unknown>>) {
  class Item {
    declare static pool: Item[];
    declare static createFromPool: (value: string) => Item;
    declare static dirtyFromPool: () => Item;
    /**
     * `declare` creates no own field, which could otherwise hide the prototype's `freeToPool`
     * behind undefined.
     */
    declare freeToPool: () => void;

    history: string;

    constructor(value: string) {
      this.history = `new(${value})`;
    }

    initialize(value: string): void {
      this.history += ` initialize(${value})`;
    }
  }
  Poolable.mixInto(Item, { initialize: Item.prototype.initialize, defaultArguments: ['default'], ...options });
  return Item;
}

test('the object freed last is taken first', () => {
  const Item = pooledClass();
  for (const item of [Item.createFromPool('a'), Item.createFromPool('b')]) {
    item.freeToPool();
  }
  // The pool holds a, then b: `createFromPool` pops b and initializes it, `dirtyFromPool` pops a
  // as it was left, and the last call finds the pool empty and constructs from `defaultArguments`.
  const taken = [Item.createFromPool('c'), Item.dirtyFromPool(), Item.dirtyFromPool()];
  expect(taken.map(({ history }) => history)).toEqual(['new(b) initialize(c)', 'new(a)', 'new(default)']);
});

test('with default construction a new object is initialized like a recycled one', () => {
  expect(pooledClass({ useDefaultConstruction: true }).createFromPool('a').history).toBe('new(default) initialize(a)');
});

// With 99 objects there is room for one of the two freed, up to the default limit of 100.
// `maxSize` limits only what is freed: 3 objects are made at the start despite a limit of 2, and
// neither freed one is added.
test.each([
  [{ initialSize: 99 }, 100],
  [{ initialSize: 3, maxSize: 2 }, 3],
])('a full pool drops what is freed: %j', (options, size) => {
  const Item = pooledClass(options);
  new Item('a').freeToPool();
  new Item('b').freeToPool();
  expect(Item.pool).toHaveLength(size);
});

test('a subclass with a pool of its own shares no objects with its parent', () => {
  const Item = pooledClass();
  class Special extends Item {}
  // Without this, `Special` would inherit the parent's `createFromPool`, which constructs `Item`
  // objects and takes from the parent's pool.
  Poolable.mixInto(Special, { initialize: Special.prototype.initialize });
  new Item('a').freeToPool();
  const special = Special.createFromPool('b');
  special.freeToPool();
  expect(special).toBeInstanceOf(Special);
  expect([Item.pool.length, Special.pool.length]).toEqual([1, 1]);
});
