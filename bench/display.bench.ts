// Moving boxes on a page, through each renderer, beside plain page calls and three drawing libraries.
// The aims: with 10 moving boxes, SVG script time within 3 times that of plain calls at both sizes; with all of them
// moving, ahead of konva and two.js.
import openPage from '#tests/support/openPage';
import { report } from './race.ts';

for (const renderer of ['svg', 'canvas', 'webgl'] as const) {
  for (const count of [1000, 10_000]) {
    const { main, close } = await openPage<typeof import('./display/page.ts')>('bench/display/page.ts', {
      assertions: false,
    });
    await main.evaluate((page, [renderer, count]) => page.setUp(renderer, count), [renderer, count] as const);
    for (const moving of [10, count]) {
      const { script, frame } = await main.evaluate((page, moving) => page.measure(moving), moving);
      report(`${renderer}, ${moving} of ${count}: script`, script);
      report(`${renderer}, ${moving} of ${count}: frame`, frame);
    }
    await close();
  }
}
