// What the accessibility checker of the field finds on a page as it is now: broken roles, missing names, empty headings.
import type axe from 'axe-core';
import type { RunOptions } from 'axe-core';
import type { Browser, Page } from 'playwright';

declare global {
  interface Window {
    axe: typeof axe;
  }
}

const SCRIPT = 'node_modules/axe-core/axe.min.js';

const OPTIONS: RunOptions = {
  resultTypes: ['violations'],
  // It would fetch the style sheets, which a page from a file may not.
  preload: false,
  rules: {
    // Two fingers hold two things here, and must not zoom the page instead.
    'meta-viewport': { enabled: false },
  },
};

export default async function findAccessibilityFaults(page: Page): Promise<string[]> {
  if (!(await page.evaluate(() => 'axe' in window))) {
    await page.addScriptTag({ path: SCRIPT });
  }
  const { violations } = await page.evaluate((options) => window.axe.run(options), OPTIONS);
  return violations.flatMap(({ help, nodes }) => nodes.map(({ html }) => `${help}: ${html}`));
}

interface Check {
  tab: Page;
  faults: string[];
}

/** The last one in each browser. */
const checks = new WeakMap<Browser, Promise<Check>>();

/**
 * Checks a copy of the page without its scene, over which screen readers pass as well. All pages of a browser share the
 * tab for it, one after another: this takes less than half the time, since the checker is slow to load.
 */
export async function findFaultsInCopy(page: Page): Promise<string[]> {
  const markup = await page.evaluate(() => {
    const copy = document.documentElement.cloneNode(true) as HTMLElement;
    for (const element of copy.querySelectorAll('script, [aria-hidden=true]')) {
      element.remove();
    }
    // The scene's black ground, which the texts do not stand on.
    copy.querySelector('body')!.removeAttribute('style');
    return copy.outerHTML;
  });
  const browser = page.context().browser()!;
  const last: Promise<Check> = checks.get(browser) ?? browser.newPage().then((tab) => ({ tab, faults: [] }));
  const check = last.then(async ({ tab }) => {
    await tab.setContent(markup);
    return { tab, faults: await findAccessibilityFaults(tab) };
  });
  checks.set(browser, check);
  return (await check).faults;
}
