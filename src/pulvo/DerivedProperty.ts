// A property that holds a function of other properties' values and cannot be set. It computes its value anew whenever
// one of them changes, and notifies only if the result is a change.
import type { QorvioObjectOptions } from '#fennick/QorvioObject';
import Multilink from '#pulvo/Multilink';
import type { PropertyOptions } from '#pulvo/Property';
import Property from '#pulvo/Property';
import pulvo from '#pulvo/pulvo';
import type { Dependencies, ReadOnlyProperty } from '#pulvo/ReadOnlyProperty';

type Flags = readonly ReadOnlyProperty<boolean>[];

class DerivedProperty<T, V extends unknown[] = unknown[]> extends Property<T> {
  protected static override readonly qorvioDefaults: QorvioObjectOptions = { qorvioType: null, qorvioReadOnly: true };

  private readonly multilink: Multilink;

  constructor(
    dependencies: Dependencies<V>,
    derivation: (...values: NoInfer<V>) => T,
    options?: PropertyOptions<NoInfer<T>>,
  ) {
    super(derivation(...Multilink.valuesOf<V>(dependencies)), options);
    this.multilink = Property.lazyMultilink<V>(dependencies, (...values) => super.set(derivation(...values)));
  }

  /** Whether two properties hold the very same value, whatever their `useDeepEquality`. */
  static valueEquals<T>(
    a: ReadOnlyProperty<T>,
    b: ReadOnlyProperty<T>,
    options?: PropertyOptions<boolean>,
  ): DerivedProperty<boolean> {
    return new DerivedProperty([a, b], (first, second) => first === second, options);
  }

  /** True for an empty list. */
  static and(properties: Flags, options?: PropertyOptions<boolean>): DerivedProperty<boolean> {
    return new DerivedProperty(properties, (...values) => values.reduce((all, value) => all && value, true), options);
  }

  /** False for an empty list. */
  static or(properties: Flags, options?: PropertyOptions<boolean>): DerivedProperty<boolean> {
    return new DerivedProperty(properties, (...values) => values.reduce((any, value) => any || value, false), options);
  }

  override set(value: T): never {
    throw new Error(`Cannot set values directly to a DerivedProperty, tried to set: ${String(value)}`);
  }

  override get value(): T {
    return this.get();
  }

  override set value(value: T) {
    throw new Error(`Cannot accessor-set values directly to a DerivedProperty, tried to set: ${String(value)}`);
  }

  override reset(): never {
    throw new Error('Cannot reset a DerivedProperty directly');
  }

  override getInitialValue(): never {
    throw new Error('Cannot get the initial value of a DerivedProperty');
  }

  /** The property keeps its last value. */
  override dispose(): void {
    this.multilink.dispose();
    super.dispose();
  }
}

pulvo.register('DerivedProperty', DerivedProperty);
export default DerivedProperty;
