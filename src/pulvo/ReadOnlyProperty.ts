// What code that only follows a value asks for.

/** `oldValue` is null in the first call of `link`, and undefined in a call of `notifyListenersStatic`. */
export type PropertyListener<T> = (value: T, oldValue: T | null | undefined, property: ReadOnlyProperty<T>) => void;

// No member may return a listener: a `Property<string>` would then no longer fit a `ReadOnlyProperty<string | null>`.
export interface ReadOnlyProperty<T> {
  readonly value: T;
  readonly isDisposed: boolean;
  get(): T;
  link(listener: PropertyListener<T>): void;
  lazyLink(listener: PropertyListener<T>): void;
  unlink(listener: PropertyListener<T>): void;
}

/** One property for each of the values `V`. */
export type Dependencies<V extends unknown[]> = readonly [...{ [K in keyof V]: ReadOnlyProperty<V[K]> }];
