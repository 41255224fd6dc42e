// Runs every `*.bench.ts` of this folder, or those named: `npm run bench -- math shapes`.
// The words after `sims` are the stems of pages: `npm run bench -- sims voltix`.
// Each has a process of its own, so that none warms up or spoils the engine for the next.
import { spawnSync } from 'node:child_process';
import { readdirSync } from 'node:fs';

const SUFFIX = '.bench.ts';

const known = readdirSync('bench')
  .filter((file) => file.endsWith(SUFFIX))
  .map((file) => file.slice(0, -SUFFIX.length));
const named = process.argv.slice(2);
const stems = named.includes('sims') ? named.splice(named.indexOf('sims') + 1) : [];

for (const name of named.length > 0 ? named : known) {
  if (!known.includes(name)) {
    console.error(`There is no benchmark "${name}": choose from ${known.join(', ')}.`);
    process.exit(1);
  }
  console.log(name);
  const words = ['run.mjs', `bench/${name}${SUFFIX}`, ...(name === 'sims' ? stems : [])];
  const { status } = spawnSync(process.execPath, words, { stdio: 'inherit' });
  if (status !== 0) {
    process.exitCode = 1;
  }
}
