// The app's package: the simulation pages, their guides, and the files that stand around them.
import { mkdirSync, rmSync, writeFileSync } from 'node:fs';
import { dirname, join } from 'node:path';
import findGuide, { type Guide } from '#app/build/findGuide';
import makeAppFiles from '#app/build/makeAppFiles';
import buildPages from '#brolt/build/buildPages';
import type { Page } from '#brolt/build/pages';
import settings from '#brolt/build/settings';

/** Content by path, from the root of the package. */
export type Files = Record<string, string | Uint8Array>;

/** All of the package but the simulation pages and their guides. */
export async function buildFilesAround(simulations: Page[]): Promise<Files> {
  const paths = [...simulations, ...guidesOf(simulations)].map(({ path }) => path);
  return makeAppFiles(paths, settings);
}

export async function buildPackage(simulations: Page[]): Promise<Files> {
  const unguided = simulations.filter((page) => page.main.startsWith('src/sims/') && !findGuide(page));
  if (unguided.length > 0) {
    const folders = unguided.map(({ main }) => dirname(main)).join(', ');
    throw new Error(`Every simulation needs a guide.md and a row in the catalog: see ${folders}`);
  }
  const guides = Object.fromEntries(guidesOf(simulations).map(({ path, write }) => [path, write()]));
  return { ...(await buildPages(simulations)), ...guides, ...(await buildFilesAround(simulations)) };
}

export function guidesOf(simulations: Page[]): Guide[] {
  return simulations.flatMap((page) => findGuide(page) ?? []);
}

/** Afterwards the folder holds these files and no others. */
export function writeFiles(folder: string, files: Files): void {
  rmSync(folder, { recursive: true, force: true });
  mkdirSync(folder, { recursive: true });
  for (const [path, content] of Object.entries(files)) {
    mkdirSync(dirname(join(folder, path)), { recursive: true });
    writeFileSync(join(folder, path), content);
  }
}
