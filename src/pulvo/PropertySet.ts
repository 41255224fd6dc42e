// Several properties under one roof. Each key `x` gives the set a member `xProperty` and an accessor `x` for its value:
//
//   class Lamp extends PropertySet<{ volts: number }, { isLit: boolean }> {
//     constructor() {
//       super({ volts: 0 });
//       this.addDerivedProperty('isLit', ['volts'], (volts) => volts > 1);
//     }
//   }
//
// The type parameters are the values given to the constructor, those added later, and the set's named events.
import type Fennick from '#fennick/Fennick';
import type { WrapperType } from '#fennick/qorvioInherit';
import DerivedProperty from '#pulvo/DerivedProperty';
import Events from '#pulvo/Events';
import type { Listener } from '#pulvo/ListenerList';
import type Multilink from '#pulvo/Multilink';
import Property from '#pulvo/Property';
import pulvo from '#pulvo/pulvo';
import type { Dependencies, PropertyListener } from '#pulvo/ReadOnlyProperty';
import { DerivedPropertyIO, PropertyIO } from '#pulvo/wrapperTypes';
import arrayRemove from '#qorv-core/arrayRemove';

export interface PropertySetOptions<V> {
  fennickSet?: { [K in keyof V]?: Fennick };
  qorvioValueTypeSet?: { [K in keyof V]?: WrapperType };
}

type None = Record<never, never>;
type EventMap<M> = { [K in keyof M]: unknown[] };
type Key<V> = keyof V & string;
type ValuesOf<V, Keys extends Key<V>[]> = { [I in keyof Keys]: V[Keys[I]] };

