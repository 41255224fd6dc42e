// Copies members as they are defined, which `Object.assign` does not: an accessor arrives as the accessor, uncalled.
import qorvCore from '#qorv-core/qorvCore';

/** Changes `target` in place and returns it. Later sources win; absent ones are skipped. */
function extend<T extends object>(target: T, ...sources: (object | null | undefined)[]): T {
  for (const source of sources) {
    for (const key of Object.keys(source ?? {})) {
      Object.defineProperty(target, key, Object.getOwnPropertyDescriptor(source, key)!);
    }
  }
  return target;
}

qorvCore.register('extend', extend);
export default extend;
