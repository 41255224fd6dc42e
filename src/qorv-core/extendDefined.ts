// Merges options so that a key given as `undefined` keeps the earlier value, which spreading does not do.
import qorvCore from '#qorv-core/qorvCore';

/** Changes `first` in place and returns it. */
function extendDefined<T extends object>(first: T, ...later: (Partial<T> | null | undefined)[]): T {
  for (const record of later) {
    for (const key in record) {
      const value = record[key];
      if (value !== undefined) {
        first[key] = value as T[typeof key];
      }
    }
  }
  return first;
}

qorvCore.register('extendDefined', extendDefined);
export default extendDefined;
