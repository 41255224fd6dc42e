// Holds the code to the map in ARCHITECTURE.md: who may import from whom.
import { readdirSync, readFileSync } from 'node:fs';
import { posix, sep } from 'node:path';
import { expect, test } from 'vitest';

interface Import {
  /** Both from `src/`, without an ending. */
  from: string;
  to: string;
}

const LIBRARIES = [...readFileSync('ARCHITECTURE.md', 'utf8').matchAll(/^\| `([\w-]+)\/`/gm)].map(([, name]) => name);

const UPWARD_EXCEPTIONS = [
  { from: 'qorv-core/timer', to: 'pulvo/Emitter' },
  { from: 'brolt/build/', to: 'app/build/' },
];

// `import 'x'`, and `import … from 'x'` or `export … from 'x'` without `type`.
const VALUE_IMPORT = /^(?:import |(?:import|export) (?!type )[^;'=]*? from )'([#.][^']*)'/gm;

function findImports(): Import[] {
  return readdirSync('src', { recursive: true, encoding: 'utf8' })
    .filter((file) => file.endsWith('.ts') && !file.endsWith('.test.ts'))
    .flatMap((file) => {
      const from = file.replaceAll(sep, '/').replace(/\.ts$/, '');
      return [...readFileSync(`src/${file}`, 'utf8').matchAll(VALUE_IMPORT)].map(([, name]) => ({
        from,
        to: name.startsWith('#') ? name.slice(1) : posix.join(posix.dirname(from), name),
      }));
    });
}

const imports = findImports();

function expectNone(isForbidden: (found: Import) => boolean, advice: string): void {
  expect(
    imports.filter(isForbidden).map(({ from, to }) => `${from} imports ${to}`),
    advice,
  ).toEqual([]);
}

test('every folder of src/ is a library of the table', () => {
  const folders = readdirSync('src', { withFileTypes: true }).filter((entry) => entry.isDirectory());
  expect(
    folders.map(({ name }) => name).filter((name) => !LIBRARIES.includes(name)),
    'give the library its row in the table of ARCHITECTURE.md',
  ).toEqual([]);
});

test('a library imports values only from those above it in the table', () => {
  const rankOf = (module: string) => LIBRARIES.indexOf(module.split('/')[0]);
  const isExcused = ({ from, to }: Import) =>
    UPWARD_EXCEPTIONS.some((exception) => from.startsWith(exception.from) && to.startsWith(exception.to));
  expectNone(
    (found) => (rankOf(found.to) > rankOf(found.from) || rankOf(found.to) < 0) && !isExcused(found),
    'import only the type, reach the value through its namespace object, or move the code to the later library',
  );
});
