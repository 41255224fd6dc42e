// The type that a simulation brings along, so that its texts are as wide on every device. A device that has Arial and
// Times New Roman uses its own. For all others the page carries free fonts of the same widths, cut down to the
// characters that it can show.
import { readFileSync } from 'node:fs';
import subsetFont from 'subset-font';
import { toDataURI } from '#brolt/build/dataURI';
import type { LicenseEntry } from '#brolt/build/licenses';

export interface PageFonts {
  /** The rules of a style sheet. */
  rules: string;
  /** By the fonts' names. */
  licenses: Record<string, LicenseEntry>;
}

/** The characters for which a page needs each group of faces. */
type Characters = Record<'upright' | 'italic' | 'symbols', string>;

interface Face {
  descriptors: string;
  /** What devices call theirs: some look for the full name, others for the PostScript name. */
  localNames: [string, string];
  /** A free font and its style. */
  font: [name: string, style: string];
  group: keyof Characters;
}

// Once a page declares a family, the device's other styles of it are out of reach. So here are all that pages set.
const FACES: Face[] = [
  {
    descriptors: 'font-family:Arial',
    localNames: ['Arial', 'ArialMT'],
    font: ['Arimo', '400Regular'],
    group: 'upright',
  },
  {
    descriptors: 'font-family:Arial;font-weight:bold',
    localNames: ['Arial Bold', 'Arial-BoldMT'],
    font: ['Arimo', '700Bold'],
    group: 'upright',
  },
  {
    descriptors: 'font-family:Arial;font-style:italic',
    localNames: ['Arial Italic', 'Arial-ItalicMT'],
    font: ['Arimo', '400Regular_Italic'],
    group: 'italic',
  },
  {
    descriptors: 'font-family:Arial;font-style:italic;font-weight:bold',
    localNames: ['Arial Bold Italic', 'Arial-BoldItalicMT'],
    font: ['Arimo', '700Bold_Italic'],
    group: 'italic',
  },
  {
    descriptors: 'font-family:Times New Roman;font-style:italic',
    localNames: ['Times New Roman Italic', 'TimesNewRomanPS-ItalicMT'],
    font: ['Tinos', '400Regular_Italic'],
    group: 'symbols',
  },
  {
    descriptors: 'font-family:Times New Roman;font-style:italic;font-weight:bold',
    localNames: ['Times New Roman Bold Italic', 'TimesNewRomanPS-BoldItalicMT'],
    font: ['Tinos', '700Bold_Italic'],
    group: 'symbols',
  },
];

const CUT_OPTIONS = { targetFormat: 'woff2', noHinting: true } as const;

const PRINTABLE_ASCII = String.fromCharCode(...Array.from({ length: 95 }, (_, index) => 32 + index));

// The fonts have no character with more digits.
const ESCAPE = /\\(?:x[\da-f]{2}|u[\da-f]{4})/gi;

// Most pages need the same characters, and a page that is built again nearly always does.
const cuts = new Map<string, Promise<string>>();

/** For a page with these scripts, which must be plain ASCII. */
export default async function makeFonts(scripts: readonly string[]): Promise<PageFonts> {
  const characters = findCharacters(scripts.join('\n'));
  const faces = FACES.filter(({ group }) => characters[group] !== '');
  const rules = faces.map(async ({ descriptors, localNames, font, group }) => {
    const sources = [...localNames.map((name) => `local("${name}")`), `url(${await cut(font, characters[group])})`];
    return `@font-face{${descriptors};src:${sources.join()}}`;
  });
  const names = new Set(faces.map(({ font: [name] }) => name));
  return {
    rules: (await Promise.all(rules)).join('\n'),
    licenses: Object.fromEntries([...names].map((name) => [name, licenseOf(name)])),
  };
}

/**
 * Whatever a page shows stands in its scripts, in a text or in the code that puts texts together: there, all but ASCII
 * is escaped. ASCII itself can't be told from the code around it, so every page has the whole of it.
 */
function findCharacters(scripts: string): Characters {
  const escapes = [...new Set(scripts.match(ESCAPE))];
  const italics = Array.from(scripts.matchAll(/<(?:i|em)>([^<]+)/g), ([, text]) => text);
  const upright = distinct(PRINTABLE_ASCII + decode(escapes.join('')));
  return {
    upright,
    italic: distinct(decode(italics.join(''))),
    symbols: scripts.includes('Times New Roman') ? upright : '',
  };
}

function decode(text: string): string {
  return text.replace(ESCAPE, (escaped) => String.fromCharCode(Number.parseInt(escaped.slice(2), 16)));
}

function distinct(text: string): string {
  return [...new Set(text)].sort().join('');
}

/** The data address of a face with just these characters. */
function cut([name, style]: Face['font'], characters: string): Promise<string> {
  const key = [name, style, characters].join();
  const cutNow = async () => {
    const whole = readFileSync(`${folderOf(name)}/${style}/${name}_${style}.ttf`);
    return toDataURI('font/woff2', await subsetFont(whole, characters, CUT_OPTIONS));
  };
  const address = cuts.get(key) ?? cutNow();
  cuts.set(key, address);
  return address;
}

/** The font's own, not that of the package that it comes in. */
function licenseOf(name: string): LicenseEntry {
  const licenseText = readFileSync(`${folderOf(name)}/LICENSE_FONT`, 'utf8')
    .trim()
    .split('\n');
  return { text: licenseText.slice(0, 1), license: 'SIL Open Font License 1.1', licenseText };
}

function folderOf(name: string): string {
  return `node_modules/@expo-google-fonts/${name.toLowerCase()}`;
}
