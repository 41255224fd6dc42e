// One step of a slider's drag with its frame, among 50 other controls and alone. The aim: a ratio of about 1, since
// the work follows what changed and not the size of the panel.
import openPage from '#tests/support/openPage';
import { report } from './race.ts';

const { main, close } = await openPage<typeof import('./slider/page.ts')>('bench/slider/page.ts', {
  assertions: false,
});
report('500 drag steps and frames', await main.evaluate((page) => page.measure(500)));
await close();
