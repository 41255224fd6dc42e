// The circuit kit with all 85 elements on the table.
import openPage from '#tests/support/openPage';
import { report } from './race.ts';

/**
 * Measures on two pages in turn, and closes the solver's page before the one for frames opens. The
 * aims are the ratios that report prints, except the last, which is in milliseconds for one frame.
 */
const solver = await openPage<typeof import('./circuits/solver.ts')>('bench/circuits/solver.ts', { assertions: false });
console.log(`  ${await solver.main.evaluate((page) => page.describeTable())}`);
report('20 solves (aim: 0.2)', await solver.main.evaluate((page) => page.measure(20)));
await solver.close();

const frames = await openPage<typeof import('./circuits/frames.ts')>('bench/circuits/frames.ts', { assertions: false });
report('charges flowing (aim: 5)', await frames.main.evaluate((page) => page.measure('flowing', 20)));
report('a junction dragged (aim: 12)', await frames.main.evaluate((page) => page.measure('dragged', 20)));
const session = await frames.page.context().newCDPSession(frames.page);
// The throttling lasts for what follows on this page, so it comes after the measurements at full
// speed.
await session.send('Emulation.setCPUThrottlingRate', { rate: 6 });
report('that, slowed 6 times (aim: 16.7 ms)', await frames.main.evaluate((page) => page.measure('dragged', 5)));
await frames.close();
