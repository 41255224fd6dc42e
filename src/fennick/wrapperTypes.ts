// The table of all wrapper types, by library. They are descriptions and nothing more: an object names one in its
// `qorvioType` option, and no page reads it.
//
// A new type is one more row in its library's section; what a row leaves out comes from its supertype:
//
//   export const TextIO = row('vellar', 'TextIO', { supertype: NodeIO, documentation: '…' });
//
// Every library stands on this file, so it imports only types from them. A conversion that makes a value reaches the
// class through its namespace object: see `Vector2IO`.
import type QorvioObject from '#fennick/QorvioObject';
import type { LinkedElement } from '#fennick/QorvioObject';
import type { EmitterArgument, MethodDeclaration, WrapperType, WrapperTypeMembers } from '#fennick/qorvioInherit';
import qorvioInherit from '#fennick/qorvioInherit';
import type Range from '#mox/Range';
import type Vector2 from '#mox/Vector2';
import type Emitter from '#pulvo/Emitter';
import type NumberProperty from '#pulvo/NumberProperty';
import type ObservableArray from '#pulvo/ObservableArray';
import type Property from '#pulvo/Property';
import Namespace from '#qorv-core/Namespace';
import type Text from '#vellar/nodes/Text';
import type Color from '#vellar/util/Color';
import type { ColorState } from '#vellar/util/Color';
import type Font from '#vellar/util/Font';
import type { FontFields } from '#vellar/util/Font';

/** The supertype is `ObjectIO` unless one is given. */
type Row = WrapperTypeMembers & { supertype?: WrapperType | null };

function build(name: string, { supertype = ObjectIO, ...members }: Row): WrapperType {
  return qorvioInherit(supertype, name, members);
}

/** A type, reachable on a page as `qorv.<library>.<name>`. */
function row(library: string, name: string, members: Row): WrapperType {
  return Namespace.named(library).register(name, build(name, members));
}

/** A function that makes a new type from other types at each call. */
function parametricRow<P extends unknown[]>(library: string, name: string, describe: (...parameters: P) => Row) {
  return Namespace.named(library).register(name, (...parameters: P) => build(name, describe(...parameters)));
}

// fennick

export const ObjectIO: WrapperType = row('fennick', 'ObjectIO', {
  supertype: null,
  documentation: 'The root of the wrapper object hierarchy.',
});

export const VoidIO = row('fennick', 'VoidIO', {
  documentation: 'Type for which there is no instance, usually to mark functions without a return value',
  isInstance: () => true,
  toStateObject: () => undefined,
});

export const BooleanIO = row('fennick', 'BooleanIO', {
  documentation: 'Wrapper for the built-in boolean type (true/false)',
  isInstance: (value) => typeof value === 'boolean',
});

// JSON has no infinite numbers.
const INFINITIES = [
  { value: Infinity, state: 'POSITIVE_INFINITY' },
  { value: -Infinity, state: 'NEGATIVE_INFINITY' },
];

export const NumberIO = row('fennick', 'NumberIO', {
  documentation: 'Wrapper for the built-in number type (floating point, but also represents integers)',
  isInstance: (value) => typeof value === 'number',
  toStateObject: (value) => INFINITIES.find((infinity) => infinity.value === value)?.state ?? value,
  fromStateObject: (state) => INFINITIES.find((infinity) => infinity.state === state)?.value ?? state,
});

export const StringIO = row('fennick', 'StringIO', {
  documentation: 'Wrapper for the built-in string type',
  isInstance: (value) => typeof value === 'string',
});

export const NullableIO = parametricRow('fennick', 'NullableIO', (type: WrapperType) => ({
  documentation: 'A wrapper to wrap another IOType, adding support for null.',
  parameterTypes: [type],
  isInstance: (value) => value === null || type.isInstance(value),
  toStateObject: (value) => (value === null ? null : type.toStateObject(value)),
  fromStateObject: (state) => (state === null ? null : type.fromStateObject(state)),
}));

export const FunctionIO = parametricRow(
  'fennick',
  'FunctionIO',
  (returnType: WrapperType, parameterTypes: readonly WrapperType[]) => ({
    documentation:
      'Wrapper for the built-in function type.' +
      `<br><strong>Arguments:</strong> ${parameterTypes.map((type) => type.typeName).join(', ') || 'VoidIO'}` +
      `<br><strong>Return Type:</strong> ${returnType.typeName}`,
    returnType,
    parameterTypes,
    wrapForQorvioCommandProcessor: true,
    isInstance: (value) => typeof value === 'function',
  }),
);

export const LinkedElementIO = row('fennick', 'LinkedElementIO', {
  documentation: 'A LinkedElement',
  toStateObject: (link?: LinkedElement | null) => ({ elementID: link?.element?.fennick?.qorvioID ?? 'null' }),
  fromStateObject: () => ({}),
});

