// Makes the `Immutable` class of a vector class. Every in-place operation of a vector stores through a setter, so
// refusing the setters refuses them all.

export type ImmutableForm<Class> = Class & {
  /** Makes the method of this name throw on immutable vectors. */
  mutableOverrideHelper(name: string): void;
};

export function immutableForm<Class extends new () => object>(
  Mutable: Class,
  className: string,
  setters: string[],
): ImmutableForm<Class> {
  class Immutable extends (Mutable as new () => object) {
    static mutableOverrideHelper(name: string): void {
      Object.defineProperty(Immutable.prototype, name, {
        configurable: true,
        value() {
          throw new Error(`Cannot call mutable method '${name}' on immutable ${className}`);
        },
      });
    }
  }
  setters.forEach(Immutable.mutableOverrideHelper);
  return Immutable as typeof Immutable & Class;
}
