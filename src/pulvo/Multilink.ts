// Calls one function with the values of several properties whenever any of them changes.
import pulvo from '#pulvo/pulvo';
import type { Dependencies, ReadOnlyProperty } from '#pulvo/ReadOnlyProperty';

class Multilink<V extends unknown[] = unknown[]> {
  isDisposed = false;

  private dependencies: readonly ReadOnlyProperty<unknown>[];
  private readonly listener: () => void;

  /** Unless `lazy`, the callback is also called at once. */
  constructor(dependencies: Dependencies<V>, callback: NoInfer<(...values: V) => void>, lazy = false) {
    // A copy, since the caller's list may change, as the contents of an `ObservableArray` do.
    const followed: Dependencies<V> = [...dependencies];
    this.dependencies = followed;

    // All values are read anew: the one that a notification carries is stale if an earlier listener changed it again.
    this.listener = () => {
      if (!this.isDisposed) {
        callback(...Multilink.valuesOf<V>(followed));
      }
    };
    for (const dependency of this.dependencies) {
      dependency.lazyLink(this.listener);
    }
    if (!lazy) {
      this.listener();
    }
  }

  static valuesOf<V extends unknown[]>(dependencies: Dependencies<V>): V {
    return dependencies.map((dependency) => dependency.get()) as V;
  }

  /** The callback is called no more, not even by a notification in progress. */
  dispose(): void {
    for (const dependency of this.dependencies) {
      if (!dependency.isDisposed) {
        dependency.unlink(this.listener);
      }
    }
    this.dependencies = [];
    this.isDisposed = true;
  }
}

pulvo.register('Multilink', Multilink);
export default Multilink;
