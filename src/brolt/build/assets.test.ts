/*
 * Imports assets through the plugin as Node.js gets them, with the values inside the modules. Each
 * mipmap level halves the last, rounding up.
 */
import knob from 'image!BUILDER/knob.png';
import ball from 'mipmap!BUILDER/ball.png';
import title from 'string!BUILDER/title';
import { expect, test } from 'vitest';

test('without a page, pictures are records of their size and texts are English', () => {
  expect(knob).toEqual({ width: 96, height: 48 });
  expect(ball.map(({ width, height }) => `${width}x${height}`)).toEqual(['77x67', '39x34', '20x17', '10x9', '5x5']);
  expect(title).toBe('Builder page');
});
