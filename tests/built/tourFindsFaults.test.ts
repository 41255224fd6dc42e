/*
 * Runs the tour against pages whose faults are known and compares what it reports, so that a tour
 * that finds nothing can be told from one that looks at nothing. Each case opens the same small
 * page with a fault named in its query, lets tourSim or tourLayout go over it, and closes it even
 * if the tour throws. The reports are joined by line breaks and matched as one text. The guide's
 * test hands its markup over directly. All cases share one browser and run concurrently, apart
 * from the guide's.
 */
import { afterAll, beforeAll, test } from 'vitest';
import SimBrowser from '#tests/support/sims/SimBrowser';
import { tourGuide, tourLayout, tourSim } from '#tests/support/sims/tour';

const PAGE = { path: 'toured.html', main: 'tests/built/toured.page.ts' };

let browser: SimBrowser;
beforeAll(async () => {
  browser = await SimBrowser.start([PAGE]);
});
afterAll(() => browser?.close());

// Without the m flag, a pattern with both ^ and $ allows that one report and no other, and 'none'
// demands silence. 'name' has the flag, and 'zero', 'font' and 'pointer' leave their end open, so
// these four put up with further reports.
test.concurrent.for([
  ['none', /^$/],
  ['name', /^screen 1: a checkbox has no name \(Checkbox at 7\d\d, \d+\)$/m],
  ['role', /^screen 1: .*ARIA attributes: <div .*aria-label="Puck"><\/div>$/],
  ['slider', /^screen 1: "Size" stops at 9, not at 10$/],
  ['number', /^screen 1: shows "NaN m, −0.05 s"$/],
  ['zero', /^screen 1: shows "3 m, −0.0 s"/],
  ['placeholder', /^screen 1: shows "{{size}} meters"$/],
  ['font', /^screen 1: shows "3 in 20px Missing, serif, which the page does not bring"/],
  ['pointer', /^screen 1: throws .*The puck broke/],
  ['key', /^screen 1: says "A key on the puck"$/],
  ['request', /^screen 1: asks for file:.*toured\.html$/],
  ['reset', /^screen 1: Reset leaves slider "Size" \(\d+\) in place of slider "Size" \(3\)$/],
  ['puck', /^screen 1: Reset leaves another picture at \d+, \d+$/],
  ['elsewhere', /^screen 1: Reset leaves another picture at \d+, \d+$/],
  ['no reset', /^screen 1: has no Reset All button$/],
] as const)('the tour of a page with the fault "%s"', async ([fault, report], { expect }) => {
  const sim = await browser.open(PAGE, { query: `fault=${fault}` });
  expect((await tourSim(sim).finally(sim.close)).join('\n')).toMatch(report);
});

test.concurrent.for([
  ['none', /^$/],
  ['panel', /^screen 1: Panel at .* leaves the screen$/],
  ['markup', /^screen 1: takes a text for markup$/],
] as const)('the tour of a layout with the fault "%s"', async ([fault, report], { expect }) => {
  const sim = await browser.open(PAGE, { query: `fault=${fault}` });
  expect((await tourLayout(sim).finally(sim.close)).join('\n')).toMatch(report);
});

test('the tour of a guide with every fault', async ({ expect }) => {
  const markup = '<main style="width:500px"><img src="missing.webp"></main>';
  // The s flag lets .* run across line breaks, so the four findings must come in this order. The
  // width of 500px causes the last one.
  expect((await tourGuide(browser, markup)).join('\n')).toMatch(
    /says "Failed to load.*asks for file:.*missing\.webp.*shows no picture.*wider than a phone/s,
  );
});
