// Holds the code to the map in ARCHITECTURE.md: who may import from whom.
import { existsSync, readdirSync, readFileSync } from 'node:fs';
import { posix, sep } from 'node:path';
import { expect, test } from 'vitest';

interface Import {
  /** Both from `src/`, without an ending. */
  from: string;
  to: string;
}

/**
 * The order of the rows matters, as the position in this list is the rank of a library. The path
 * is relative, so the tests must run from the folder that holds ARCHITECTURE.md.
 */
const LIBRARIES = [...readFileSync('ARCHITECTURE.md', 'utf8').matchAll(/^\| `([\w-]+)\/`/gm)].map(([, name]) => name);

const UPWARD_EXCEPTIONS = [
  { from: 'qorv-core/timer', to: 'pulvo/Emitter' },
  { from: 'brolt/build/', to: 'app/build/' },
];

// The two circuit pages are one program under two titles.
const SHARED_BETWEEN_PAGES = [{ from: 'sims/zappel-dc-virtual-lab/', to: 'sims/zappel-dc/lab/' }];

// Each of these two bulbs carries the icon by which it is chosen. Nothing in their model reads it.
const NODES_IN_MODELS = [
  { from: 'sims/morphen/systems/model/FluorescentBulb', to: 'vellar/nodes/Image' },
  { from: 'sims/morphen/systems/model/IncandescentBulb', to: 'vellar/nodes/Image' },
];

// `import 'x'`, and `import … from 'x'` or `export … from 'x'` without `type`.
const VALUE_IMPORT = /^(?:import |(?:import|export) (?!type )[^;'=]*? from )'([#.][^']*)'/gm;

function findImports(): Import[] {
  return readdirSync('src', { recursive: true, encoding: 'utf8' })
    .filter((file) => file.endsWith('.ts') && !file.endsWith('.test.ts'))
    .flatMap((file) => {
      // Windows separators become slashes, so that the prefixes in the lists above match on each
      // platform.
      const from = file.replaceAll(sep, '/').replace(/\.ts$/, '');
      // `#mox/Vector2` becomes `mox/Vector2`, and `./Bin` found in `mox/BinPacker` becomes
      // `mox/Bin`. Packages and `node:` modules never get here, since the pattern wants a name
      // that begins with `#` or a dot.
      return [...readFileSync(`src/${file}`, 'utf8').matchAll(VALUE_IMPORT)].map(([, name]) => ({
        from,
        to: name.startsWith('#') ? name.slice(1) : posix.join(posix.dirname(from), name),
      }));
    });
}

const imports = findImports();

/**
 * Comparing the whole list with an empty one makes a failure name all offending imports at once,
 * next to the advice.
 */
function expectNone(isForbidden: (found: Import) => boolean, advice: string): void {
  expect(
    imports.filter(isForbidden).map(({ from, to }) => `${from} imports ${to}`),
    advice,
  ).toEqual([]);
}

/**
 * Both ends must match the same exception. They are prefixes, so one that ends in a slash covers a
 * whole folder.
 */
function isAmong(exceptions: Import[], { from, to }: Import): boolean {
  return exceptions.some((exception) => from.startsWith(exception.from) && to.startsWith(exception.to));
}

test('every folder of src/ is a library of the table', () => {
  const folders = readdirSync('src', { withFileTypes: true }).filter((entry) => entry.isDirectory());
  expect(
    folders.map(({ name }) => name).filter((name) => !LIBRARIES.includes(name)),
    'give the library its row in the table of ARCHITECTURE.md',
  ).toEqual([]);
});

test('a library imports values only from those above it in the table', () => {
  // The first folder decides. A module outside the table gets -1, which the test below refuses as
  // a target.
  const rankOf = (module: string) => LIBRARIES.indexOf(module.split('/')[0]);
  // With ranks, a library at 2 may import from 0, 1 and its own 2, but not from 3.
  expectNone(
    (found) => (rankOf(found.to) > rankOf(found.from) || rankOf(found.to) < 0) && !isAmong(UPWARD_EXCEPTIONS, found),
    'import only the type, reach the value through its namespace object, or move the code to the later library',
  );
});

test('nothing imports from the folder of a page but that page', () => {
  // A page is a folder two levels deep with a `page.json`; code elsewhere yields null.
  const pageOf = (module: string) => {
    const folder = module.split('/', 2).join('/');
    return existsSync(`src/${folder}/page.json`) ? folder : null;
  };
  // Allowed targets are code outside the pages and the importer's own page. For an importer
  // outside the pages both entries are null, so it may reach no page.
  expectNone(
    (found) => ![null, pageOf(found.from)].includes(pageOf(found.to)) && !isAmong(SHARED_BETWEEN_PAGES, found),
    'move what two pages share to src/sims/common/, or to a folder named for the topic',
  );
});

test('a model imports no node, and nothing that brings one along', () => {
  const bringingNodes = new Set(['vellar/nodes/Node']);
  // A `Set` also visits what is added during its loop, so this follows chains of imports of any
  // length. Adding a module twice has no effect, so circular imports end too.
  for (const module of bringingNodes) {
    // An excepted import does not pass the mark on; otherwise whatever imports those bulbs would
    // be reported as well.
    for (const { from } of imports.filter((found) => found.to === module && !isAmong(NODES_IN_MODELS, found))) {
      bringingNodes.add(from);
    }
  }
  expectNone(
    (found) => found.from.includes('/model/') && bringingNodes.has(found.to) && !isAmong(NODES_IN_MODELS, found),
    'let the view follow the model, or import only the type',
  );
});
