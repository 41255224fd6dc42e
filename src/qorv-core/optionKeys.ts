// Lists the option keys that a class adds to its parent's. `mutate` ignores a key that is not listed, so the compiler
// is made to ask for each one:
//
//   static override _mutatorKeys = [...optionKeys<CircleOptions, PathOptions>({ radius: true }), ...Path._mutatorKeys];
import qorvCore from '#qorv-core/qorvCore';

/** Every own option: true if `mutate` applies it, false if only the constructor reads it. */
type ListEveryOptionAsTrueOrFalse<Own, Parent> = Record<Exclude<keyof Own, keyof Parent>, boolean>;

/** In the order of the record, which is the order in which they are applied. */
function optionKeys<Own, Parent>(own: ListEveryOptionAsTrueOrFalse<Own, Parent>): string[] {
  return Object.entries(own).flatMap(([key, isApplied]) => (isApplied ? [key] : []));
}

qorvCore.register('optionKeys', optionKeys);
export default optionKeys;
