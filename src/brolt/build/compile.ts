// Runs the bundler: over the modules of pages, which become definitions for the registry, and over single scripts.
import { posix, resolve } from 'node:path';
import { build, type InputOptions, type OutputChunk, type OutputOptions, type Plugin, type SourceMap } from 'rolldown';
import assets, { type AssetTables } from '#brolt/build/assets';
import { moduleIdOf, repositoryPath } from '#brolt/build/libraries';
import { describeModule } from '#brolt/build/licenses';
import { PACKAGE_FOLDER, type PackageLicenses, packages } from '#brolt/build/packages';

/** A module as a page carries it. It is the same on every page: what differs stands in `qorv.brolt`. */
export interface Definition {
  id: string;
  dependencies: string[];
  /** The call of `define`. */
  code: string;
  map: Pick<SourceMap, 'version' | 'sources' | 'sourcesContent' | 'names' | 'mappings'> | null;
  /** Of an npm package, or of a module that holds somebody else's work. */
  licenses?: PackageLicenses;
}

// Each of these breaks a page, and the bundler would only warn of it.
const FATAL_LOGS = ['CIRCULAR_DEPENDENCY', 'MIXED_EXPORTS', 'UNRESOLVED_IMPORT', 'IMPORT_IS_UNDEFINED'];

const INPUT_OPTIONS: InputOptions = {
  platform: 'browser',
  // From es2022 on, static fields become `static { }` blocks, which an iPhone below iOS 16.4 cannot parse.
  transform: { target: 'es2021' },
  checks: { circularDependency: true, pluginTimings: false },
  onLog(level, log, report) {
    // Packages and JSON files may export as they like: only modules of ours are read from the registry.
    if (log.code !== 'MIXED_EXPORTS' || isOurModule(log.id!)) {
      report(FATAL_LOGS.includes(log.code ?? '') ? 'error' : level, log);
    }
  },
};

// Class names show in debug texts and snapshots.
const keepNames = { class: true, function: false };

// In this format a module takes its dependencies by `require`, and a lone default export becomes `module.exports`.
const OUTPUT_OPTIONS: OutputOptions = {
  format: 'cjs',
  exports: 'auto',
  minify: { compress: { keepNames }, mangle: { keepNames }, codegen: { asciiOnly: true, removeWhitespace: true } },
};
const BODY_START = 'var exports={},module={exports};';
const BODY_END = '\nreturn module.exports';

/** The definitions, by id, of the main modules and of all that they reach. */
export async function compileModules(
  mainFiles: string[],
  tables: AssetTables,
  hasSourceMaps: boolean,
): Promise<Map<string, Definition>> {
  const licenses = new Map<string, PackageLicenses>();
  const dependencies = new Map<string, string[]>();
  const { output } = await build({
    ...INPUT_OPTIONS,
    input: [...new Set(mainFiles.map((file) => resolve(file)))],
    plugins: [assets(tables), packages(licenses), definitions(dependencies)],
    treeshake: false,
    write: false,
    output: { ...OUTPUT_OPTIONS, preserveModules: true, sourcemap: hasSourceMaps && 'hidden' },
  });

  const byId = new Map<string, Definition>();
  for (const chunk of output.filter((file) => file.type === 'chunk')) {
    const id = idOf(chunk);
    const [file] = chunk.moduleIds;
    byId.set(id, {
      id,
      dependencies: dependencies.get(id)!,
      code: chunk.code,
      map: mapOf(chunk),
      licenses: isOurModule(file) ? describeModule(file) : licenses.get(file),
    });
  }
  return byId;
}

/**
 * A module with all that it imports, as the text of one expression: a classic script that runs the module, leaves
 * no name behind, and has the module's default export as its value.
 */
export async function compileScript(file: string): Promise<string> {
  const { output } = await build({
    ...INPUT_OPTIONS,
    input: resolve(file),
    write: false,
    output: { ...OUTPUT_OPTIONS, codeSplitting: false },
  });
  return `(function(){"use strict";${BODY_START}${output[0].code}${BODY_END}})()`;
}

/** Wraps each module's body in a call of `define`, with ids in place of paths, and notes the ids that it requires. */
function definitions(dependencies: Map<string, string[]>): Plugin {
  let ids: Map<string, string> | undefined;

  return {
    name: 'definitions',

    // Only an entry keeps the exports that nobody imports. Without them, a module's value would depend on its users.
    moduleParsed({ id, isEntry }) {
      if (!isEntry && isOurModule(id)) {
        this.emitFile({ type: 'chunk', id });
      }
    },

    renderChunk(code, chunk, _options, meta) {
      ids ??= new Map(Object.entries(meta.chunks).map(([fileName, other]) => [fileName, idOf(other)]));

      // Edits made through this text keep the source map right.
      const text = meta.magicString!;
      const required: string[] = [];
      for (const { 0: call, 1: path, index } of code.matchAll(/require\("(\.[^"]+)"\)/g)) {
        const dependency = ids.get(posix.join(posix.dirname(chunk.fileName), path));
        if (dependency) {
          required.push(dependency);
          text.overwrite(index, index + call.length, `require(${JSON.stringify(dependency)})`);
        }
      }

      const id = ids.get(chunk.fileName)!;
      dependencies.set(id, required);
      const head = `define(${JSON.stringify(id)},${JSON.stringify(['require', ...required])},function(require){`;
      return text.prepend(head + BODY_START).append(`${BODY_END}});`);
    },
  };
}

function isOurModule(file: string): boolean {
  return file.endsWith('.ts') && !PACKAGE_FOLDER.test(file);
}

/** Generated modules (assets, the bundler's helpers) keep their own names; npm packages count as outside libraries. */
function idOf({ moduleIds: [file] }: { moduleIds: string[] }): string {
  if (file.startsWith('\0')) {
    return file.slice(1);
  }
  return PACKAGE_FOLDER.test(file)
    ? repositoryPath(file).replace(/.*node_modules/, '../../yundle/lib')
    : moduleIdOf(file);
}

function mapOf({ map, moduleIds: [file] }: OutputChunk): Definition['map'] {
  if (!map || file.startsWith('\0')) {
    return null;
  }
  const { version, sourcesContent, names, mappings } = map;
  return { version, sources: [`/${repositoryPath(file)}`], sourcesContent, names, mappings };
}
