// What a move of the mouse costs on its whole road, beside the hit test that it cannot do without.
// The aim: at most 3 times one hit test. It makes two: one at the old point, for changes of the scene, and one at the new.
import openPage from '#tests/support/openPage';
import { report } from './race.ts';

const { main, close } = await openPage<typeof import('./input/page.ts')>('bench/input/page.ts', { assertions: false });
for (const assumeFullWindow of [true, false]) {
  const times = await main.evaluate((page, assumeFullWindow) => page.measure(assumeFullWindow), assumeFullWindow);
  report(`10,000 boxes, ${assumeFullWindow ? 'filling the window' : 'in an element'}`, times);
}
await close();
