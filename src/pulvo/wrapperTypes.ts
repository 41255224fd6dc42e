// The wrapper types of emitters, properties and observable arrays.
import type QorvioObject from '#fennick/QorvioObject';
import type { EmitterArgument, MethodDeclaration, WrapperType } from '#fennick/qorvioInherit';
import { FunctionIO, NumberIO, parametricRow, row, VoidIO } from '#fennick/wrapperTypes';
import type Range from '#mox/Range';
import type Emitter from '#pulvo/Emitter';
import type NumberProperty from '#pulvo/NumberProperty';
import type ObservableArray from '#pulvo/ObservableArray';
import type Property from '#pulvo/Property';

/** It stands here, below its own library, because the state of a number property holds a range. */
export const RangeIO = row('mox', 'RangeIO', {
  documentation: 'A range with "min" and a "max" members.',
  toStateObject: ({ min, max }: Range) => ({ min, max }),
  // The class is looked up on the global `qorv` when a range is restored, since `Range` is
  // imported here as a type alone. That library must therefore be loaded by then, but not when
  // this module is evaluated.
  fromStateObject: ({ min, max }: Range) => new qorv.mox.Range(min, max),
});

/** A method that adds or removes a listener of the given values. */
function listenerMethod(name: string, valueTypes: readonly WrapperType[], documentation: string): MethodDeclaration {
  return {
    returnType: VoidIO,
    parameterTypes: [FunctionIO(VoidIO, valueTypes)],
    documentation,
    // The method is found by name at call time, on the instance itself, so `this` is right and a
    // subclass's override is the one that runs.
    implementation: (instance: Record<string, (listener: unknown) => void>, listener) => instance[name](listener),
  };
}

/**
 * Shared by the plain and the derived property type. For a derived property the call reaches a
 * `set` that throws.
 */
function setValueMethod(valueType: WrapperType, documentation: string): MethodDeclaration {
  return {
    returnType: VoidIO,
    parameterTypes: [valueType],
    documentation,
    invocableForReadOnlyInstances: false,
    // `set` returns the property for chaining; `void` drops it, in keeping with the declared
    // `VoidIO`.
    implementation: (property: Property<unknown>, value) => void property.set(value),
  };
}

/**
 * The types of the described arguments serve twice, for the listener that `addListener` takes and
 * for `emit` itself, so both receive the values in the same order.
 */
export const EmitterIO = parametricRow('pulvo', 'EmitterIO', (elements: readonly EmitterArgument[]) => {
  const parameterTypes = elements.map(({ type }) => type);
  // An argument `x` documented as `speed` ends in `. speed</li>`; without documentation the item
  // stops after the type name.
  const items = elements.map(
    ({ name, type, documentation }) => `<li>${name}: ${type.typeName}${documentation ? `. ${documentation}` : ''}</li>`,
  );
  // With no arguments a sentence takes the place of an empty list.
  const values = items.length === 0 ? 'No arguments.' : `The arguments are:<br><ol>${items.join('\n')}</ol>`;
  return {
    documentation: `Emits when an event occurs. ${values}`,
    parameterTypes,
    elements,
    events: ['emitted'],
    methods: {
      addListener: listenerMethod(
        'addListener',
        parameterTypes,
        'Adds a listener which will be called when the emitter emits.',
      ),
      emit: {
        returnType: VoidIO,
        parameterTypes,
        documentation: 'Emits a single event to all listeners.',
        invocableForReadOnlyInstances: false,
        implementation: (emitter: Emitter<unknown[]>, ...values) => emitter.emit(...values),
      },
    },
  };
});

/**
 * The part of a property that its state carries. The stored and the restored form have these same
 * fields; the element type converts the values inside them.
 */
type PropertyState = Pick<Property<unknown>, 'value' | 'units' | 'validValues'>;

/**
 * State makes a round trip through three functions: `toStateObject` reads a property,
 * `fromStateObject` decodes the result, and `setValue` writes that into a property that already
 * exists. Conversion of the value and of the valid values is left to `elementType`.
 */