const EMITTER_DOCUMENTATION =
  'Emitters indicate when events have occurred, with optional arguments describing the event';

export const TFennickEmitter = parametricRow('fennick', 'TFennickEmitter', (_types?: readonly WrapperType[]) => ({
  documentation: EMITTER_DOCUMENTATION,
}));

export const TFennickSimpleDragHandler = row('fennick', 'TFennickSimpleDragHandler', {
  documentation: 'Drag listener for objects that can be dragged by the user.',
});

// mox

export const Vector2IO = row('mox', 'Vector2IO', {
  documentation: 'A numerical object with x and y properties, like {x:3,y:4}',
  isInstance: (value) => value instanceof qorv.mox.Vector2,
  toStateObject: ({ x, y }: Vector2) => ({ x, y }),
  fromStateObject: ({ x, y }: Vector2) => new qorv.mox.Vector2(x, y),
});

export const RangeIO = row('mox', 'RangeIO', {
  documentation: 'A range with "min" and a "max" members.',
  toStateObject: ({ min, max }: Range) => ({ min, max }),
  fromStateObject: ({ min, max }: Range) => new qorv.mox.Range(min, max),
});

export const TVector2 = row('mox', 'TVector2', { documentation: 'A numerical object with x/y scalar values' });

export const TVector3 = row('mox', 'TVector3', { documentation: 'Basic 3-dimensional vector, represented as (x,y,z)' });

export const TBounds3 = row('mox', 'TBounds3', { documentation: 'a 3-dimensional bounds (bounding box)' });

export const TRange = row('mox', 'TRange', { documentation: 'A range' });

// pulvo

/** A method that adds or removes a listener of the given values. */
function listenerMethod(name: string, valueTypes: readonly WrapperType[], documentation: string): MethodDeclaration {
  return {
    returnType: VoidIO,
    parameterTypes: [FunctionIO(VoidIO, valueTypes)],
    documentation,
    implementation: (instance: Record<string, (listener: unknown) => void>, listener) => instance[name](listener),
  };
}

function setValueMethod(valueType: WrapperType, documentation: string): MethodDeclaration {
  return {
    returnType: VoidIO,
    parameterTypes: [valueType],
    documentation,
    invocableForReadOnlyInstances: false,
    implementation: (property: Property<unknown>, value) => void property.set(value),
  };
}

export const EmitterIO = parametricRow('pulvo', 'EmitterIO', (elements: readonly EmitterArgument[]) => {
  const parameterTypes = elements.map(({ type }) => type);
  const items = elements.map(
    ({ name, type, documentation }) => `<li>${name}: ${type.typeName}${documentation ? `. ${documentation}` : ''}</li>`,
  );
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

type PropertyState = Pick<Property<unknown>, 'value' | 'units' | 'validValues'>;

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
  toStateObject: ({ value, validValues, units }: Property<unknown>) => ({
    value: elementType.toStateObject(value),
    ...(validValues && { validValues: validValues.map((valid) => elementType.toStateObject(valid)) }),
    ...(units && { units }),
  }),
  fromStateObject: ({ value, validValues, units }: Partial<PropertyState>) => ({
    units,
    value: elementType.fromStateObject(value),
    validValues: validValues?.map((valid) => elementType.fromStateObject(valid)),
  }),
  setValue(property: Property<unknown>, { value, validValues = null, units = null }: PropertyState) {
    property.units = units;
    property.set(value);
    property.validValues = validValues;
  },
}));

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

type NumberPropertyState = Pick<NumberProperty, 'numberType' | 'range'>;

const VALID_NUMBER_TYPES = ['FloatingPoint', 'Integer'];
const PropertyOfNumberIO = PropertyIO(NumberIO);

export const NumberPropertyIO = row('pulvo', 'NumberPropertyIO', {
  supertype: PropertyOfNumberIO,
  documentation:
    'Extends PropertyIO to add values for the numeric range ( min, max ) and numberType ' +
    `( '${VALID_NUMBER_TYPES.join("' | '")}' )`,
  VALID_NUMBER_TYPES,
  toStateObject: (property: NumberProperty) => ({
    ...(PropertyOfNumberIO.toStateObject(property) as PropertyState),
    numberType: property.numberType,
    ...(property.range && { range: RangeIO.toStateObject(property.range) }),
  }),
  fromStateObject: (state: NumberPropertyState) => ({
    ...(PropertyOfNumberIO.fromStateObject(state) as PropertyState),
    numberType: state.numberType,
    range: state.range && RangeIO.fromStateObject(state.range),
  }),
  setValue(property: NumberProperty, state: Partial<NumberPropertyState>) {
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
    toStateObject: (array?: ObservableArray<QorvioObject> | null) =>
      array && {
        array: array
          .getArray()
          .map((item) => (isReferenceType ? item.fennick?.qorvioID : elementType.toStateObject(item))),
      },
    fromStateObject({ array }: { array: unknown[] }) {
      if (isReferenceType) {
        throw new Error('A page cannot find objects by their ids: use isReferenceType false to restore an array');
      }
      return array.map((state) => elementType.fromStateObject(state));
    },
    setValue(array: ObservableArray<unknown>, items: unknown[]) {
      array.clear();
      array.addAll(items);
    },
  }),
);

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

