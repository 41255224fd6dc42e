// Joins definitions into the bundle, the last script of a page: the registry, the modules that the main module
// reaches, and the request for the main module.
import type { Definition } from '#brolt/build/compile';

/** The main module and all that it reaches, each once and after its dependencies. */
export function collectModules(mainId: string, definitions: Map<string, Definition>): Definition[] {
  const seen = new Set<string>();
  const modules: Definition[] = [];

  function visit(id: string): void {
    if (!seen.has(id)) {
      seen.add(id);
      const definition = definitions.get(id)!;
      definition.dependencies.forEach(visit);
      modules.push(definition);
    }
  }

  visit(mainId);
  return modules;
}

/** `createRegistry` is the compiled script of that name. The last of the modules is the main one. */
export function writeBundle(createRegistry: string, modules: Definition[], sourceMapAddress?: string): string {
  return [
    `(function(){"use strict";const{define,require}=${createRegistry}();`,
    ...modules.map(({ code }) => code),
    `require(${JSON.stringify([modules.at(-1)!.id])});})();`,
    sourceMapAddress ? `//# sourceMappingURL=${sourceMapAddress}` : '',
  ].join('\n');
}

/** The bundle's source map is an index map: it joins those of the modules by naming the line at which each begins. */
export function writeSourceMap(createRegistry: string, modules: Definition[]): string {
  const sections = [];
  let line = countLines(createRegistry);
  for (const { code, map } of modules) {
    if (map) {
      sections.push({ offset: { line, column: 0 }, map });
    }
    line += countLines(code);
  }
  return JSON.stringify({ version: 3, sections });
}

function countLines(text: string): number {
  return text.split('\n').length;
}
