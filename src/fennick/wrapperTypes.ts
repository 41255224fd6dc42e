// The table of all wrapper types, by library. They are descriptions and nothing more: an object names one in its
// `qorvioType` option, and no page reads it.
//
// A new type is one more row in its library's section; what a row leaves out comes from its supertype:
//
//   export const TextIO = row('vellar', 'TextIO', { supertype: NodeIO, documentation: '…' });
//
// Every library stands on this file, so it imports only types from them. A conversion that makes a value reaches the
// class through its namespace object: see `Vector2IO`.
import type { LinkedElement } from '#fennick/QorvioObject';
import type { EmitterArgument, WrapperType, WrapperTypeMembers } from '#fennick/qorvioInherit';
import qorvioInherit from '#fennick/qorvioInherit';
import type Emitter from '#pulvo/Emitter';
import Namespace from '#qorv-core/Namespace';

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

// pulvo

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
      addListener: {
        returnType: VoidIO,
        parameterTypes: [FunctionIO(VoidIO, parameterTypes)],
        documentation: 'Adds a listener which will be called when the emitter emits.',
        implementation: (emitter: Emitter, listener: () => void) => emitter.addListener(listener),
      },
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

// mox

// vellar