/** The part of a set that does not depend on the names of its keys. */
const PropertySetClass = class PropertySet<V, M extends EventMap<M>> extends Events<M> {
  /** The keys that `reset`, `getValues`, `unlinkAll` and `dispose` work on: all but the derived ones. */
  readonly keys: Key<V>[] = [];

  constructor(values: V, options?: PropertySetOptions<V>) {
    super();
    for (const key of keysOf(values)) {
      this.addProperty(key, values[key], options?.fennickSet?.[key], options?.qorvioValueTypeSet?.[key]);
    }
  }

  property<K extends Key<V>>(key: K): Property<V[K]> {
    return Reflect.get(this, `${key}Property`) as Property<V[K]>;
  }

  getProperties<Keys extends Key<V>[]>(keys: readonly [...Keys]): Dependencies<ValuesOf<V, Keys>> {
    return keys.map((key) => this.property(key)) as unknown as Dependencies<ValuesOf<V, Keys>>;
  }

  addProperty<K extends Key<V>>(key: K, value: V[K], fennick?: Fennick, valueType?: WrapperType): void {
    const property = new Property(value, { fennick, qorvioType: valueType && PropertyIO(valueType) });
    Reflect.set(this, `${key}Property`, property);
    this.addGetterAndSetter(key);
    this.keys.push(key);
  }

  /** Writing the key's accessor throws, as setting any derived property does. */
  addDerivedProperty<K extends Key<V>, Keys extends Key<V>[]>(
    key: K,
    dependencyKeys: readonly [...Keys],
    derivation: (...values: ValuesOf<V, Keys>) => V[K],
    fennick?: Fennick,
    valueType?: WrapperType,
  ): void {
    Reflect.set(this, `${key}Property`, this.toDerivedProperty(dependencyKeys, derivation, fennick, valueType));
    this.addGetterAndSetter(key);
  }

  /** The result belongs to the caller. */
  toDerivedProperty<T, Keys extends Key<V>[]>(
    dependencyKeys: readonly [...Keys],
    derivation: (...values: ValuesOf<V, Keys>) => T,
    fennick?: Fennick,
    valueType?: WrapperType,
  ): DerivedProperty<T> {
    const options = { fennick, qorvioType: valueType && DerivedPropertyIO(valueType) };
    return new DerivedProperty<T, ValuesOf<V, Keys>>(this.getProperties(dependencyKeys), derivation, options);
  }

  removeProperty(key: Key<V>): void {
    arrayRemove(this.keys, key);
    this.property(key).dispose();
    Reflect.deleteProperty(this, `${key}Property`);
    Reflect.deleteProperty(this, key);
  }

  /** Binds the key's accessor to the property that the key has now. */
  addGetterAndSetter(key: Key<V>): void {
    const property = this.property(key);
    defineAccessor(this, key, property, (value) => property.set(value));
  }

  addGetter(key: Key<V>): void {
    defineAccessor(this, key, this.property(key), undefined);
  }

  getValues(): V {
    return Object.fromEntries(this.keys.map((key) => [key, this.property(key).get()])) as V;
  }

  /** Sets one key after the other: the listeners of an earlier key still see the old values of the later ones. */
  setValues(values: Partial<V>): void {
    for (const key of keysOf(values)) {
      if (!(this.property(key) instanceof Property)) {
        throw new Error(`property not found: ${key}`);
      }
      this.property(key).set(values[key] as V[Key<V>]);
    }
  }

  reset(): void {
    for (const key of this.keys) {
      this.property(key).reset();
    }
  }

  link<K extends Key<V>>(key: K, listener: PropertyListener<V[K]>): void {
    this.property(key).link(listener);
  }

  unlink<K extends Key<V>>(key: K, listener: PropertyListener<V[K]>): void {
    this.property(key).unlink(listener);
  }

  linkAttribute<K extends Key<V>, Name extends PropertyKey>(
    key: K,
    target: Record<NoInfer<Name>, unknown>,
    name: Name,
  ): PropertyListener<V[K]> {
    return this.property(key).linkAttribute(target, name);
  }

  unlinkAttribute<K extends Key<V>>(key: K, listener: PropertyListener<V[K]>): void {
    this.unlink(key, listener);
  }

  multilink<Keys extends Key<V>[]>(
    keys: readonly [...Keys],
    callback: (...values: ValuesOf<V, Keys>) => void,
  ): Multilink {
    return Property.multilink<ValuesOf<V, Keys>>(this.getProperties(keys), callback);
  }

  lazyMultilink<Keys extends Key<V>[]>(
    keys: readonly [...Keys],
    callback: (...values: ValuesOf<V, Keys>) => void,
  ): Multilink {
    return Property.lazyMultilink<ValuesOf<V, Keys>>(this.getProperties(keys), callback);
  }

  unmultilink(multilink: Multilink): void {
    multilink.dispose();
  }

  /** Listens to the next trigger of a named event alone. Only the result, given to `off`, cancels that. */
  once<K extends keyof M>(name: K, listener: Listener<M[K]>): Listener<M[K]> {
    const wrapper: Listener<M[K]> = (...values) => {
      // A trigger inside a trigger may have called it already.
      if (this.off(name, wrapper) >= 0) {
        listener(...values);
      }
    };
    this.on(name, wrapper);
    return wrapper;
  }

  unlinkAll(): void {
    for (const key of this.keys) {
      this.property(key).unlinkAll();
    }
  }

  override toString(): string {
    return `PropertySet{${this.keys.map((key) => `${key}:${String(this.property(key).get())}`).join(',')}}`;
  }

  /** Derived properties and the listeners of named events stay. */
  override dispose(): void {
    for (const key of this.keys) {
      this.property(key).dispose();
    }
  }
};

function keysOf<V>(values: V): Key<V>[] {
  return Object.keys(values as object) as Key<V>[];
}

function defineAccessor<T>(
  owner: object,
  key: string,
  property: Property<T>,
  set: ((value: T) => void) | undefined,
): void {
  Object.defineProperty(owner, key, { get: () => property.get(), set, enumerable: true, configurable: true });
}

type Members<V> = V & { readonly [K in Key<V> as `${K}Property`]: Property<V[K]> };

type PropertySet<V, Added = None, M extends EventMap<M> = None> = InstanceType<typeof PropertySetClass<V & Added, M>> &
  Members<V & Added>;

const PropertySet = PropertySetClass as new <
  V extends object,
  Added extends object = None,
  M extends EventMap<M> = None,
>(
  values: V,
  options?: PropertySetOptions<V>,
) => PropertySet<V, Added, M>;

pulvo.register('PropertySet', PropertySet);
export default PropertySet;
