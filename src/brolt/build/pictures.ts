// Turns our SVG drawings into pixels, PNG and JPEG, each at the size that the drawing states. The result is the same
// on every machine: all text is set in one font that comes with the repository's packages.
import { readFileSync } from 'node:fs';
import { crc32, deflateSync } from 'node:zlib';
import { Resvg } from '@resvg/resvg-js';
import jpeg from 'jpeg-js';
import { loadFileAsDataURI } from '#brolt/build/dataURI';
import reduceColors from '#brolt/build/reduceColors';

/** Four bytes a pixel, row by row from the top: red, green, blue and alpha, the colors not multiplied by alpha. */
export interface Bitmap {
  data: Uint8Array;
  width: number;
  height: number;
}

const FONT_FOLDER = 'node_modules/@expo-google-fonts/arimo';
const font = {
  loadSystemFonts: false,
  fontFiles: [`${FONT_FOLDER}/400Regular/Arimo_400Regular.ttf`, `${FONT_FOLDER}/700Bold/Arimo_700Bold.ttf`],
  defaultFontFamily: 'Arimo',
  sansSerifFamily: 'Arimo',
};

// Lower: the edges of letters get a halo. Higher: the file grows and nobody sees a difference.
const JPEG_QUALITY = 90;

// Of a page's PNG. Fewer: soft gradients show steps. More: the file grows by a tenth and nobody sees a difference.
export const MOST_COLORS = 192;

// Of pixels. With less memory the codes are renewed more often, which suits a drawing: its parts differ.
const DEFLATION = { level: 9, memLevel: 4 };

/** The SVG text of any picture file. A PNG, JPEG or GIF comes as a drawing of just that image, at its own size. */
export function readPicture(path: string): string {
  return path.endsWith('.svg')
    ? readFileSync(path, 'utf8')
    : `<svg xmlns="http://www.w3.org/2000/svg"><image href="${loadFileAsDataURI(path)}"/></svg>`;
}

export function measurePicture(svg: string): { width: number; height: number } {
  const { width, height } = new Resvg(svg, { font });
  return { width, height };
}

/** The content of the file `name`, a ".png" or a ".jpg". What a drawing leaves transparent is white in a JPEG. */
export function drawPicture(svg: string, name: string): Buffer {
  if (name.endsWith('.png')) {
    return new Resvg(svg, { font }).render().asPng();
  }
  if (name.endsWith('.jpg')) {
    return jpeg.encode(rasterize(svg, 'white'), JPEG_QUALITY).data;
  }
  throw new Error(`Cannot draw ${name}: name it ".png" or ".jpg"`);
}

export function rasterize(svg: string, background?: string): Bitmap {
  const { pixels: data, width, height } = new Resvg(svg, { font, background }).render();

  // The renderer gives colors multiplied by their alpha.
  for (let pixel = 0; pixel < data.length; pixel += 4) {
    const alpha = data[pixel + 3];
    for (let channel = pixel; alpha > 0 && channel < pixel + 3; channel++) {
      data[channel] = Math.round((data[channel] * 255) / alpha);
    }
  }
  return { data, width, height };
}

/** A small PNG for a page to carry. */
export function encodePNG(bitmap: Bitmap, colorCount = MOST_COLORS): Buffer {
  const { width, height } = bitmap;
  const { palette, indices } = reduceColors(bitmap, colorCount);
  const signature = Buffer.from('\x89PNG\r\n\x1a\n', 'latin1');
  const eightBitPalette = Buffer.of(8, 3, 0, 0, 0);
  const noFilter = Buffer.of(0);
  const rows = Array.from({ length: height }, (_, row) => indices.subarray(row * width, (row + 1) * width));
  const alphas = palette.map((color) => color[3]).filter((alpha) => alpha < 255);

  return Buffer.concat([
    signature,
    pngChunk('IHDR', uint32(width), uint32(height), eightBitPalette),
    pngChunk('PLTE', Buffer.from(palette.flatMap((color) => color.slice(0, 3)))),
    ...(alphas.length > 0 ? [pngChunk('tRNS', Buffer.from(alphas))] : []),
    pngChunk('IDAT', deflateSync(Buffer.concat(rows.flatMap((row) => [noFilter, row])), DEFLATION)),
    pngChunk('IEND'),
  ]);
}

function pngChunk(type: string, ...content: Buffer[]): Buffer {
  const body = Buffer.concat([Buffer.from(type), ...content]);
  return Buffer.concat([uint32(body.length - type.length), body, uint32(crc32(body))]);
}

function uint32(value: number): Buffer {
  const bytes = Buffer.alloc(4);
  bytes.writeUInt32BE(value);
  return bytes;
}
