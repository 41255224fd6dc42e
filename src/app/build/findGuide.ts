// A simulation's teacher guide is made from the `guide.md` in its folder, and stands where the catalog looks for it.
import { existsSync } from 'node:fs';
import { posix } from 'node:path';
import writeGuide from '#app/build/writeGuide';
import catalog from '#app/catalog';
import type { Page } from '#brolt/build/pages';

export interface Guide {
  /** From the root of the package. */
  path: string;
  /** The document. Throws if the Markdown holds what a guide must not. */
  write(): string;
}

/** There is none if the folder has no `guide.md`, or the catalog does not list the page. */
export default function findGuide({ path, main }: Page): Guide | undefined {
  const folder = posix.dirname(main);
  const listing = catalog.find(({ simulation }) => simulation.page === path);
  return listing && existsSync(`${folder}/guide.md`)
    ? { path: listing.guide.page, write: () => writeGuide(listing, folder) }
    : undefined;
}
