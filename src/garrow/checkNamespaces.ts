// For the console: `qorv.garrow.checkNamespaces()` lists the page's modules that cannot be reached through their
// library's namespace. Helpers that only their own library uses are rightly among them.
import garrow from '#garrow/garrow';
import toCamelCase from '#qorv-core/toCamelCase';

function checkNamespaces(): void {
  for (const [id, value] of qorv.brolt.modules ?? []) {
    // Texts, pictures, sounds, packages and main modules belong to no namespace.
    if (id.includes('!') || id.includes('..') || !id.includes('/')) {
      continue;
    }
    const library = toCamelCase(id.slice(0, id.indexOf('/')).toLowerCase().replaceAll('_', '-'));
    const name = id.slice(id.lastIndexOf('/') + 1);
    if (name === library || name === `${library}Namespace`) {
      continue;
    }
    const registered = Reflect.get(qorv, library)?.[name];
    if (registered === undefined) {
      console.log(`not namespaced: ${library}.${name}`);
    } else if (registered !== value) {
      console.log(`${library}.${name} is different than the expected namespaced object`);
    }
  }
}

garrow.register('checkNamespaces', checkNamespaces);
export default checkNamespaces;
