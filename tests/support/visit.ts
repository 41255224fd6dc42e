// Opens an address in Chromium, and records what the page complains of and what it asks for.
import { type Browser, type BrowserContextOptions, chromium, type Page } from 'playwright';
import findBrowser from '#tests/support/findBrowser';

// The browser says this of every WebGL canvas, since it composites without a graphics processor here.
const SOFTWARE_COMPOSITING_NOTE = 'GPU stall due to ReadPixels';

export interface VisitOptions extends BrowserContextOptions {
  /** One that several visits share, each in a context of its own. Without it the visit starts its own. */
  browser?: Browser;
  /** By default only the console's errors and warnings are. */
  isAnyMessageAProblem?: boolean;
  /** Runs before the address is opened: the place for routes, init scripts and listeners. */
  prepare?(page: Page): unknown;
}

export interface Visit {
  page: Page;
  /** Uncaught errors, and the console's errors and warnings. */
  problems: string[];
  /** Every address asked for, documents included; data addresses are no requests. */
  requests: string[];
  close(): Promise<void>;
}

/** Resolves when the page has loaded. */
export default async function visit(
  address: string,
  { browser: shared, isAnyMessageAProblem, prepare, ...options }: VisitOptions = {},
): Promise<Visit> {
  const browser = shared ?? (await chromium.launch(findBrowser()));
  const page = await browser.newPage({ viewport: { width: 1024, height: 768 }, ...options });
  const close = () => (shared ? page.close() : browser.close());
  try {
    const problems: string[] = [];
    const requests: string[] = [];
    page.on('pageerror', (error) => problems.push(error.message));
    page.on('console', (message) => {
      const counts = isAnyMessageAProblem || ['error', 'warning'].includes(message.type());
      if (counts && !message.text().includes(SOFTWARE_COMPOSITING_NOTE)) {
        problems.push(message.text());
      }
    });
    page.on('request', (request) => requests.push(request.url()));
    await prepare?.(page);
    await page.goto(address);
    return { page, problems, requests, close };
  } catch (error) {
    await close();
    throw error;
  }
}
