// Draws the folder `img/` of the package. An entry's icon is a scene of 128 by 128 units, set into the frame that
// all of them share; the other pictures are whole drawings, made larger than they show so that they are sharp on phones.
import { readFileSync } from 'node:fs';
import catalog from '#app/catalog';
import type { Files } from '#brolt/build/appPackage';
import { drawPicture } from '#brolt/build/pictures';

const ICON_SIZES = [128, 256] as const;

type IconSize = (typeof ICON_SIZES)[number];

const DRAWINGS = [
  'logo.png',
  'orbits.png',
  'pdf.png',
  'icon_phy.png',
  'icon_phy_a.png',
  'icon_dravik.png',
  'icon_dravik_a.png',
  '300px_dravik_blue.png',
  'blue_300x250.jpg',
];

export function drawAppPictures(): Files {
  const files: Files = {};
  for (const name of DRAWINGS) {
    files[`img/${name}`] = drawPicture(readDrawing(name.replace(/\.\w+$/, '')), name);
  }
  for (const { stem } of catalog) {
    for (const size of ICON_SIZES) {
      const path = entryIconPath(stem, size);
      files[path] = drawPicture(composeEntryIcon(stem, size), path);
    }
  }
  return files;
}

export function entryIconPath(stem: string, size: IconSize): string {
  return `img/${stem}-${size}.png`;
}

/** The SVG text of the icon, `size` pixels wide. */
export function composeEntryIcon(stem: string, size: IconSize): string {
  const icon = readDrawing('entryFrame').replace('<!-- scene -->', () => readDrawing(`entries/${stem}`));
  return `<svg xmlns="http://www.w3.org/2000/svg" width="${size}" height="${size}">${icon}</svg>`;
}

function readDrawing(name: string): string {
  return readFileSync(`src/app/pictures/${name}.svg`, 'utf8');
}