export const PropertyIO = parametricRow('pulvo', 'PropertyIO', (elementType: WrapperType) => ({
  documentation:
    'Observable values that send out notifications when the value changes. This differs from the traditional ' +
    'listener pattern in that added listeners also receive a callback with the current value when the listeners are ' +
    'registered. This is a widely-used pattern in QoRV-iO simulations.',
  elementType,
  parameterTypes: [elementType],
  events: ['changed'],
  methodOrder: ['link', 'lazyLink'],
  methods: {
    getValue: {
      returnType: elementType,
      parameterTypes: [],
      documentation: 'Gets the current value.',
      implementation: (property: Property<unknown>) => property.get(),
    },
    setValue: setValueMethod(
      elementType,
      'Sets the value of the property. If the value differs from the previous value, listeners are notified with ' +
        'the new value.',
    ),
    link: listenerMethod(
      'link',
      [elementType, elementType],
      'Adds a listener which will be called when the value changes. On registration, the listener is also called ' +
        'with the current value. The listener takes two arguments, the new value and the previous value.',
    ),
    lazyLink: listenerMethod(
      'lazyLink',
      [elementType, elementType],
      'Adds a listener which will be called when the value changes. This method is like "link", but without the ' +
        'current-value callback on registration. The listener takes two arguments, the new value and the previous ' +
        'value.',
    ),
    unlink: listenerMethod('unlink', [elementType], 'Removes a listener.'),
  },
  // Null `validValues` and `units` are left out of the state, and so are empty units. An empty
  // list of valid values is kept, as an array is truthy.
  toStateObject: ({ value, validValues, units }: Property<unknown>) => ({
    value: elementType.toStateObject(value),
    ...(validValues && { validValues: validValues.map((valid) => elementType.toStateObject(valid)) }),
    ...(units && { units }),
  }),
  // Entries missing from the state come out as undefined, not null. That matters to `setValue`,
  // whose defaults replace undefined.
  fromStateObject: ({ value, validValues, units }: Partial<PropertyState>) => ({
    units,
    value: elementType.fromStateObject(value),
    validValues: validValues?.map((valid) => elementType.fromStateObject(valid)),
  }),
  // Missing entries reset `validValues` and `units` to null instead of leaving the earlier ones.
  // The units are in place before `set` tells the listeners, while the valid values follow it. If
  // the value equals the current one, no listener is called, though both descriptions are still
  // written. On a deferred property the value waits, but the other two change at once.
  setValue(property: Property<unknown>, { value, validValues = null, units = null }: PropertyState) {
    property.units = units;
    property.set(value);
    property.validValues = validValues;
  },
}));

/**
 * The written-out type is needed because the initializer mentions the constant itself, as
 * `outerType`, and TypeScript cannot infer a type from such a circle. State handling is not
 * declared here; `setValue` is the one method declared anew over the supertype.
 */
export const DerivedPropertyIO: (elementType: WrapperType) => WrapperType = parametricRow(
  'pulvo',
  'DerivedPropertyIO',
  (elementType: WrapperType) => ({
    supertype: PropertyIO(elementType),
    documentation:
      'Like PropertyIO, but not settable.  Instead it is derived from other DerivedPropertyIO or PropertyIO instances',
    parameterTypes: [elementType],
    outerType: DerivedPropertyIO,
    methods: { setValue: setValueMethod(elementType, 'Errors out when you try to set a derived property.') },
  }),
);

/**
 * What a number property adds to the state of a plain one.
 */
type NumberPropertyState = Pick<NumberProperty, 'numberType' | 'range'>;

const VALID_NUMBER_TYPES = ['FloatingPoint', 'Integer'];
/**
 * One row serves as the supertype and as the delegate of the three state functions below, so the
 * common fields are handled in a single place.
 */
const PropertyOfNumberIO = PropertyIO(NumberIO);

export const NumberPropertyIO = row('pulvo', 'NumberPropertyIO', {
  supertype: PropertyOfNumberIO,
  documentation:
    'Extends PropertyIO to add values for the numeric range ( min, max ) and numberType ' +
    `( '${VALID_NUMBER_TYPES.join("' | '")}' )`,
  VALID_NUMBER_TYPES,
  // The common fields come first, then the two of its own. A range from 0 to 10 adds `range: {
  // min: 0, max: 10 }`; a null range adds no entry.
  toStateObject: (property: NumberProperty) => ({
    ...(PropertyOfNumberIO.toStateObject(property) as PropertyState),
    numberType: property.numberType,
    ...(property.range && { range: RangeIO.toStateObject(property.range) }),
  }),
  // A missing range is passed on as it is, because `RangeIO.fromStateObject` destructures its
  // argument and would throw on undefined.
  fromStateObject: (state: NumberPropertyState) => ({
    ...(PropertyOfNumberIO.fromStateObject(state) as PropertyState),
    numberType: state.numberType,
    range: state.range && RangeIO.fromStateObject(state.range),
  }),
  // The value is written first, so listeners notified by it still read the earlier range and
  // number type. A state without a range clears the one the property had, and a state without a
  // number type makes it `FloatingPoint`.
  setValue(property: NumberProperty, state: Partial<NumberPropertyState>) {
    // `setValue` is optional in a wrapper type, hence the `?.`, although `PropertyIO` does define
    // it.
    PropertyOfNumberIO.setValue?.(property, state);
    property.range = state.range ?? null;
    property.numberType = state.numberType ?? 'FloatingPoint';
  },
});

