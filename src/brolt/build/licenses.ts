// Credits for what a page carries: the entries of its pictures and sounds, which the brand must accept, and those of
// its npm packages and of modules that hold somebody else's work.
import { existsSync, readdirSync, readFileSync } from 'node:fs';
import { basename, dirname, join } from 'node:path';
import type BroltConstants from '#brolt/build/BroltConstants';
import readJSON from '#brolt/build/readJSON';
import settings from '#brolt/build/settings';

export interface LicenseEntry {
  /** For a module: the name of the work that it was taken from. */
  name?: string;
  /** The copyright lines. */
  text?: string[];
  projectURL?: string;
  license?: string;
  notes?: string;
  licenseText?: string[];
  /** The reason to accept an entry that the brand would refuse. */
  exception?: string;
}

export type MediaKind = (typeof BroltConstants.MEDIA_TYPES)[number];

/** The accepted entries by media kind, then by name. */
export type LicenseTable = { [Kind in MediaKind]?: Record<string, LicenseEntry | null> };

const CREDIT_FILE = 'license.json';
const MAKERS_BRANDS = ['qorv', 'qorv-io'];
const FREE_LICENSES = ['Public Domain', 'NASA'];

/** The file's entry in the credit file of its folder. Throws where the folder has no credit file. */
export function getLicenseEntry(path: string): LicenseEntry | null {
  return readJSON<Record<string, LicenseEntry>>(join(dirname(path), CREDIT_FILE))[basename(path)] ?? null;
}

/** The entry that a media file is built with: the one listed for it, else the maker's if it is an SVG drawing. */
export function findLicenseEntry(path: string): LicenseEntry | null {
  return listedEntry(path) ?? (path.endsWith('.svg') ? makersEntry() : null);
}

/** The entry of what we made ourselves. */
export function makersEntry(): LicenseEntry {
  return { projectURL: settings.makerSite };
}

/** Stores the entry in the table, or throws if the brand cannot use it. */
export function registerLicenseEntry(
  name: string,
  entry: LicenseEntry | null,
  brand: string,
  kind: MediaKind,
  table: LicenseTable,
): void {
  const isFree = entry?.projectURL === settings.makerSite || FREE_LICENSES.includes(entry?.license ?? '');
  if (entry?.exception) {
    console.warn(`WARNING: license exception for ${name}: ${entry.exception}`);
  } else if (MAKERS_BRANDS.includes(brand) && !isFree) {
    throw new Error(`unacceptable license entry for ${name}`);
  }
  table[kind] ??= {};
  table[kind][name] = entry;
}

/** The name, with its version, and the entry of the npm package in a folder. */
export function describePackage(folder: string): [name: string, entry: LicenseEntry] {
  const { name, version, homepage, license, description } = readJSON<Record<string, string>>(`${folder}/package.json`);
  const licenseFile = readdirSync(folder).find((file) => /^licen[cs]e/i.test(file));
  const licenseText = licenseFile ? readFileSync(join(folder, licenseFile), 'utf8').trim().split(/\r?\n/) : [];
  const text = licenseText.filter((line) => /^\s*Copyright\b/.test(line));
  return [`${name}-${version}`, { text, projectURL: homepage, license, notes: description, licenseText }];
}

/** The entry of a module of ours, by its name, if the credit file of its folder lists it. */
export function describeModule(path: string): Record<string, LicenseEntry> | undefined {
  const entry = listedEntry(path);
  return entry ? { [entry.name ?? basename(path)]: entry } : undefined;
}

function listedEntry(path: string): LicenseEntry | null {
  return existsSync(join(dirname(path), CREDIT_FILE)) ? getLicenseEntry(path) : null;
}
