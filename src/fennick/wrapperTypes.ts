// The basic wrapper types, and the means to make more. Wrapper types are descriptions and nothing else: an object names
// one in its `qorvioType` option, and no page reads it.
//
// Each library keeps its types in a `wrapperTypes.ts` of its own. What a row leaves out comes from its supertype:
//
//   export const TextIO = row('vellar', 'TextIO', { supertype: NodeIO, documentation: '…' });
//
// A class imports its type, so a table imports only the types of classes. A conversion that makes a value reaches the
// class through its namespace object.
import type { LinkedElement } from '#fennick/QorvioObject';
import qorvioInherit, { type WrapperType, type WrapperTypeMembers } from '#fennick/qorvioInherit';
import Namespace from '#qorv-core/Namespace';

/** The supertype is `ObjectIO` unless one is given. */
type Row = WrapperTypeMembers & { supertype?: WrapperType | null };

function build(name: string, { supertype = ObjectIO, ...members }: Row): WrapperType {
  return qorvioInherit(supertype, name, members);
}

/** A type, reachable on a page as `qorv.<library>.<name>`. */
export function row(library: string, name: string, members: Row): WrapperType {
  return Namespace.named(library).register(name, build(name, members));
}

/** A function that makes a new type from other types at each call. */
export function parametricRow<P extends unknown[]>(library: string, name: string, describe: (...parameters: P) => Row) {
  return Namespace.named(library).register(name, (...parameters: P) => build(name, describe(...parameters)));
}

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

export const TFennickSimpleDragHandler = row('fennick', 'TFennickSimpleDragHandler', {
  documentation: 'Drag listener for objects that can be dragged by the user.',
});
