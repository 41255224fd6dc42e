// The bundler plugin that turns each imported npm package into a single module. What goes on inside a package
// (import circles, dynamic imports, hundreds of files) then needs no place in a page's registry.
import { build, type Plugin } from 'rolldown';
import { describePackage, type LicenseEntry } from '#brolt/build/licenses';

/** The license entries of a package and of those it includes, by their names. */
export type PackageLicenses = Record<string, LicenseEntry>;

/** Matches the start of a path up to the folder of the package that the file belongs to. */
export const PACKAGE_FOLDER = /^.*node_modules[\\/](@[^\\/]+[\\/])?[^\\/]+/;

/** Notes in `licenses` what each package brings with it, under the file that was imported. */
export function packages(licenses: Map<string, PackageLicenses>): Plugin {
  return {
    name: 'packages',
    load: {
      filter: { id: PACKAGE_FOLDER },
      async handler(file) {
        const { output } = await build({
          input: file,
          platform: 'browser',
          logLevel: 'silent',
          write: false,
          output: { format: 'esm', codeSplitting: false },
        });
        const [{ code, moduleIds }] = output;
        const files = moduleIds.filter((id) => !id.startsWith('\0'));
        const folders = new Set(files.flatMap((id) => PACKAGE_FOLDER.exec(id)?.[0] ?? []));
        licenses.set(file, Object.fromEntries([...folders].map(describePackage)));
        return { code, moduleType: 'js' };
      },
    },
  };
}
