/// <reference types="vite/types/importMeta.d.ts" />
import { expect, test } from 'vitest';
import Fennick from '#fennick/Fennick';
import QorvioObject from '#fennick/QorvioObject';
import type { WrapperType } from '#fennick/qorvioInherit';
import { FunctionIO, NullableIO, NumberIO, ObjectIO, parametricRow, row, VoidIO } from '#fennick/wrapperTypes';
import Range from '#mox/Range';
import Vector2 from '#mox/Vector2';
import { RangeIO, Vector2IO } from '#mox/wrapperTypes';
import NumberProperty from '#pulvo/NumberProperty';
import ObservableArray from '#pulvo/ObservableArray';
import Property from '#pulvo/Property';
import { DerivedPropertyIO, EmitterIO, NumberPropertyIO, ObservableArrayIO, PropertyIO } from '#pulvo/wrapperTypes';

/**
 * Eager loading evaluates each table at once, which registers its rows and makes the file names
 * available to `test.each` below. A new library's table is picked up without a change here,
 * provided that it has this file name.
 */
const tables = import.meta.glob<object>('../**/wrapperTypes.ts', { eager: true });

test.each(Object.keys(tables))('every row of %s is registered under the name that it is exported by', (file) => {
  // These two are the helpers that make rows. The table of basic types exports them beside its
  // types, but they are not registered.
  const rows = Object.entries(tables[file]).filter(([, value]) => value !== row && value !== parametricRow);
  for (const [name, type] of rows) {
    // Compares by identity, so another type registered under the same name does not pass. A
    // parametric row is compared as the function that makes its types. The name is the message
    // that tells which row failed.
    expect(
      Object.values(qorv).some((library) => library[name] === type),
      name,
    ).toBe(true);
  }
});

// `NumberPropertyIO` has parameter types too, but inherits them, so its name stays bare. An empty
// list of its own still adds the brackets, as in `FunctionIO.<>`.
test.each<[string, WrapperType]>([
  ['FunctionIO.<>', FunctionIO(VoidIO, [])],
  ['FunctionIO.<NumberIO, NullableIO.<NumberIO>>', FunctionIO(VoidIO, [NumberIO, NullableIO(NumberIO)])],
  ['DerivedPropertyIO.<NumberIO>', DerivedPropertyIO(NumberIO)],
  ['NumberPropertyIO', NumberPropertyIO],
])('only its own parameter types enter the name of %s', (name, type) => {
  expect(type.typeName).toBe(name);
});

test('a type inherits conversions and parameters; methods and events add up', () => {
  // `events` and `methodOrder` hold what the type itself declares, here nothing, while `allEvents`
  // starts with those of the supertype.
  expect(NumberPropertyIO).toMatchObject({
    parameterTypes: [NumberIO],
    events: [],
    allEvents: ['changed'],
    methodOrder: [],
  });

  const derived = DerivedPropertyIO(NumberIO);
  // The type declares `setValue` again, and its own declaration wins over the inherited one;
  // `link` is found in the supertype.
  expect(derived.getMethodDeclaration('setValue')).toBe(derived.methods.setValue);
  expect(derived.getMethodDeclaration('link')).toBe(derived.supertype?.methods.link);
  // A plain lookup would find the `toString` that every ordinary object inherits, so only own keys
  // may count.
  expect(derived.getMethodDeclaration('toString')).toBeNull();
});

test('declared methods work on the described object', () => {
  const { link, setValue } = PropertyIO(NumberIO).methods;
  const property = new Property(1);
  const seen: number[] = [];
  // Linking calls the listener at once with the current value, which is why 1 is seen before
  // anything changes.
  link.implementation?.(property, (value: number) => seen.push(value));
  setValue.implementation?.(property, 2);
  expect(seen).toEqual([1, 2]);
});

test("an emitter's documentation lists its arguments", () => {
  const type = EmitterIO([
    { name: 'point', type: Vector2IO, documentation: 'Where' },
    { name: 'dt', type: NumberIO },
  ]);
  // An argument without documentation ends after its type, with no full stop.
  expect(type.documentation).toBe(
    'Emits when an event occurs. The arguments are:<br><ol><li>point: Vector2IO. Where</li>\n<li>dt: NumberIO</li></ol>',
  );
});

// Each row is a type, a value and its state. `NullableIO` passes everything but null on to its
// inner type, so -Infinity becomes the text that `NumberIO` uses for it.
test.each<[WrapperType, unknown, unknown]>([
  [NumberIO, 2.5, 2.5],
  [NullableIO(NumberIO), -Infinity, 'NEGATIVE_INFINITY'],
  [NullableIO(Vector2IO), null, null],
  [Vector2IO, new Vector2(3, 4), { x: 3, y: 4 }],
  [RangeIO, new Range(0, 10), { min: 0, max: 10 }],
])('a value becomes plain state and comes back (%#)', (type, value, state) => {
  expect(type.toStateObject(value)).toStrictEqual(state);
  // The strict comparison also checks the class: a plain object with `x` and `y` would not do for
  // a `Vector2`.
  expect(type.fromStateObject(state)).toStrictEqual(value);
  expect([type.isInstance(value), type.isInstance('text')]).toEqual([true, false]);
});

test("a number property's state carries its description, which is applied after the value", () => {
  const options = { numberType: 'Integer', range: new Range(0, 10), units: 'volts' } as const;
  const state = NumberPropertyIO.toStateObject(new NumberProperty(Infinity, options));
  expect(state).toStrictEqual({ value: 'POSITIVE_INFINITY', ...options, range: { min: 0, max: 10 } });

  const target = new NumberProperty(0);
  const rangesSeen: unknown[] = [];
  target.lazyLink(() => rangesSeen.push(target.range));
  NumberPropertyIO.setValue?.(target, NumberPropertyIO.fromStateObject(state));
  expect(target).toMatchObject({ value: Infinity, ...options });
  // The listener ran once, when the value went from 0 to Infinity, and the range was still null
  // then. Had the range been applied first, it would be listed here instead.
  expect(rangesSeen).toEqual([null]);
});

test("an array's state holds ids or values, and only values can be restored", () => {
  const byId = ObservableArrayIO(ObjectIO);
  const ids = byId.toStateObject(new ObservableArray([new QorvioObject({ fennick: new Fennick('wire_0') })]));
  expect(ids).toEqual({ array: ['wire_0'] });
  // An id alone does not give back the object, so restoring such a state throws instead of filling
  // the array with texts.
  expect(() => byId.fromStateObject(ids)).toThrow('cannot find objects by their ids');

  const byValue = ObservableArrayIO(NumberIO, { isReferenceType: false });
  const target = new ObservableArray([1, 2]);
  // Restoring replaces the contents: the target goes from 1, 2 to 2, Infinity and does not grow to
  // four elements.
  byValue.setValue?.(target, byValue.fromStateObject(byValue.toStateObject(new ObservableArray([2, Infinity]))));
  expect(target.getArray()).toEqual([2, Infinity]);
});
