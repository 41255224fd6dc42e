// A machine without the fonts in which the pages are set, such as many a school's. The pages bring their own.
import { mkdtempSync, rmSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join, resolve } from 'node:path';
import { afterAll, beforeAll, expect, test, vi } from 'vitest';
import SimBrowser, { findPage } from '#tests/support/sims/SimBrowser';
import type Text from '#vellar/nodes/Text';

const folder = mkdtempSync(join(tmpdir(), 'orvanta-fonts-'));
// The first sets symbols in a formula. The second makes its Options dialog before its screens.
const pages = [findPage('wirrel'), findPage('pellix')];

let browser: SimBrowser;
beforeAll(async () => {
  // Its one font is narrower than Arial: an "m" at 100 pixels is 77.8 wide.
  const font = resolve('node_modules/@expo-google-fonts/tinos/400Regular');
  const settings = `<fontconfig><dir>${font}</dir><cachedir>${folder}</cachedir></fontconfig>`;
  writeFileSync(join(folder, 'fonts.conf'), settings);
  vi.stubEnv('FONTCONFIG_FILE', join(folder, 'fonts.conf'));
  browser = await SimBrowser.start(pages);
});
afterAll(async () => {
  vi.unstubAllEnvs();
  await browser?.close();
  rmSync(folder, { recursive: true });
});

test.each(pages)('$path is laid out by the widths of Arial', async (page) => {
  const sim = await browser.open(page);
  const { letters, stale } = await sim.probe.evaluate(({ sim }) => {
    const context = document.createElement('canvas').getContext('2d')!;
    const measure = (text: string, font: string) => {
      context.font = font;
      return context.measureText(text).width;
    };
    const nodes = [sim.rootNode, sim.options.optionsNode].flatMap((root) => root?.getSubtreeNodes() ?? []);
    const texts = nodes.filter((node): node is Text => 'renderedText' in node);
    return {
      letters: ['100px Arial', 'bold 100px Arial'].map((font) => measure('m', font)),
      stale: texts
        .filter((text) => Math.abs(text.getAdvanceWidth()! - measure(text.renderedText, text.font)) > 0.1)
        .map((text) => text.renderedText),
    };
  });
  await sim.close();
  expect(letters.map((width) => width.toFixed(1))).toEqual(['83.3', '88.9']);
  expect(stale).toEqual([]);
});
