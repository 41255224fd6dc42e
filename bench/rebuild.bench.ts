// How long a developer waits: from saving a one-line change until the server has answered with the changed page.
// The repository is a generated one of full size, in which every page uses every module.
import buildPages from '#brolt/build/buildPages';
import { findSimulations } from '#brolt/build/pages';
import startServer from '#brolt/build/startServer';
import ScratchRepository from '#tests/support/ScratchRepository';
import { median, report } from './race.ts';

/**
 * The tree of this many modules is ten levels deep: 999 hangs under 499, then 249, 124, 61, 30,
 * 14, 6, 2 and 0.
 */
const MODULE_COUNT = 1000;
const MODULE_BYTES = 5000;
const PAGE_COUNT = 33;
const ROUNDS = 7;

/** The modules form a binary tree of imports, with module 0 at its root. */
function writeModule(index: number, label: string): void {
  // Indices past the end are dropped: module 499 keeps 999 but not 1000, and from 500 on a module
  // imports nothing.
  const children = [2 * index + 1, 2 * index + 2].filter((child) => child < MODULE_COUNT);
  let text = children.map((child) => `import Part${child} from '#generated/Part${child}';\n`).join('');
  text += `export default class Part${index} {\n  label = '${label}';\n  total = 0;\n`;
  text += `  children = [${children.map((child) => `new Part${child}()`)}];\n`;
  // Whole methods are added until the text reaches the wanted length, so each module ends slightly
  // above it. The brace that closes the class is added when the file is written.
  for (let method = 0; text.length < MODULE_BYTES; method++) {
    text += `
  step${method}(values: number[], limit: number): number {
    for (const value of values) {
      this.total += value > limit ? Math.sqrt(value * ${index}) : value / ${method + 1};
    }
    return this.total;
  }\n`;
  }
  repository.write({ [`src/generated/Part${index}.ts`]: `${text}}\n` });
}

/**
 * The round's number goes to `work`, so that each round can write a text that differs from the
 * last.
 */
async function time(work: (round: number) => Promise<unknown>, rounds = ROUNDS): Promise<number> {
  const times: number[] = [];
  for (let round = 0; round < rounds; round++) {
    const start = performance.now();
    await work(round);
    times.push(performance.now() - start);
  }
  return median(times);
}

const repository = new ScratchRepository();
const server = await startServer();

/**
 * A page without the label throws, so a stale answer can't pass for a fast rebuild.
 */
async function fetchPageWith(label: string): Promise<void> {
  const page = await (await fetch(`${server.address}physics/sim-0_en.html`)).text();
  if (!page.includes(label)) {
    throw new Error(`The served page lacks "${label}"`);
  }
}

try {
  for (let index = 0; index < MODULE_COUNT; index++) {
    writeModule(index, 'as generated');
  }
  for (let index = 0; index < PAGE_COUNT; index++) {
    repository.writeSimulation(`sim-${index}`, { 'main.ts': "import Part0 from '#generated/Part0';\nnew Part0();\n" });
  }

  // One round only, since a second request would no longer be the first.
  report('first request', { served: await time(() => fetchPageWith('as generated'), 1) });
  report('nothing changed', { served: await time(() => fetchPageWith('as generated')) });
  const changed = await time((round) => {
    // The changed module is a leaf, nine imports away from the root. Its label differs in each
    // round, so the page of the round before fails the check.
    writeModule(MODULE_COUNT - 1, `change ${round}`);
    return fetchPageWith(`change ${round}`);
  });
  report('one line changed', { served: changed, 'the limit': 1000 });
  report(`all ${PAGE_COUNT} pages`, { built: await time(() => buildPages(findSimulations()), 3) });
} finally {
  server.close();
  repository.remove();
}
