// `npm start`: serves the app and the developer pages on this machine, on the port named by PORT or else on 8080.
// `npm start -- --sample ixorin` serves the sample page in the place of the simulation with that stem.
// `npm start -- --assert` switches assertions on in the simulations.
import { parseArgs } from 'node:util';
import { findDeveloperPages, findSimulations, readSimulation } from '#brolt/build/pages';
import startServer from '#brolt/build/startServer';

const options = { sample: { type: 'string' }, assert: { type: 'boolean' } } as const;
const { sample, assert: assertions } = parseArgs({ options }).values;
const simulations = sample ? [readSimulation('tests/sample', sample), ...findSimulations()] : undefined;
const port = Number(process.env.PORT || 8080);
const { address } = await startServer({ port, simulations, assertions }).catch((error) => {
  if (error.code !== 'EADDRINUSE') {
    throw error;
  }
  console.error(`Port ${port} is busy: set PORT to a free one.`);
  process.exit(1);
});

console.log(`Orvanta: ${address}`);
for (const { path } of findDeveloperPages()) {
  console.log(`Developer page: ${address}${path}`);
}
console.log(
  sample
    ? `The sample page stands in the place of "${sample}".`
    : 'To open the sample page from a catalog entry: npm start -- --sample ixorin',
);
console.log('After a change, reload the page to have it built again. A change of src/app/catalog.ts needs a restart.');
