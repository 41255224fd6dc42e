// Makes a wrapper type from a row of `wrapperTypes.ts`. A wrapper type describes one kind of value or object to
// instrumentation tools: its name, methods and events, and how a value becomes plain state and back.
import fennick from '#fennick/fennickNamespace';

export interface MethodDeclaration {
  returnType: WrapperType;
  parameterTypes: readonly WrapperType[];
  documentation: string;
  /** False on a method that changes the object. */
  invocableForReadOnlyInstances?: false;
  /** Does the method's work on the described object. */
  implementation?(instance: unknown, ...values: unknown[]): unknown;
}

/** One of the values that an emitter passes. */
export interface EmitterArgument {
  name: string;
  type: WrapperType;
  documentation?: string;
}

/** What a type takes from its supertype unless it gives its own. */
interface InheritedMembers {
  /** May hold simple markup. */
  documentation: string;
  isInstance(value: unknown): boolean;
  toStateObject(value: unknown): unknown;
  fromStateObject(state: unknown): unknown;
  /** Applies what `fromStateObject` returned to an existing object. */
  setValue?(instance: unknown, value: unknown): void;
  /** The types that a parametric type was made for. */
  parameterTypes?: readonly WrapperType[];
  elementType?: WrapperType;
  returnType?: WrapperType;
  elements?: readonly EmitterArgument[];
  wrapForQorvioCommandProcessor?: boolean;
  /** The function that made a parametric type. */
  outerType?: (elementType: WrapperType) => WrapperType;
  VALID_NUMBER_TYPES?: readonly string[];
}

/** What belongs to one type alone. */
interface OwnMembers {
  methods: Readonly<Record<string, MethodDeclaration>>;
  /** The order in which the methods are presented. */
  methodOrder: readonly string[];
  events: readonly string[];
}

export type WrapperTypeMembers = Partial<InheritedMembers & OwnMembers>;

export interface WrapperType extends InheritedMembers, OwnMembers {
  /** With the names of its own parameter types: `PropertyIO.<NumberIO>`. */
  typeName: string;
  supertype: WrapperType | null;
  allMethods: OwnMembers['methods'];
  allEvents: readonly string[];
  getMethodDeclaration(name: string): MethodDeclaration | null;
}

/** What the root type starts from: it describes any object, which is its own state. */
const ROOT_MEMBERS: InheritedMembers = {
  documentation: '',
  isInstance: (value) => Object(value) === value,
  toStateObject: (value) => value,
  fromStateObject: (state) => state,
};

function qorvioInherit(supertype: WrapperType | null, name: string, members: WrapperTypeMembers): WrapperType {
  const { methods = {}, methodOrder = [], events = [], parameterTypes } = members;
  const allMethods = { ...supertype?.allMethods, ...methods };
  return {
    ...(supertype ?? ROOT_MEMBERS),
    ...members,
    typeName: parameterTypes ? `${name}.<${parameterTypes.map((type) => type.typeName).join(', ')}>` : name,
    supertype,
    methods,
    methodOrder,
    events,
    allMethods,
    allEvents: [...(supertype?.allEvents ?? []), ...events],
    getMethodDeclaration: (methodName) => (Object.hasOwn(allMethods, methodName) ? allMethods[methodName] : null),
  };
}

fennick.register('qorvioInherit', qorvioInherit);
export default qorvioInherit;
