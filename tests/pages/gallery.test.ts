// Every scene of the gallery looks the same, whoever draws it.
import { afterEach, beforeAll, beforeEach, expect, test } from 'vitest';
import Property from '#pulvo/Property';
import { countDifferences, photograph } from '#tests/support/photographs';
import Renderer from '#vellar/display/Renderer';
import WebGLBlock from '#vellar/display/WebGLBlock';
import Circle from '#vellar/nodes/Circle';
import Rectangle from '#vellar/nodes/Rectangle';
import { loadPictures, SECTIONS } from '../gallery/contents.ts';
import Picture from '../gallery/Picture.ts';
import type { Scene } from '../gallery/Scene.ts';

// A picture with fewer channel values below nearly white shows next to nothing.
const LEAST_CONTENT = 3000;
const NEARLY_WHITE = 224;

/** Nothing for a visitor to see, so it is not on the page. */
const unpainted: Scene = {
  title: 'What paints nothing',
  description: 'Negative radii, and a stroke whose property holds null.',
  renderers: ['svg', 'canvas'],
  create: () => [
    new Rectangle(10, 10, 60, 60, { fill: 'red', stroke: 'blue', lineWidth: 8 }),
    new Rectangle(90, 10, 60, 60, { fill: 'red', stroke: new Property(null), lineWidth: 8 }),
    new Rectangle(10, 90, 60, 60, -5, 5, { fill: 'red', stroke: 'blue' }),
    new Circle(-30, { fill: 'red', stroke: 'blue', x: 120, y: 120 }),
  ],
};

let pictures: Picture[] = [];

beforeAll(loadPictures);

// A pooled block keeps the sprites of earlier tests, and where a picture lies in its sheet shifts its small copies.
beforeEach(() => {
  WebGLBlock.pool.length = 0;
});

afterEach(() => {
  for (const picture of pictures) {
    picture.dispose();
  }
});

/** Cuts them out of one screenshot, since each takes a tenth of a second. */
async function photographAll(): Promise<ImageData[]> {
  const sheet = document.createElement('div');
  sheet.style.cssText = 'position: fixed; left: 0; top: 0; width: 720px; display: flex; flex-wrap: wrap';
  sheet.append(...pictures.map(({ element }) => element));
  document.body.append(sheet);
  // An SVG image loads by itself, also from an address that the page has loaded before.
  await Promise.all([...sheet.querySelectorAll<HTMLImageElement>('image, img')].map((image) => image.decode()));
  const areas = pictures.map(({ element }) => element.getBoundingClientRect());
  const whole = await photograph(sheet).finally(() => sheet.remove());

  const context = new OffscreenCanvas(whole.width, whole.height).getContext('2d')!;
  context.putImageData(whole, 0, 0);
  return areas.map(({ x, y, width, height }) => context.getImageData(x, y, width, height));
}

/** Returns the first photograph. */
async function expectAlike(): Promise<ImageData> {
  const photos = await photographAll();
  for (const [index, { view }] of pictures.entries()) {
    const content = photos[index].data.filter((value) => value < NEARLY_WHITE).length;
    expect.soft(content, `content of ${view}`).toBeGreaterThan(LEAST_CONTENT);
    expect.soft(countDifferences(photos[index], photos[0]), `${view} against ${pictures[0].view}`).toBe(0);
  }
  return photos[0];
}

test.each([...Object.values(SECTIONS).flat(), unpainted])('$title', async (scene) => {
  pictures = Picture.allOf(scene);
  expect(pictures.flatMap(({ display }) => display?.getUsedRenderersBitmask() ?? [])).toEqual(
    scene.renderers.map((name) => (name === 'mixed' ? Renderer.bitmaskCurrentRendererArea : Renderer.fromName(name))),
  );
  const before = await expectAlike();

  if (scene.change) {
    scene.change();
    for (const picture of pictures) {
      picture.update();
    }
    expect(countDifferences(await expectAlike(), before)).toBeGreaterThan(LEAST_CONTENT);
  }
});
