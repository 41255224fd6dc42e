// The app's package: the simulation pages, and the files that stand around them.
import { mkdirSync, rmSync, writeFileSync } from 'node:fs';
import { dirname, join } from 'node:path';
import makeAppFiles from '#app/build/makeAppFiles';
import buildPages from '#brolt/build/buildPages';
import type { Page } from '#brolt/build/pages';
import settings from '#brolt/build/settings';

/** Content by path, from the root of the package. */
export type Files = Record<string, string | Uint8Array>;

/** All of the package but the simulation pages themselves. */
export async function buildFilesAround(simulations: Page[]): Promise<Files> {
  const paths = simulations.map(({ path }) => path);
  return makeAppFiles(paths, settings);
}

export async function buildPackage(simulations: Page[]): Promise<Files> {
  return { ...(await buildPages(simulations)), ...(await buildFilesAround(simulations)) };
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
