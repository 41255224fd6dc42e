// Builds simulations in one run, and opens them from their files in one Chromium, any number at a time.
import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { basename, dirname, join } from 'node:path';
import { pathToFileURL } from 'node:url';
import { type Browser, chromium } from 'playwright';
import { writeFiles } from '#brolt/build/appPackage';
import buildPages from '#brolt/build/buildPages';
import { compileScript } from '#brolt/build/compile';
import { findDeveloperPages, findSimulations, type Page } from '#brolt/build/pages';
import findBrowser from '#tests/support/findBrowser';
import type { Probe } from '#tests/support/sims/createProbe';
import SimDriver from '#tests/support/sims/SimDriver';
import visit, { type Visit, type VisitOptions } from '#tests/support/visit';

export interface SimWindow extends VisitOptions {
  /** More for the page's address, such as "colorProfile=projector". */
  query?: string;
  /** Of the page's random numbers and of its fuzzers. */
  seed?: number;
}

export const PHONE = { viewport: { width: 844, height: 390 }, deviceScaleFactor: 2, hasTouch: true };
export const DESKTOP = { viewport: { width: 1280, height: 800 } };
export const UPRIGHT_PHONE = { ...PHONE, viewport: { width: 390, height: 844 } };

export function stemOf({ main }: Page): string {
  return basename(dirname(main));
}

/** By the name of its folder, in `src/sims/` or in `tests/`. */
export function findPage(stem: string): Page {
  const pages = [...findSimulations(), ...findDeveloperPages()];
  const page = pages.find((each) => stemOf(each) === stem);
  if (!page) {
    throw new Error(`There is no page "${stem}": choose from ${findSimulations().map(stemOf).join(', ')}`);
  }
  return page;
}

export default class SimBrowser {
  private readonly folder = mkdtempSync(join(tmpdir(), 'orvanta-sims-'));
  private readonly browser: Browser;
  private readonly probeScript: string;
  /** The documents, by the pages' paths. */
  readonly files: Record<string, string>;

  private constructor(files: Record<string, string>, probeScript: string, browser: Browser) {
    this.files = files;
    this.probeScript = probeScript;
    this.browser = browser;
    writeFiles(this.folder, files);
  }

  static async start(pages: Page[], { assertions = true } = {}): Promise<SimBrowser> {
    const [files, probeScript] = await Promise.all([
      buildPages(pages, { assertions }),
      compileScript('tests/support/sims/createProbe.ts'),
    ]);
    return new SimBrowser(files, probeScript, await chromium.launch(findBrowser()));
  }

  /** Resolves after the first frame, and rejects if the page throws before that. */
  async open({ path }: Page, { query = '', seed = 1, prepare, ...options }: SimWindow = DESKTOP): Promise<SimDriver> {
    let crash!: Promise<Error>;
    const address = `${pathToFileURL(join(this.folder, path))}?${query && `${query}&`}randomSeed=${seed}`;
    const opened = await visit(address, {
      ...DESKTOP,
      ...options,
      browser: this.browser,
      isAnyMessageAProblem: true,
      prepare: async (tab) => {
        crash = new Promise((resolve) => tab.once('pageerror', resolve));
        await tab.addInitScript(`window.probe = ${this.probeScript}();`);
        await prepare?.(tab);
      },
    });
    const probe = await opened.page.evaluateHandle<Probe>('probe');
    const outcome = await Promise.race([crash, probe.evaluate(({ started }) => started)]);
    if (typeof outcome !== 'number') {
      await opened.close();
      throw new Error(`${path} did not start: ${outcome.stack}`);
    }
    const session = await opened.page.context().newCDPSession(opened.page);
    return new SimDriver(opened, session, probe, options.hasTouch ?? false);
  }

  /** Shows a document that is no simulation, such as a guide. */
  openDocument(markup: string, options: VisitOptions): Promise<Visit> {
    const folder = mkdtempSync(join(this.folder, 'document-'));
    writeFiles(folder, { 'index.html': markup });
    return visit(pathToFileURL(join(folder, 'index.html')).href, { ...options, browser: this.browser });
  }

  async close(): Promise<void> {
    await this.browser.close();
    rmSync(this.folder, { recursive: true });
  }
}
