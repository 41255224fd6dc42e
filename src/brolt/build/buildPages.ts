// The page builder. A page is one self-contained document: a skeleton, the start-up scripts that fill `qorv.brolt`,
// and the bundle. All pages of a build share one run of the bundler.
import { posix } from 'node:path';
import type { AssetTables } from '#brolt/build/assets';
import BroltConstants from '#brolt/build/BroltConstants';
import BroltStringUtils from '#brolt/build/BroltStringUtils';
import { collectModules, writeBundle, writeSourceMap } from '#brolt/build/bundle';
import { compileModules, compileScript, type Definition } from '#brolt/build/compile';
import { loadFileAsDataURI } from '#brolt/build/dataURI';
import makeFonts, { type PageFonts } from '#brolt/build/fonts';
import { moduleIdOf } from '#brolt/build/libraries';
import type { Page } from '#brolt/build/pages';
import StringFiles from '#brolt/build/StringFiles';
import settings from '#brolt/build/settings';
import escapeHTML from '#qorv-core/escapeHTML';

export interface BuildOptions {
  /** Adds a file `<page's path>.map` for each page. */
  sourceMaps?: boolean;
  /** The pages start with `assert` switched on. */
  assertions?: boolean;
}

const STARTUP_FOLDER = 'src/brolt/startup';
const STARTUP_SCRIPTS = [
  'showSplash',
  'installAssertions',
  'readQueryParameters',
  'reportUsage',
  'installIDUtils',
  'installStringLookup',
  'createRegistry',
] as const;

/** Each is the text of an expression whose value is the function of that name. */
type StartupScripts = Record<(typeof STARTUP_SCRIPTS)[number], string>;

// Screen readers announce what is written into these.
const LIVE_REGIONS = `<div id="aria-live-elements" style="position:absolute;left:0;top:0;width:0;height:0;clip:rect(0,0,0,0);pointer-events:none">
${[1, 2, 3, 4].map((number) => `<p id="polite-${number}" aria-live="polite"></p>`).join('\n')}
</div>`;

const NO_FONTS: PageFonts = { rules: '', licenses: {} };

// Not by `enableAssert`, which tells the console.
const ASSERTIONS_ON = 'window.assert = assertions.assertFunction;';

// Without it, a browser that gets the page in one piece decodes all of it twice: first to find the encoding's name.
const BYTE_ORDER_MARK = '\ufeff';

// One such character, and the browser holds and reads the whole document at two bytes a character.
const NOT_ASCII = /[^\0-\x7f]/g;

/** The document of each page, by its path. */
export default async function buildPages(
  pages: Page[],
  { sourceMaps = false, assertions = false }: BuildOptions = {},
): Promise<Record<string, string>> {
  if (pages.length === 0) {
    return {};
  }
  const tables: AssetTables = { strings: new StringFiles(), mipmaps: {}, licenseEntries: {} };
  const mainFiles = pages.map(({ main }) => main);
  const [startup, definitions] = await Promise.all([compileStartup(), compileModules(mainFiles, tables, sourceMaps)]);

  const files: Record<string, string> = {};
  for (const page of pages) {
    const modules = collectModules(moduleIdOf(page.main), definitions);
    const bundle = writeBundle(startup.createRegistry, modules, sourceMaps ? `${nameOf(page)}.html.map` : undefined);
    const scripts = [...writeStartup(page, modules, tables, startup), ...(assertions ? [ASSERTIONS_ON] : []), bundle];
    const fonts = page.record ? await makeFonts([json(page.record), ...scripts]) : NO_FONTS;
    const configuration = writeConfiguration(page, thirdPartyLicenses(modules, tables, fonts));
    files[page.path] = writeDocument(page, tables.strings, fonts, [configuration, ...scripts]);
    if (sourceMaps) {
      files[`${page.path}.map`] = writeSourceMap(startup.createRegistry, modules);
    }
  }
  return files;
}

async function compileStartup(): Promise<StartupScripts> {
  const compile = async (name: string) => [name, await compileScript(`${STARTUP_FOLDER}/${name}.ts`)];
  return Object.fromEntries(await Promise.all(STARTUP_SCRIPTS.map(compile)));
}

function writeDocument(page: Page, strings: StringFiles, { rules }: PageFonts, scripts: string[]): string {
  const title = page.record ? strings.englishText(page.record.title) : nameOf(page);
  return `${BYTE_ORDER_MARK}<!DOCTYPE html>
<html lang="${BroltConstants.FALLBACK_LOCALE}">
<head>
<meta charset="utf-8">
<meta name="viewport" content="width=device-width,initial-scale=1,maximum-scale=1,user-scalable=no">
<meta name="qorv-sim-level" content="production">
<link rel="icon" href="data:,">
<title>${toMarkup(BroltStringUtils.addDirectionalFormatting(title, false))}</title>
<style>${rules}</style>
</head>
<body${page.record ? ' style="background-color:black"' : ''}>
${LIVE_REGIONS}
${scripts.map((script) => `<script>${escapeScript(script)}</script>`).join('\n')}
</body>
</html>
`;
}

