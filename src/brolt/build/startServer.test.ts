/*
 * Runs the development server on a free port and fetches from it, to see that pages follow their
 * sources and that unknown paths get a 404.
 */
import { expect, onTestFinished, test, vi } from 'vitest';
import { readSimulation } from '#brolt/build/pages';
import startServer from '#brolt/build/startServer';
import ScratchRepository from '#tests/support/ScratchRepository';

test('serves what the sources say now, and a fault in one page as that page’s answer', async () => {
  // The server logs the message of a failed build, and one is expected here.
  vi.spyOn(console, 'error').mockImplementation(() => {});
  const repository = new ScratchRepository();
  const server = await startServer();
  onTestFinished(() => {
    server.close();
    repository.remove();
  });
  async function get(path: string): Promise<string> {
    const response = await fetch(server.address + path);
    return `${response.status} ${await response.text()}`;
  }

  repository.writeSimulation('lab', { 'main.ts': "console.info('first draft');" });
  repository.write({ 'tests/bench-top/main.ts': "import './missing.ts';" });
  expect(await get('dev/bench-top.html')).toMatch(/^500 .*missing\.ts/s);
  expect(await get('physics/lab_en.html?dev')).toMatch(/^200 .*first draft/s);

  // The new text differs in length too, so the server notices it even if both writes carry the
  // same time.
  repository.writeSimulation('lab', { 'main.ts': "console.info('the second draft');" });
  repository.write({ 'tests/bench-top/missing.ts': "console.info('found');" });
  expect(await get('physics/lab_en.html')).toMatch(/^200 .*the second draft/s);
  // Asking for a map does not make the server look at the sources again: it comes from the build
  // made for the document just before.
  expect(await get('physics/lab_en.html.map')).toMatch(/^200 {.*the second draft/s);
  expect(await get('dev/bench-top.html')).toMatch(/^200 .*found/s);
});

test('serves the simulations it is given, and nothing but built files', async () => {
  const server = await startServer({ simulations: [readSimulation('tests/builder', 'ixorin')] });
  onTestFinished(server.close);
  expect(await (await fetch(`${server.address}physics/ixorin_en.html`)).text()).toContain('builder-main');
  // The encoded slash keeps `fetch` from resolving the dots away, and `constructor` is a name that
  // plain objects inherit.
  for (const path of ['package.json', '..%2Fpackage.json', 'constructor', 'physics/nothing_en.html']) {
    expect((await fetch(server.address + path)).status).toBe(404);
  }
});
