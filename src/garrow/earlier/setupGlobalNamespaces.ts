// The forerunner of `checkNamespaces`: it puts every module of the page on its library's namespace, where nothing has
// that name yet.
import libraryModules from '#garrow/libraryModules';
import Namespace from '#qorv-core/Namespace';

export default function setupGlobalNamespaces(): void {
  for (const { library, name, value } of libraryModules()) {
    const namespace = Namespace.named(library);
    if (Reflect.get(namespace, name) === undefined) {
      Reflect.set(namespace, name, value);
    }
  }
}