const ARRAY_DOCUMENTATION = 'An array that sends notifications when its values have changed.';

/** With `isReferenceType` the state holds the items' ids, without it their states. */
export const ObservableArrayIO = parametricRow(
  'pulvo',
  'ObservableArrayIO',
  (elementType: WrapperType, { isReferenceType = true }: { isReferenceType?: boolean } = {}) => ({
    documentation: ARRAY_DOCUMENTATION,
    elementType,
    events: ['itemAdded', 'itemRemoved'],
    methods: {
      addItemAddedListener: listenerMethod(
        'addItemAddedListener',
        [elementType],
        'Add a listener that is called when an item is added to the observable array.',
      ),
      addItemRemovedListener: listenerMethod(
        'addItemRemovedListener',
        [elementType],
        'Add a listener that is called when an item is removed from the observable array.',
      ),
      getLength: {
        returnType: NumberIO,
        parameterTypes: [],
        documentation: 'Get the number of elements in the observable array',
        implementation: (array: ObservableArray<unknown>) => array.length,
      },
    },
    // Null or undefined in place of an array is handed back unchanged. In reference mode an item
    // without a `fennick` yields undefined at its index, so the positions of the others do not
    // shift.
    toStateObject: (array?: ObservableArray<QorvioObject> | null) =>
      array && {
        array: array
          .getArray()
          .map((item) => (isReferenceType ? item.fennick?.qorvioID : elementType.toStateObject(item))),
      },
    // The result is the bare list of decoded items, not an object with an `array` entry, and that
    // list is what `setValue` takes. The order of the states is kept.
    fromStateObject({ array }: { array: unknown[] }) {
      if (isReferenceType) {
        throw new Error('A page cannot find objects by their ids: use isReferenceType false to restore an array');
      }
      return array.map((state) => elementType.fromStateObject(state));
    },
    // Refills the existing array instead of replacing it, so code that holds a reference keeps the
    // right one. Clearing comes first, or the restored items would join the earlier ones.
    setValue(array: ObservableArray<unknown>, items: unknown[]) {
      array.clear();
      array.addAll(items);
    },
  }),
);

/**
 * Describes the value type alone. The methods, events and state functions are declared in
 * `PropertyIO`.
 */
export const TProperty = parametricRow('pulvo', 'TProperty', (valueType: WrapperType) => ({
  documentation:
    'Model values that can send out notifications when the value changes. This is different from the traditional ' +
    'listener pattern in that listeners also receive a callback with the current value when the listeners are ' +
    'registered.',
  parameterTypes: [valueType],
}));

export const TDerivedProperty = parametricRow('pulvo', 'TDerivedProperty', (valueType: WrapperType) => ({
  supertype: TProperty(valueType),
  documentation:
    'Like TProperty, but not settable.  Instead it is derived from other TDerivedProperty or TProperty instances',
}));

const EMITTER_DOCUMENTATION =
  'Emitters indicate when events have occurred, with optional arguments describing the event';

/**
 * The types may be left out, as `FennickEmitter` passes on whatever its options hold, possibly
 * undefined. The row is filed under `fennick`, the namespace that class registers in.
 */
export const TFennickEmitter = parametricRow('fennick', 'TFennickEmitter', (_types?: readonly WrapperType[]) => ({
  documentation: EMITTER_DOCUMENTATION,
}));

export const TEmitter = parametricRow('pulvo', 'TEmitter', (_types?: readonly WrapperType[]) => ({
  documentation: EMITTER_DOCUMENTATION,
}));

/**
 * Gives the item type and the shared description; reading and restoring the items is the work of
 * `ObservableArrayIO`.
 */
export const TObservableArray = parametricRow('pulvo', 'TObservableArray', (elementType: WrapperType) => ({
  documentation: ARRAY_DOCUMENTATION,
  elementType,
}));
