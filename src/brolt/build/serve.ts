// `npm start`: serves the app and the developer pages on this machine, on the port named by PORT or else on 8080.
import { findDeveloperPages } from '#brolt/build/pages';
import startServer from '#brolt/build/startServer';

const { address } = await startServer({ port: Number(process.env.PORT || 8080) });

console.log(`Orvanta: ${address}`);
for (const { path } of findDeveloperPages()) {
  console.log(`Developer page: ${address}${path}`);
}
console.log('After a change, reload the page to have it built again.');
