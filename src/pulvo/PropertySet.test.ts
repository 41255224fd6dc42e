/*
 * Runs a small set with two plain and two derived keys, and a bare set with one named event,
 * through reading, writing, resetting, removal, triggering and disposal. A write to `volts`
 * travels through `isLit` to `label`, so one assertion can cover the whole chain. Each test builds
 * its own set, so no state passes between tests.
 */
import { expect, expectTypeOf, test } from 'vitest';
import Fennick from '#fennick/Fennick';
import type Property from '#pulvo/Property';
import PropertySet from '#pulvo/PropertySet';

class Lamp extends PropertySet<{ volts: number; color: string }, { isLit: boolean; label: string }> {
  constructor() {
    super({ volts: 0, color: 'red' }, { fennickSet: { volts: new Fennick('lamp.volts') } });
    this.addDerivedProperty('isLit', ['volts'], (volts) => volts > 1);
    // `label` rests on `isLit`, which is itself derived. The keys are looked up during this call,
    // so `isLit` has to be added first.
    this.addDerivedProperty('label', ['isLit', 'color'], (isLit, color) => (isLit ? color : 'dark'));
  }
}

test('accessors and properties are the same values, and derived keys follow them', () => {
  const lamp = new Lamp();
  lamp.volts = 3;
  lamp.colorProperty.set('blue');
  expect([lamp.voltsProperty.value, lamp.color, lamp.label]).toEqual([3, 'blue', 'blue']);
  expect(lamp.voltsProperty.fennick?.tail).toBe('volts');
  expectTypeOf(lamp.voltsProperty).toEqualTypeOf<Property<number>>();

  lamp.reset();
  expect(lamp.label).toBe('dark');
  expect(lamp.getValues()).toEqual({ volts: 0, color: 'red' });
  expect(`${lamp}`).toBe('PropertySet{volts:0,color:red}');
});

test('setValues goes key by key', () => {
  const lamp = new Lamp();
  const seen: string[] = [];
  lamp.lazyMultilink(['volts', 'color'], (volts, color) => seen.push(`${volts.toFixed(1)} ${color}`));
  lamp.setValues({ color: 'blue', volts: 2 });
  // The order is that of the object literal: `color` is set while `volts` is still 0.
  expect(seen).toEqual(['0.0 blue', '2.0 blue']);
});

test('a derived key cannot be written, and a removed one is gone', () => {
  const lamp = new Lamp();
  expect(() => Object.assign(lamp, { isLit: true })).toThrow('Cannot set values directly to a DerivedProperty');

  // Taken out beforehand, because removal also deletes the member `colorProperty`.
  const { colorProperty } = lamp;
  lamp.removeProperty('color');
  expect([lamp.keys, 'color' in lamp, colorProperty.isDisposed]).toEqual([['volts'], false, true]);
  expect(() => lamp.setValues({ volts: 5, color: 'blue' })).toThrow('property not found: color');
  // `volts` was written before the missing key threw, and it is not rolled back.
  expect(lamp.volts).toBe(5);
});

test('once hears one trigger, also when that is repeated from inside, and none after it is canceled', () => {
  const set = new PropertySet<object, object, { rang: [count: number] }>({});
  const heard: number[] = [];
  // Triggers 2 while 1 is still being delivered, so the second listener hears 2 and is used up
  // before 1 could reach it.
  set.once('rang', () => set.trigger('rang', 2));
  set.once('rang', (count) => heard.push(count));
  const canceled = set.once('rang', () => heard.push(-1));
  set.off('rang', canceled);

  set.trigger('rang', 1);
  set.trigger('rang', 3);
  expect(heard).toEqual([2]);
});

test('disposal reaches the plain keys only', () => {
  const lamp = new Lamp();
  lamp.dispose();
  expect([lamp.voltsProperty.isDisposed, lamp.isLitProperty.isDisposed]).toEqual([true, false]);
});
