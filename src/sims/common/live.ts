// A setting that is either fixed or follows a property, such as the transform of a view that zooms.
import Property from '#pulvo/Property';
import type { ReadOnlyProperty } from '#pulvo/ReadOnlyProperty';

export type Live<T> = T | ReadOnlyProperty<T>;

const live = {
  get<T>(setting: Live<T>): T {
    return setting instanceof Property ? setting.value : (setting as T);
  },

  /** For whoever has to hear of changes. */
  toProperty<T>(setting: Live<T>): ReadOnlyProperty<T> {
    return setting instanceof Property ? setting : new Property(setting as T);
  },
};

export default live;
