/*
 * Draws small SVG texts and compares their pixels, straight from the renderer or after a trip
 * through JPEG or the palette PNG.
 */
import jpeg from 'jpeg-js';
import { expect, test } from 'vitest';
import { toDataURI } from '#brolt/build/dataURI';
import { drawPicture, encodePNG, rasterize } from '#brolt/build/pictures';

const svg = (content: string) => `<svg xmlns="http://www.w3.org/2000/svg" width="32" height="16">${content}</svg>`;

test.each(['', 'font-family="sans-serif"', 'font-family="Arial"'])('text is drawn in the packaged font: %s', (font) => {
  const { data } = rasterize(svg(`<text y="12" ${font}>Ohm</text>`));
  // Two blank pictures would be equal too, so something must be drawn.
  expect(data.some((byte) => byte > 0)).toBe(true);
  expect(data).toEqual(rasterize(svg('<text y="12" font-family="Arimo">Ohm</text>')).data);
});

test('a JPEG is white where the drawing is transparent', () => {
  const { data, width, height } = jpeg.decode(drawPicture(svg('<rect width="16" height="16"/>'), 'banner.jpg'));
  // The black square covers the left half, so the top row starts with red 0, and its last pixel,
  // 31, has red 255.
  expect([width, height, data[0], data[4 * 31]]).toEqual([32, 16, 0, 255]);
});

test.each([
  ['few colors exactly', '<rect width="9" height="9" fill="#c63"/><rect x="16" width="9" height="9" opacity=".4"/>', 0],
  [
    'more than 256 closely, with what is clear or opaque left so',
    `<linearGradient id="a" y2=".8"><stop stop-color="#fc3"/><stop offset="1" stop-color="#36c"/></linearGradient>
     <ellipse cx="16" cy="8" rx="16" ry="8" fill="url(#a)"/>`,
    4,
  ],
])("a page's PNG gives back %s", (_, content, tolerance) => {
  const drawn = rasterize(svg(content));
  const copy = svg(`<image href="${toDataURI('image/png', encodePNG(drawn))}"/>`);
  // Over gray, pixels are compared as they show: the color of a clear one, which the palette sets
  // to 0, does not count.
  const onGray = (picture: string) => rasterize(picture, 'gray').data;
  const wanted = onGray(svg(content));
  expect(Math.max(...onGray(copy).map((byte, index) => Math.abs(byte - wanted[index])))).toBeLessThanOrEqual(tolerance);

  const { data } = rasterize(copy);
  // Passes over color bytes and partial alphas; an alpha of 0 or 255 must come back unchanged.
  expect(drawn.data.every((byte, index) => index % 4 < 3 || byte % 255 > 0 || data[index] === byte)).toBe(true);
});
