import { expect, onTestFinished, test } from 'vitest';
import openPage from '#tests/support/openPage';

test('the gallery opens without a complaint, and no WebGL picture loses its context to the others', async () => {
  const { page, problems, close } = await openPage('tests/gallery/main.ts');
  onTestFinished(close);
  await page.waitForSelector('h1');

  const areLost = await page
    .locator('.webgl-container canvas')
    .evaluateAll((canvases: HTMLCanvasElement[]) => canvases.map((each) => each.getContext('webgl')!.isContextLost()));
  expect(new Set(areLost)).toEqual(new Set([false]));

  // A driver without a graphics card remarks on its own speed.
  expect(problems.filter((problem) => !problem.includes('GL Driver Message'))).toEqual([]);
});
