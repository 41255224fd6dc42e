// A list that reports additions and removals, one item at a time. A change first alters the list, then sets
// `lengthProperty`, then calls the item listeners, so that every listener sees the new contents.
import Fennick from '#fennick/Fennick';
import type { QorvioObjectOptions } from '#fennick/QorvioObject';
import QorvioObject from '#fennick/QorvioObject';
import { ObjectIO } from '#fennick/wrapperTypes';
import type Random from '#mox/Random';
import ListenerList from '#pulvo/ListenerList';
import NumberProperty from '#pulvo/NumberProperty';
import pulvo from '#pulvo/pulvo';
import { ObservableArrayIO } from '#pulvo/wrapperTypes';
import isArray from '#qorv-core/isArray';

export interface ObservableArrayOptions extends QorvioObjectOptions {
  /** Whether `push` takes an item that is already there. */
  allowDuplicates?: boolean;
}

export type ItemListener<T> = (item: T, array: ObservableArray<T>) => void;

class ObservableArray<T> extends QorvioObject {
  protected static override readonly qorvioDefaults: QorvioObjectOptions = { qorvioType: ObservableArrayIO(ObjectIO) };

  readonly allowDuplicates: boolean;
  readonly lengthProperty: NumberProperty;

  /** What `reset` restores. */
  readonly initialArray: readonly T[];

  private items: T[];
  private readonly addedListeners = new ListenerList<Parameters<ItemListener<T>>>();
  private readonly removedListeners = new ListenerList<Parameters<ItemListener<T>>>();

  /** The list of items is taken over, not copied. */
  constructor(items?: T[], options?: ObservableArrayOptions);
  constructor(options: ObservableArrayOptions);
  constructor(first: T[] | ObservableArrayOptions = [], second?: ObservableArrayOptions) {
    const [items, options] = isArray(first) ? [first, second] : [[], first];
    super(options);
    this.fennick ??= Fennick.optional;
    this.allowDuplicates = options?.allowDuplicates ?? false;
    this.items = items;
    this.initialArray = [...items];
    this.lengthProperty = new NumberProperty(items.length, {
      numberType: 'Integer',
      fennick: this.fennick.createFennick('lengthProperty'),
      qorvioReadOnly: true,
    });
  }

  addItemAddedListener(listener: ItemListener<T>): void {
    this.addedListeners.add(listener);
  }

  removeItemAddedListener(listener: ItemListener<T>): void {
    this.addedListeners.remove(listener);
  }

  addItemRemovedListener(listener: ItemListener<T>): void {
    this.removedListeners.add(listener);
  }

  removeItemRemovedListener(listener: ItemListener<T>): void {
    this.removedListeners.remove(listener);
  }

  get length(): number {
    return this.items.length;
  }

  /** Like an array's element, it is undefined outside the list. */
  get(index: number): T {
    return this.items[index];
  }

  /** The list itself, not a copy. */
  getArray(): readonly T[] {
    return this.items;
  }

  indexOf(item: T): number {
    return this.items.indexOf(item);
  }

  contains(item: T): boolean {
    return this.indexOf(item) >= 0;
  }

  count(predicate: (item: T) => unknown): number {
    return this.reduce(0, (count, item) => (predicate(item) ? count + 1 : count));
  }

  find(predicate: (item: T, index: number) => unknown, fromIndex = 0): T | undefined {
    return this.items.find((item, index) => index >= fromIndex && predicate(item, index));
  }

  some(predicate: (item: T, index: number) => unknown): boolean {
    return this.items.some(predicate);
  }

  reduce<R>(initialValue: R, combine: (result: R, item: T) => R): R {
    return this.items.reduce((result, item) => combine(result, item), initialValue);
  }

  /** Walks a copy, so the callback may change the array. */
  forEach(callback: (item: T, index: number) => void): void {
    this.items.slice().forEach(callback);
  }

  map<R>(convert: (item: T, index: number) => R): ObservableArray<R> {
    return new ObservableArray(this.items.map(convert));
  }

  filter(predicate: (item: T, index: number) => unknown): ObservableArray<T> {
    return new ObservableArray(this.items.filter(predicate));
  }

  push(item: T): void {
    if (!this.allowDuplicates && this.contains(item)) {
      throw new Error('duplicates are not allowed');
    }
    this.splice(this.length, 0, item);
  }

  add(item: T): void {
    this.push(item);
  }

  addAll(items: readonly T[]): void {
    for (const item of items.slice()) {
      this.add(item);
    }
  }

  /** Removes the first occurrence, if there is one. */
  remove(item: T): void {
    const index = this.indexOf(item);
    if (index >= 0) {
      this.splice(index, 1);
    }
  }

  removeAll(items: readonly T[]): void {
    for (const item of items.slice()) {
      this.remove(item);
    }
  }

  pop(): T | undefined {
    return this.splice(-1, 1)[0];
  }

  shift(): T | undefined {
    return this.splice(0, 1)[0];
  }

  /** Removes the last item first, and also those that listeners add meanwhile. */
  clear(): void {
    while (this.length > 0) {
      this.pop();
    }
  }

  /** Reports the removals, then the additions. It does not check for duplicates. */
  splice(start: number, deleteCount = Infinity, ...added: T[]): T[] {
    const removed = this.items.splice(start, deleteCount, ...added);
    this.lengthProperty.set(this.length);
    this.report(this.removedListeners, removed);
    this.report(this.addedListeners, added);
    return removed;
  }

  /** Restores the first contents. Unlike other changes, it reports the removals while the items are still there. */
  reset(): void {
    this.report(this.removedListeners, this.items.slice());
    this.items = this.initialArray.slice();
    this.lengthProperty.set(this.length);
    this.report(this.addedListeners, this.initialArray);
  }

  /** Calls no listener. */
  shuffle(random: Pick<Random, 'shuffle'>): void {
    Object.assign(this.items, random.shuffle(this.items));
  }

  /** The contents and the item listeners stay. */
  override dispose(): void {
    this.lengthProperty.dispose();
    super.dispose();
  }

  private report(listeners: ListenerList<Parameters<ItemListener<T>>>, items: readonly T[]): void {
    for (const item of items) {
      listeners.emit(item, this);
    }
  }
}

pulvo.register('ObservableArray', ObservableArray);
export default ObservableArray;
