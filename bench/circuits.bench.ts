// The circuit kit with all 85 elements on the table.
import openPage from '#tests/support/openPage';
import { report } from './race.ts';

const solver = await openPage<typeof import('./circuits/solver.ts')>('bench/circuits/solver.ts', { assertions: false });
console.log(`  ${await solver.main.evaluate((page) => page.describeTable())}`);
report('20 solves (aim: 0.2)', await solver.main.evaluate((page) => page.measure(20)));
await solver.close();
