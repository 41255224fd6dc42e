// Builds one simulation and opens it, for a test or a scratch program (`node run.mjs .cache/play.ts`):
//
//   const sim = await openSim('voltix', PHONE);
//   await sim.hand.drag('Voltage', [1000, 80]);
//   await sim.pass(2);
//   await sim.picture('.cache/voltix.png');
//   await sim.close();
import SimBrowser, { findPage, type SimWindow } from '#tests/support/sims/SimBrowser';
import type SimDriver from '#tests/support/sims/SimDriver';

export { DESKTOP, PHONE, UPRIGHT_PHONE } from '#tests/support/sims/SimBrowser';

/** With assertions on, and on the screen of that number. */
export default async function openSim(stem: string, window?: SimWindow, screen = 1): Promise<SimDriver> {
  const page = findPage(stem);
  const browser = await SimBrowser.start([page]);
  try {
    const sim = await browser.open(page, window);
    await sim.showScreen(screen);
    return Object.assign(sim, { close: () => browser.close() });
  } catch (error) {
    await browser.close();
    throw error;
  }
}
