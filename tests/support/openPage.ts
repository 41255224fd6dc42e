// Builds a page from a module, as the builder does for a simulation, and opens it from a file in Chromium. The module
// may import npm packages; what it exports can be called from outside:
//
//   const { main, close } = await openPage<typeof import('./boxes.page.ts')>('bench/boxes.page.ts');
//   const times = await main.evaluate((boxes, count) => boxes.measure(count), 1000);
import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { pathToFileURL } from 'node:url';
import type { JSHandle } from 'playwright';
import { writeFiles } from '#brolt/build/appPackage';
import buildPages from '#brolt/build/buildPages';
import { moduleIdOf } from '#brolt/build/libraries';
import type { Page } from '#brolt/build/pages';
import visit, { type Visit, type VisitOptions } from '#tests/support/visit';

export interface OpenPageOptions extends VisitOptions {
  /** The query of the page's address, with its "?". */
  query?: string;
  /** True by default. A benchmark turns them off. */
  assertions?: boolean;
}

export interface OpenedPage<Main> extends Visit {
  /** The module's value in the page: its default export, or else the record of its named ones. */
  main: JSHandle<Main>;
}

/** Takes the module's path from the repository, or a whole page description. Rejects if the module fails to load. */
export default async function openPage<Main = unknown>(
  source: string | Page,
  { query = '', assertions = true, ...options }: OpenPageOptions = {},
): Promise<OpenedPage<Main>> {
  const page = typeof source === 'string' ? { path: 'page.html', main: source } : source;
  const files = await buildPages([page], { assertions });
  const folder = mkdtempSync(join(tmpdir(), 'orvanta-page-'));
  writeFiles(folder, files);

  const removeFolder = () => rmSync(folder, { recursive: true, force: true });
  const opened = await visit(pathToFileURL(join(folder, page.path)).href + query, options).catch((error) => {
    removeFolder();
    throw error;
  });
  const close = () => opened.close().finally(removeFolder);

  const id = moduleIdOf(page.main);
  if (!(await opened.page.evaluate((id) => qorv.brolt.modules?.has(id), id))) {
    await close();
    throw new Error(`${page.main} did not load: ${opened.problems.join('\n')}`);
  }
  const main = await opened.page.evaluateHandle((id) => qorv.brolt.modules!.get(id), id);
  return { ...opened, main: main as JSHandle<Main>, close };
}
