import jpeg from 'jpeg-js';
import { expect, test } from 'vitest';
import { drawPicture, rasterize } from '#brolt/build/pictures';

const svg = (content: string) => `<svg xmlns="http://www.w3.org/2000/svg" width="32" height="16">${content}</svg>`;

test.each(['', 'font-family="sans-serif"', 'font-family="Arial"'])('text is drawn in the packaged font: %s', (font) => {
  const { data } = rasterize(svg(`<text y="12" ${font}>Ohm</text>`));
  expect(data.some((byte) => byte > 0)).toBe(true);
  expect(data).toEqual(rasterize(svg('<text y="12" font-family="Arimo">Ohm</text>')).data);
});

test('a JPEG is white where the drawing is transparent', () => {
  const { data, width, height } = jpeg.decode(drawPicture(svg('<rect width="16" height="16"/>'), 'banner.jpg'));
  expect([width, height, data[0], data[4 * 31]]).toEqual([32, 16, 0, 255]);
});
