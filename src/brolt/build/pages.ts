// The pages that the repository holds. A simulation is a folder of `src/sims/` with a `page.json` and a `main.ts`.
// A developer page is a folder of `tests/` with a `main.ts`; it is served, but is no part of the app's package.
import { existsSync, readdirSync } from 'node:fs';
import BroltConstants from '#brolt/build/BroltConstants';
import readJSON from '#brolt/build/readJSON';

/** The content of a `page.json`. */
export interface PageRecord {
  /** The simulation's name in lower-case words joined by "-". It is the stem of the page's file name. */
  project: string;
  /** The string key of the title. */
  title: string;
  version: string;
  /** Who made the simulation, by role. */
  credits: Record<string, string>;
}

export interface Page {
  /** Where the document stands, from the root of the package. */
  path: string;
  /** The file of the main module. */
  main: string;
  /** A page without a record starts like any other, but is blank: it shows no splash. */
  record?: PageRecord;
}

const REQUIRED_FORMS = {
  project: /^[a-z0-9]+(-[a-z0-9]+)*$/,
  title: /^[A-Z0-9_]+\/./,
  version: /^\d+\.\d+\.\d+$/,
};

export function findSimulations(): Page[] {
  return foldersWith('page.json', 'src/sims').map((name) => readSimulation(`src/sims/${name}`));
}

export function findDeveloperPages(): Page[] {
  return foldersWith('main.ts', 'tests').map((name) => {
    const recordFile = `tests/${name}/page.json`;
    const record = existsSync(recordFile) ? readRecord(recordFile) : undefined;
    return { path: `dev/${name}.html`, main: `tests/${name}/main.ts`, record };
  });
}

/** The page of a folder as a simulation of the catalog: its own, or the one with the stem given. */
export function readSimulation(folder: string, stem?: string): Page {
  const record = readRecord(`${folder}/page.json`);
  const path = `physics/${stem ?? record.project}_${BroltConstants.FALLBACK_LOCALE}.html`;
  return { path, main: `${folder}/main.ts`, record };
}

function readRecord(file: string): PageRecord {
  const record = readJSON<PageRecord>(file);
  for (const field of ['project', 'title', 'version'] as const) {
    if (!REQUIRED_FORMS[field].test(record[field] ?? '')) {
      throw new Error(`${file}: "${field}" must have the form ${REQUIRED_FORMS[field]}`);
    }
  }
  return record;
}

function foldersWith(file: string, parent: string): string[] {
  return existsSync(parent) ? readdirSync(parent).filter((name) => existsSync(`${parent}/${name}/${file}`)) : [];
}
