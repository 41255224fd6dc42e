// The catalog app's share of the package: its two pages with their style sheet, scripts and pictures.
import { readFileSync } from 'node:fs';
import { writeCatalogPage, writeSponsorPage } from '#app/build/documents';
import { drawAppPictures } from '#app/build/pictures';
import type { StandInSettings } from '#app/standIn/installStandIn';
import type { Files } from '#brolt/build/appPackage';
import { compileScript } from '#brolt/build/compile';
import type { Settings } from '#brolt/build/settings';

/** Takes the paths of the pages that the package holds for the catalog's entries. */
export default async function makeAppFiles(pages: string[], settings: Settings): Promise<Files> {
  const standIn: StandInSettings = { pages, styleSheet: readFileSync('src/app/standIn/standIn.css', 'utf8') };
  return {
    'index.html': writeCatalogPage(),
    'dravik.html': writeSponsorPage(settings.sponsor),
    'index.css': readFileSync('src/app/index.css', 'utf8'),
    'js/standIn.js': `${await compile('standIn/installStandIn')}(${JSON.stringify(standIn)});`,
    'js/catalog.js': `window.open_file = ${await compile('open_file')};`,
    'js/sponsor.js': `addEventListener("load", ${await compile('showRewardedVideo')});`,
    'js/advertising.js': `${await compile('startAdvertising')}(${JSON.stringify(settings.adUnitIds)});`,
    'js/push.js': `${await compile('startPush')}(${JSON.stringify(settings.pushApplicationId)});`,
    ...drawAppPictures(),
  };
}

/** An expression whose value is the module's function. */
function compile(module: string): Promise<string> {
  return compileScript(`src/app/${module}.ts`);
}
