/*
 * Decodes imported pictures and reads single pixels back from the canvases of mipmap levels.
 */
import knob from 'image!BUILDER/knob.png';
import ball from 'mipmap!BUILDER/ball.png';
import { expect, test } from 'vitest';
import { loadMipmap } from '#brolt/images';

test('a picture has the size that its drawing states', async () => {
  await knob.decode();
  expect([knob.naturalWidth, knob.naturalHeight]).toEqual([96, 48]);
});

test('every level of a mipmap keeps the color of a half-transparent area', async () => {
  for (const level of ball) {
    await level.img.decode();
    level.updateCanvas?.();
    // The shift halves and rounds down, so a level one pixel wide is read at 0.
    const { data } = level.canvas.getContext('2d')!.getImageData(level.width >> 1, level.height >> 1, 1, 1);
    // A precision of -1 accepts a difference below 5.
    expect([...data]).toEqual([255, 128, 0, 128].map((byte) => expect.closeTo(byte, -1)));
  }
});

test('a level is drawn into its canvas once, and not before its image has loaded', async () => {
  const url = `data:image/svg+xml,<svg xmlns="http://www.w3.org/2000/svg" width="2" height="2"><circle r="9"/></svg>`;
  const [level] = loadMipmap([{ width: 2, height: 2, url }]);
  // This call comes before the image has loaded and must leave the function in place, since the
  // next call still needs it.
  level.updateCanvas!();
  await level.img.decode();
  level.updateCanvas!();
  expect(level.canvas.getContext('2d')!.getImageData(0, 0, 1, 1).data[3]).toBe(255);
  expect(level).not.toHaveProperty('updateCanvas');
});
