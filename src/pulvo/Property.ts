// A value that tells its listeners of every change, before `set` returns. Models hold their state in properties, and
// views link to them.
//
// A listener may set the property that notifies it. That notification runs to its end first; the outer one then goes
// on, and its remaining listeners still receive its own, older value.
import Fennick from '#fennick/Fennick';
import type { QorvioObjectOptions } from '#fennick/QorvioObject';
import QorvioObject from '#fennick/QorvioObject';
import ListenerList from '#pulvo/ListenerList';
import Multilink from '#pulvo/Multilink';
import pulvo from '#pulvo/pulvo';
import type { Dependencies, PropertyListener, ReadOnlyProperty } from '#pulvo/ReadOnlyProperty';
import '#pulvo/units';

/** `units`, `validValues` and `reentrant` describe the property to its readers; nothing enforces them. */
export interface PropertyOptions<T> extends QorvioObjectOptions {
  /** Compares two objects of one class with their `equals`, so that an equal copy is no change. */
  useDeepEquality?: boolean;
  /** A name from the table `units`. */
  units?: string | null;
  validValues?: readonly T[] | null;
  /** Says that listeners are expected to set the property while it notifies them. */
  reentrant?: boolean;
}

/** No constraint if the attribute can hold the value, and else one that no name meets. */
type Accepting<Attribute, Value> = [Value] extends [Attribute]
  ? unknown
  : { mistake: 'link a property whose values this attribute can hold' };

interface Equatable {
  equals(other: unknown): boolean;
}

let nextId = 0;

class Property<T> extends QorvioObject implements ReadOnlyProperty<T> {
  readonly id = nextId++;
  readonly useDeepEquality: boolean;
  readonly reentrant: boolean;
  units: string | null;
  validValues: readonly T[] | null;

  private _value: T;
  private readonly _initialValue: T;
  private readonly listeners = new ListenerList<Parameters<PropertyListener<T>>>();

  /** While changes are deferred, the last value that was set, if any. */
  private deferral: { pending?: T } | null = null;

  constructor(value: T, options?: PropertyOptions<NoInfer<T>>) {
    super(options);
    this.fennick ??= Fennick.optional;
    this.useDeepEquality = options?.useDeepEquality ?? false;
    this.reentrant = options?.reentrant ?? false;
    this.units = options?.units ?? null;
    this.validValues = options?.validValues ?? null;
    this._value = value;
    this._initialValue = value;
  }

  /** Calls the callback with the values of all properties, at once and whenever one of them changes. */
  static multilink<V extends unknown[]>(
    properties: Dependencies<V>,
    callback: NoInfer<(...values: V) => void>,
  ): Multilink<V> {
    return new Multilink<V>(properties, callback);
  }

  static lazyMultilink<V extends unknown[]>(
    properties: Dependencies<V>,
    callback: NoInfer<(...values: V) => void>,
  ): Multilink<V> {
    return new Multilink<V>(properties, callback, true);
  }

  static unmultilink(multilink: Multilink): void {
    multilink.dispose();
  }

  get(): T {
    return this._value;
  }

  set(value: T): this {
    if (this.deferral !== null) {
      this.deferral.pending = value;
    } else if (!this.equalsValue(value)) {
      this.setValueAndNotifyListeners(value);
    }
    return this;
  }

  get value(): T {
    return this.get();
  }

  set value(value: T) {
    this.set(value);
  }

  getInitialValue(): T {
    return this._initialValue;
  }

  get initialValue(): T {
    return this.getInitialValue();
  }

  reset(): void {
    this.set(this._initialValue);
  }

  toggle(this: Property<boolean>): void {
    this.value = !this.value;
  }

  equalsValue(value: T): boolean {
    return this.areValuesEqual(value, this._value);
  }

  /** Strict, so that NaN is always a change, unless `useDeepEquality` applies. */
  areValuesEqual(a: T, b: T): boolean {
    return this.useDeepEquality && isEquatable(a) && a.constructor === b?.constructor ? a.equals(b) : a === b;
  }

  /** Adds the listener and calls it at once, with null as the old value. */
  link(listener: PropertyListener<T>): void {
    this.listeners.add(listener);
    listener(this.get(), null, this);
  }

  /** Adds the listener without calling it. */
  lazyLink(listener: PropertyListener<T>): void {
    this.listeners.add(listener);
  }

  unlink(listener: PropertyListener<T>): void {
    this.listeners.remove(listener);
  }

  unlinkAll(): void {
    this.listeners.removeAll();
  }

  /** Keeps `target[name]` at this property's value. Returns the listener, for `unlinkAttribute`. */
  linkAttribute<Target, K extends keyof Target>(
    target: Target,
    name: K & Accepting<Target[K], T>,
  ): PropertyListener<T> {
    return this.linkAndReturn((value) => {
      target[name as K] = value as unknown as Target[K];
    });
  }

  unlinkAttribute(listener: PropertyListener<T>): void {
    this.unlink(listener);
  }

  /** Calls the callback whenever the property takes the given value, at once if it has it. Returns the listener. */
  onValue(awaited: T, callback: () => void): PropertyListener<T> {
    return this.linkAndReturn((value) => {
      if (this.areValuesEqual(value, awaited)) {
        callback();
      }
    });
  }

  /** Writes every value to the console. Returns the listener. */
  debug(name: string): PropertyListener<T> {
    return this.linkAndReturn((value) => console.log(name, value));
  }

  hasListener(listener: PropertyListener<T>): boolean {
    return this.listeners.has(listener);
  }

  hasListeners(): boolean {
    return this.listeners.count > 0;
  }

  /** Calls the listeners without an old value: for an object value that was changed in place. */
  notifyListenersStatic(): void {
    this.listeners.emit(this.get(), undefined, this);
  }

  get isDeferred(): boolean {
    return this.deferral !== null;
  }

  /**
   * While deferred, `set` only remembers its value. Ending the deferral stores the last one and, if that is a change,
   * returns the action that tells the listeners, so that several properties can all change before anyone hears of it.
   */
  setDeferred(isDeferred: boolean): (() => void) | null {
    if (isDeferred) {
      this.deferral ??= {};
      return null;
    }
    const oldValue = this._value;
    if (this.deferral !== null && 'pending' in this.deferral) {
      this._value = this.deferral.pending as T;
    }
    this.deferral = null;
    return this.areValuesEqual(oldValue, this._value) ? null : () => this._notifyListeners(oldValue);
  }

  override toString(): string {
    return `Property#${this.id}{${String(this.get())}}`;
  }

  override valueOf(): string {
    return this.toString();
  }

  /** Removes all listeners; a notification in progress goes on. The value can still be read and set. */
  override dispose(): void {
    this.unlinkAll();
    super.dispose();
  }

  /** What `set` does with a changed value. A subclass overrides it to act on every change before the listeners do. */
  protected setValueAndNotifyListeners(value: T): void {
    const oldValue = this.get();
    this._value = value;
    this._notifyListeners(oldValue);
  }

  protected _notifyListeners(oldValue: T): void {
    this.listeners.emit(this.get(), oldValue, this);
  }

  private linkAndReturn(listener: PropertyListener<T>): PropertyListener<T> {
    this.link(listener);
    return listener;
  }
}

function isEquatable(value: unknown): value is Equatable {
  return typeof (value as Partial<Equatable> | null | undefined)?.equals === 'function';
}

pulvo.register('Property', Property);
export default Property;
