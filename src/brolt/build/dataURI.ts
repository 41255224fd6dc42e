// Data addresses, the form in which a page carries its pictures and sounds.
import { readFileSync } from 'node:fs';

/**
 * Keys are extensions without the dot, matched by case: `a.PNG` finds nothing.
 */
const MEDIA_TYPES = new Map([
  ['png', 'image/png'],
  ['svg', 'image/svg+xml'],
  ['jpg', 'image/jpeg'],
  ['gif', 'image/gif'],
  ['webp', 'image/webp'],
  ['cur', 'image/x-icon'],
  ['mp3', 'audio/mpeg'],
  ['m4a', 'audio/mp4'],
  ['ogg', 'audio/ogg'],
  ['oga', 'audio/ogg'],
  ['bma', 'audio/webm'],
  ['wav', 'audio/wav'],
  ['woff', 'application/x-font-woff'],
]);

/**
 * Only what follows the last dot counts: `a.b.png` gives `png`. Without a dot, `lastIndexOf` gives
 * -1, so the whole path is looked up.
 */
export function mediaTypeOf(path: string): string {
  const type = MEDIA_TYPES.get(path.slice(path.lastIndexOf('.') + 1));
  if (!type) {
    throw new Error(`Unknown mime type for filename: ${path}`);
  }
  return type;
}

/**
 * Takes the media type unchecked, so `makeFonts` can pass `font/woff2`, which the table lacks.
 */
export function toDataURI(mediaType: string, bytes: Buffer): string {
  return `data:${mediaType};base64,${bytes.toString('base64')}`;
}

export function loadFileAsDataURI(path: string): string {
  return toDataURI(mediaTypeOf(path), readFileSync(path));
}
