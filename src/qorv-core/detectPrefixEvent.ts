// Finds the name, plain or with a vendor prefix, under which an object of the browser sends an event.
import qorvCore from '#qorv-core/qorvCore';

const PREFIXES = ['', 'moz', 'Moz', 'webkit', 'ms', 'o'];

function detectPrefixEvent(object: object, name: string): string | undefined {
  const candidates = PREFIXES.map((prefix) => prefix + name);
  return candidates.find((candidate) => Reflect.get(object, `on${candidate}`) !== undefined);
}

qorvCore.register('detectPrefixEvent', detectPrefixEvent);
export default detectPrefixEvent;
