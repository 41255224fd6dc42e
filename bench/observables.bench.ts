// What a change costs, against a hand-written listener loop and two signal libraries, and what it allocates.
import { GCProfiler, getHeapStatistics } from 'node:v8';
import * as preact from '@preact/signals-core';
import * as alien from 'alien-signals';
import QorvioObject from '#fennick/QorvioObject';
import DerivedProperty from '#pulvo/DerivedProperty';
import Emitter from '#pulvo/Emitter';
import Events from '#pulvo/Events';
import Property from '#pulvo/Property';
import { race, report } from './race.ts';

const CHANGES = 500_000;

type Listener = (value: unknown) => void;

/** The least that an observable value must do; it is not safe against changes of its listeners. */
class HandWritten {
  readonly listeners: ((value: unknown, oldValue: unknown) => void)[] = [];
  value: unknown = null;

  set(value: unknown): void {
    const oldValue = this.value;
    if (value !== oldValue) {
      this.value = value;
      for (const listener of this.listeners) {
        listener(value, oldValue);
      }
    }
  }
}

/** Each makes an observed value, and returns the function that sets it to each of a list of values. */
const contenders = {
  Property(listeners: Listener[]) {
    const property = new Property<unknown>(null);
    for (const listener of listeners) property.lazyLink(listener);
    return (values: unknown[]) => {
      for (let i = 0; i < values.length; i++) property.set(values[i]);
    };
  },
  'hand-written'(listeners: Listener[]) {
    const observed = new HandWritten();
    observed.listeners.push(...listeners);
    return (values: unknown[]) => {
      for (let i = 0; i < values.length; i++) observed.set(values[i]);
    };
  },
  'alien-signals'(listeners: Listener[]) {
    const signal = alien.signal<unknown>(null);
    for (const listener of listeners) alien.effect(() => listener(signal()));
    return (values: unknown[]) => {
      for (let i = 0; i < values.length; i++) signal(values[i]);
    };
  },
  '@preact/signals-core'(listeners: Listener[]) {
    const signal = preact.signal<unknown>(null);
    for (const listener of listeners) preact.effect(() => listener(signal.value));
    return (values: unknown[]) => {
      for (let i = 0; i < values.length; i++) signal.value = values[i];
    };
  },
};

/** Where results go, so that the engine cannot drop the work. */
const sink: { calls: number; last: unknown } = { calls: 0, last: null };

function keep(value: unknown): void {
  sink.last = value;
}

const listeners: Listener[] = [
  () => void sink.calls++,
  (value) => keep(value),
  (value) => keep(value === null),
  (value) => keep(typeof value),
  (value) => keep(!value),
];

// In a page one `set` serves values and listeners of every kind. An engine that has seen only one of each inlines
// the listener and flatters the simplest contender, so all of them first see the same mix.
const mixedValues = Array.from({ length: 50_000 }, (_, i) => [i, i + 0.5, i % 2 === 0, `${i}`, { i }, null][i % 6]);
for (const create of Object.values(contenders)) {
  for (const listener of listeners) {
    create([listener])(mixedValues);
  }
}

function raceSets(title: string, listenerCount: number, values: unknown[]): void {
  const runners = Object.entries(contenders).map(([name, create]) => {
    const setAll = create(listeners.slice(0, listenerCount));
    return [name, () => setAll(values)];
  });
  report(title, race(Object.fromEntries(runners)));
}

const changing = Array.from({ length: CHANGES }, (_, i) => i);
const unchanging = changing.map(() => 1);
raceSets('set, 1 listener', 1, changing);
raceSets('set, 5 listeners', 5, changing);
raceSets('set to the same value', 1, unchanging);

const emitter = new Emitter<[number]>({ listener: listeners[0] });
const events = new Events<{ change: [number] }>();
events.onStatic('change', listeners[0]);
const [source, other] = [new Property(0), new Property(1)];
new DerivedProperty([source, other], (a, b) => a + b).lazyLink(listeners[0]);
const setProperty = contenders.Property([listeners[0]]);

const work = {
  set: () => setProperty(changing),
  'set to the same value': () => setProperty(unchanging),
  emit() {
    for (let i = 0; i < CHANGES; i++) emitter.emit(i);
  },
  trigger() {
    for (let i = 0; i < CHANGES; i++) events.trigger('change', i);
  },
  'set under a derived value'() {
    for (let i = 0; i < CHANGES; i++) source.set(i);
  },
  'new QorvioObject'() {
    for (let i = 0; i < CHANGES; i++) keep(new QorvioObject());
  },
  'new Property'() {
    for (let i = 0; i < CHANGES; i++) keep(new Property(i));
  },
};

/** Counts what a collection frees during the run, too. */
function bytesAllocatedBy(run: () => void): number {
  const profiler = new GCProfiler();
  profiler.start();
  const before = getHeapStatistics().used_heap_size;
  run();
  const grown = getHeapStatistics().used_heap_size - before;
  return profiler
    .stop()
    .statistics.reduce(
      (bytes, { beforeGC, afterGC }) =>
        bytes + beforeGC.heapStatistics.usedHeapSize - afterGC.heapStatistics.usedHeapSize,
      grown,
    );
}

const times: Record<string, number> = race(work);
for (const [name, run] of Object.entries(work)) {
  const nanoseconds = (times[name] * 1e6) / CHANGES;
  const bytes = bytesAllocatedBy(run) / CHANGES;
  console.log(`  ${name.padEnd(34)} ${nanoseconds.toFixed(1)} ns, ${bytes.toFixed(0)} bytes`);
}