/** In the order in which they run, after the configuration. Each reads what earlier ones have set. */
function writeStartup(page: Page, modules: Definition[], tables: AssetTables, startup: StartupScripts): string[] {
  const logo = loadFileAsDataURI(`${STARTUP_FOLDER}/splash.svg`);
  const splash = page.record ? [`window.QORV_SPLASH_DATA_URI = ${json(logo)};`, `${startup.showSplash}();`] : [];
  const mipmaps = Object.fromEntries(resourcesOf(modules, 'mipmap').map((key) => [key, tables.mipmaps[key]]));
  const stringKeys = [...(page.record ? [page.record.title] : []), ...resourcesOf(modules, 'string')];
  return [
    ...splash,
    `qorv.brolt.mipmaps = ${json(mipmaps)};`,
    `qorv.brolt.strings = ${json(tables.strings.tables(stringKeys))};`,
    `${startup.installAssertions}();`,
    `${startup.readQueryParameters}();`,
    `${startup.reportUsage}(${json(settings.usageStatistics)});`,
    'window.getVersionForBrand = (brand, version) => version;',
    `${startup.installIDUtils}();`,
    `${startup.installStringLookup}();`,
  ];
}

function writeConfiguration(page: Page, licenses: Brolt['thirdPartyLicenseEntries']): string {
  const brolt: Brolt = {
    project: page.record?.project ?? nameOf(page),
    titleKey: page.record?.title,
    version: page.record?.version ?? '0.0.0',
    buildTimestamp: `${new Date().toISOString().slice(0, 19).replace('T', ' ')} UTC`,
    brand: settings.brand,
    locale: BroltConstants.FALLBACK_LOCALE,
    credits: page.record?.credits ?? {},
    accessibility: true,
    services: checkServices(settings.services),
  };
  return `window.qorv = ${json({ brolt })};
// ${BroltConstants.START_THIRD_PARTY_LICENSE_ENTRIES}
qorv.brolt.thirdPartyLicenseEntries = ${json(licenses, 2)};
// ${BroltConstants.END_THIRD_PARTY_LICENSE_ENTRIES}
qorv.brolt.isDebugBuild = false;`;
}

/** Pages put paths straight behind these, and trust what the update service answers. */
function checkServices(services: Services): Services {
  for (const [name, origin] of Object.entries(services)) {
    if (origin !== null && !/^https:\/\/[^/?#]+$/.test(origin)) {
      throw new Error(`settings.services.${name} must be null or an https origin without a path, not "${origin}"`);
    }
  }
  return services;
}

/** The entries of the page's modules and fonts, and of those of its pictures and sounds that are not the maker's. */
function thirdPartyLicenses(
  modules: Definition[],
  tables: AssetTables,
  fonts: PageFonts,
): Brolt['thirdPartyLicenseEntries'] {
  const used = new Set(resourcesOf(modules, 'image', 'mipmap', 'sound', 'audio'));
  const media = Object.entries(tables.licenseEntries).map(([kind, entries]) => {
    const foreign = Object.entries(entries).filter(
      ([name, entry]) => used.has(name) && entry?.projectURL !== settings.makerSite,
    );
    return [kind, Object.fromEntries(foreign)];
  });
  const lib = Object.assign({}, ...modules.map(({ licenses }) => licenses), fonts.licenses);
  return { lib, ...Object.fromEntries(media) };
}

/** What follows the "!" in the ids of the modules with one of the prefixes. */
function resourcesOf(modules: Definition[], ...prefixes: string[]): string[] {
  return prefixes.flatMap((prefix) =>
    modules.filter(({ id }) => id.startsWith(`${prefix}!`)).map(({ id }) => id.slice(prefix.length + 1)),
  );
}

function nameOf(page: Page): string {
  return posix.basename(page.path, '.html');
}

function json(value: unknown, indentation?: number): string {
  const text = JSON.stringify(value, null, indentation);
  return text.replace(NOT_ASCII, (unit) => `\\u${unit.charCodeAt(0).toString(16).padStart(4, '0')}`);
}

function toMarkup(text: string): string {
  return escapeHTML(text).replace(new RegExp(NOT_ASCII, 'gu'), (character) => `&#${character.codePointAt(0)};`);
}

/** Inside a script element, "</script" ends the element, and "<!--" can keep it from ending. */
function escapeScript(script: string): string {
  return script.replace(/<(?=\/script|!--)/gi, '\\x3C');
}
