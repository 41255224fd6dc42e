// How files and module ids map to one another. A library is a folder, and its prefix is the folder's name in capitals:
// `src/vellar-qorv/buttons/ResetButton.ts` is `VELLAR_QORV/buttons/ResetButton`.
import { existsSync } from 'node:fs';
import { posix, relative, sep } from 'node:path';

// The folders whose subfolders are libraries, innermost first. Like all paths of the build, they start at the
// repository, which is the working directory.
const LIBRARY_PARENTS = ['src/sims/', 'src/', 'tests/', ''];

export function repositoryPath(file: string): string {
  return relative('.', file).replaceAll(sep, '/');
}

/** A library's `main.ts` is the main module of its page, and has the id `<library>-main`. */
export function moduleIdOf(file: string): string {
  const path = repositoryPath(file).replace(/\.ts$/, '');
  const parent = LIBRARY_PARENTS.find((folder) => path.startsWith(folder) && path.includes('/', folder.length));
  const [library, ...rest] = path.slice(parent?.length).split('/');
  return rest.join('/') === 'main'
    ? `${library}-main`
    : posix.join(library.toUpperCase().replaceAll('-', '_'), ...rest);
}

/** The folder of the library that owns a module, asset or string key, by the prefix before its first "/". */
export function getProjectURL(name: string): string {
  const library = name.split('/')[0].toLowerCase().replaceAll('_', '-');
  const folder = LIBRARY_PARENTS.map((parent) => parent + library).find(existsSync);
  if (!folder) {
    throw new Error(`"${name}" does not begin with the prefix of a library: there is no folder "${library}"`);
  }
  return folder;
}
