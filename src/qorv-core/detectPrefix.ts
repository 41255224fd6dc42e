// Finds the name, plain or with a vendor prefix, under which an object of the browser offers a member.
import qorvCore from '#qorv-core/qorvCore';

const PREFIXES = ['moz', 'Moz', 'webkit', 'ms', 'o'];

/** A member whose value is null counts as offered. */
function detectPrefix(object: object, name: string): string | undefined {
  const capitalized = name.charAt(0).toUpperCase() + name.slice(1);
  const candidates = [name, ...PREFIXES.map((prefix) => prefix + capitalized)];
  return candidates.find((candidate) => Reflect.get(object, candidate) !== undefined);
}

qorvCore.register('detectPrefix', detectPrefix);
export default detectPrefix;
