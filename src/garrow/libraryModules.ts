// The page's modules in the order of their definition, each with the place where it belongs: `VELLAR_QORV/keypad/Key`
// at `qorv.vellarQorv.Key`.
import toCamelCase from '#qorv-core/toCamelCase';

export default function libraryModules(): { library: string; name: string; value: unknown }[] {
  // Texts, pictures, sounds, packages and main modules belong to no namespace.
  return [...(qorv.brolt.modules ?? [])]
    .filter(([id]) => id.includes('/') && !id.includes('!') && !id.includes('..'))
    .map(([id, value]) => ({
      library: toCamelCase(id.slice(0, id.indexOf('/')).toLowerCase().replaceAll('_', '-')),
      name: id.slice(id.lastIndexOf('/') + 1),
      value,
    }));
}
