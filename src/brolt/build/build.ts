// `npm run build`: writes the app's package to `dist/`.
import { buildPackage, writeFiles } from '#brolt/build/appPackage';
import { findSimulations } from '#brolt/build/pages';

const simulations = findSimulations();
const files = await buildPackage(simulations);
writeFiles('dist', files);
console.log(`dist/ holds ${Object.keys(files).length} files, ${simulations.length} of them simulation pages.`);
