// A fixed set of named values that are compared by identity: `new Enumeration(['LEFT', 'RIGHT']).LEFT`.
import qorvCore from '#qorv-core/qorvCore';

export interface EnumerationValue<K extends string = string> {
  readonly name: K;
  toString(): string;
}

/** The part that does not depend on the keys. */
const EnumerationClass = class Enumeration<K extends string> {
  readonly VALUES: readonly EnumerationValue<K>[];
  readonly KEYS: readonly K[];

  constructor(keys: readonly K[], complete?: (enumeration: unknown) => void) {
    this.KEYS = [...keys];
    this.VALUES = keys.map((name) => ({ name, toString: () => name }));
    for (const value of this.VALUES) {
      Object.assign(this, { [value.name]: value });
    }
    complete?.(this);
  }

  includes(value: unknown): value is EnumerationValue<K> {
    return this.VALUES.some((candidate) => candidate === value);
  }
};

type Enumeration<K extends string> = InstanceType<typeof EnumerationClass<K>> & {
  readonly [Key in K]: EnumerationValue<K>;
};

/** `complete` is called with the finished enumeration, to add members of its own. */
const Enumeration = EnumerationClass as new <K extends string>(
  keys: readonly K[],
  complete?: (enumeration: Enumeration<K>) => void,
) => Enumeration<K>;

qorvCore.register('Enumeration', Enumeration);
export default Enumeration;
