// Gives a class a stack of free instances, for objects that are made and dropped many times a frame.
// The class declares what the pool adds:
//
//   class Vector2 {
//     declare static createFromPool: (x: number, y: number) => Vector2;
//     declare freeToPool: () => void;
//   }
//   Poolable.mixInto(Vector2, { initialize: Vector2.prototype.setXY });
//
// The pool checks nothing: free an object once, and only when nothing else refers to it.
import qorvCore from '#qorv-core/qorvCore';

export interface PoolableOptions<T> {
  /** Sets every field of a recycled object from the arguments of `createFromPool`. */
  initialize: (this: T, ...values: never[]) => unknown;
  /** Constructor arguments of the objects that no caller describes. */
  defaultArguments?: readonly unknown[];
  /** The most free objects that the pool keeps; 100 by default. */
  maxSize?: number;
  /** How many free objects are made at once. */
  initialSize?: number;
  /** True: a new object is constructed with `defaultArguments` and then initialized like a recycled one. */
  useDefaultConstruction?: boolean;
}

const Poolable = {
  /** Adds `pool`, `dirtyFromPool`, `createFromPool` and `freeToPool`. A pooled subclass is mixed in again. */
  mixInto<T extends object>(type: new (...values: never[]) => T, options: PoolableOptions<T>): void {
    const { defaultArguments = [], maxSize = 100, initialSize = 0, useDefaultConstruction = false } = options;
    const Type = type as new (...values: unknown[]) => T;
    const initialize = options.initialize as (this: T, ...values: unknown[]) => unknown;

    const pool = Array.from({ length: initialSize }, () => new Type(...defaultArguments));
    const dirtyFromPool = () => pool.pop() ?? new Type(...defaultArguments);

    // The values are only ever passed on whole, so the engine makes no array for them.
    function createFromPool(...values: unknown[]): T {
      if (pool.length === 0 && !useDefaultConstruction) {
        return new Type(...values);
      }
      const object = dirtyFromPool();
      initialize.apply(object, values);
      return object;
    }

    Object.assign(type, { pool, dirtyFromPool, createFromPool });
    type.prototype.freeToPool = function (this: T) {
      if (pool.length < maxSize) {
        pool.push(this);
      }
    };
  },
};

qorvCore.register('Poolable', Poolable);
export default Poolable;
