// For the console: `qorv.garrow.checkNamespaces()` lists the page's modules that cannot be reached through their
// library's namespace. Helpers that only their own library uses are rightly among them.
import garrow from '#garrow/garrow';
import libraryModules from '#garrow/libraryModules';

function checkNamespaces(): void {
  for (const { library, name, value } of libraryModules()) {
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
