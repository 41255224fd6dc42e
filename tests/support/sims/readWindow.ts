import type SimDriver from '#tests/support/sims/SimDriver';

/** What the page shows, as the bytes of a coarse copy: how edges are smoothed no longer counts. */
export default async function readWindow({ page }: SimDriver): Promise<number[]> {
  const png = (await page.screenshot()).toString('base64');
  return page.evaluate(async (png) => {
    const picture = Object.assign(document.createElement('img'), { src: `data:image/png;base64,${png}` });
    await picture.decode();
    const context = document.createElement('canvas').getContext('2d')!;
    context.imageSmoothingQuality = 'high';
    context.drawImage(picture, 0, 0, 80, 60);
    return [...context.getImageData(0, 0, 80, 60).data];
  }, png);
}

export function largestDifference(a: number[], b: number[]): number {
  return Math.max(...a.map((byte, index) => Math.abs(byte - b[index])));
}
