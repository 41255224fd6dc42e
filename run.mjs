// Runs a TypeScript program in Node.js, which reads no TypeScript itself: `node run.mjs <file> [arguments]`.
// The program is bundled into .cache/ and imported from there, with the repository as working directory.
import { rmSync } from 'node:fs';
import { dirname, isAbsolute, resolve } from 'node:path';
import { fileURLToPath, pathToFileURL } from 'node:url';
import { build } from 'rolldown';

const root = dirname(fileURLToPath(import.meta.url));
const input = resolve(process.argv.splice(2, 1)[0]);
const file = resolve(root, `.cache/run-${process.pid}.mjs`);
const isPackage = (id) => !/^[.#\0]/.test(id) && !isAbsolute(id);

process.chdir(root);
process.setSourceMapsEnabled(true);
process.on('exit', () => rmSync(file, { force: true }));

await build({
  input,
  platform: 'node',
  external: isPackage,
  output: { file, sourcemap: 'inline', codeSplitting: false },
});
await import(pathToFileURL(file).href);