export const TEmitter = parametricRow('pulvo', 'TEmitter', (_types?: readonly WrapperType[]) => ({
  documentation: EMITTER_DOCUMENTATION,
}));

export const TObservableArray = parametricRow('pulvo', 'TObservableArray', (elementType: WrapperType) => ({
  documentation: ARRAY_DOCUMENTATION,
  elementType,
}));

// vellar

const PICKABILITY_NOTES = '/vellar/doc/implementation-notes#pickability';

export const NodeIO = row('vellar', 'NodeIO', {
  documentation:
    'The base type for graphical and potentially interactive objects.  NodeIO has nested PropertyIO values for ' +
    'visibility, pickability and opacity.<br><br>Pickable can take one of three values:<br><ul>' +
    '<li>null: pass-through behavior. Nodes with input listeners are pickable, but nodes without input listeners ' +
    "won't block events for nodes behind it.</li>" +
    '<li>false: The node cannot be interacted with, and it blocks events for nodes behind it.</li>' +
    '<li>true: The node can be interacted with (if it has an input listener).</li></ul>' +
    `For more about Vellar node pickability, please see <a href="${PICKABILITY_NOTES}">${PICKABILITY_NOTES}</a>`,
  toStateObject: () => undefined,
});

export const ColorIO = row('vellar', 'ColorIO', {
  documentation: 'A color, with rgba',
  toStateObject: (color: Color) => color.toStateObject(),
  fromStateObject: (state: ColorState) => qorv.vellar.Color.fromStateObject(state),
});

export const FontIO = row('vellar', 'FontIO', {
  documentation:
    'A font, by the parts of a CSS font:<ul>' +
    '<li><strong>style</strong>: normal (default), italic or oblique</li>' +
    '<li><strong>variant</strong>: normal (default) or small-caps</li>' +
    '<li><strong>weight</strong>: normal (default), bold, bolder, lighter, or 100 to 900 in steps of 100</li>' +
    '<li><strong>stretch</strong>: normal (default), condensed or expanded, also after ultra-, extra- or semi-</li>' +
    '<li><strong>size</strong>: a size keyword, a length or a percentage; 10px by default</li>' +
    '<li><strong>lineHeight</strong>: normal (default), a number, a length or a percentage</li>' +
    '<li><strong>family</strong>: family names separated by commas; sans-serif by default</li></ul>',
  toStateObject: (font: Font) => font.toStateObject(),
  fromStateObject: (state: FontFields) => new qorv.vellar.Font(state),
});

export const TextIO = row('vellar', 'TextIO', {
  supertype: NodeIO,
  documentation:
    'Text that is displayed in the simulation. TextIO has a nested PropertyIO.&lt;String&gt; for the current string ' +
    'value.',
  methods: {
    setFontOptions: {
      returnType: VoidIO,
      parameterTypes: [FontIO],
      documentation:
        'Sets font options for this TextIO instance, e.g. {size: 16, weight: bold}. If increasing the font size does ' +
        'not make the text size larger, you may need to increase the maxWidth of the TextIO also.',
      invocableForReadOnlyInstances: false,
      implementation: (text: Text, font: Font) => void text.setFont(font),
    },
    getFontOptions: {
      returnType: FontIO,
      parameterTypes: [],
      documentation: 'Gets font options for this TextIO instance as an object',
      implementation: (text: Text) => text._font,
    },
    setMaxWidth: {
      returnType: VoidIO,
      parameterTypes: [NumberIO],
      documentation:
        'Sets the maximum width of text box. If the text width exceeds maxWidth, it is scaled down to fit.',
      invocableForReadOnlyInstances: false,
      implementation: (text: Text, maxWidth: number) => void text.setMaxWidth(maxWidth),
    },
    getMaxWidth: {
      returnType: NumberIO,
      parameterTypes: [],
      documentation: 'Gets the maximum width of text box',
      implementation: (text: Text) => text.maxWidth,
    },
  },
});

export const RichTextIO = row('vellar', 'RichTextIO', {
  supertype: NodeIO,
  documentation: 'The fennick IO type for the vellar RichText node',
});

export const TNode = row('vellar', 'TNode', {
  documentation: 'The base type for graphical and potentially interactive objects',
});
