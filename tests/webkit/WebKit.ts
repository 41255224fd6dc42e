// Drives WebKitGTK over the WebDriver protocol. It is the iPhone's engine with other code for drawing and fonts, so it
// finds faults of script, layout and DOM, but does not give the phone's pixels. It has a mouse and no touch screen.
import { type ChildProcess, spawn } from 'node:child_process';
import { once } from 'node:events';
import { existsSync, mkdtempSync, rmSync } from 'node:fs';
import { type AddressInfo, createServer } from 'node:net';
import { tmpdir } from 'node:os';
import { delimiter, join } from 'node:path';
import { createInterface, type Interface } from 'node:readline';
import { setTimeout as sleep } from 'node:timers/promises';
import type { Point } from '#tests/support/sims/createProbe';
import { browserScript, REPORT_PREFIX } from '#tests/webkit/browserScript';

export interface WebKitWindow {
  width: number;
  height: number;
  /** The device pixel ratio, a whole number. */
  scale: number;
}

const KEYS = { Tab: '\uE004', Enter: '\uE006', Escape: '\uE00C', ArrowLeft: '\uE012', ArrowUp: '\uE013' };

const HOW_TO_INSTALL =
  'WebKit is not installed. On Debian or Ubuntu:\n' +
  '  apt-get install --no-install-recommends webkit2gtk-driver gir1.2-webkit2-4.1 gjs xvfb fonts-liberation';

const TIMEOUT_MS = 120_000;

export default class WebKit {
  private readonly home = mkdtempSync(join(tmpdir(), 'orvanta-webkit-'));
  private readonly processes: ChildProcess[] = [];
  private address = '';

  /** The page's complaints, and between them the numbers that `takeProblems` sends. */
  private readonly reports: (string | number)[] = [];

  /** Throws, and says what to install, where WebKit is missing. */
  static checkInstalled(): void {
    for (const command of ['WebKitWebDriver', 'gjs', 'Xvfb']) {
      findCommand(command);
    }
  }

  /** With a display, a driver and a profile of its own. */
  static async start(window: WebKitWindow): Promise<WebKit> {
    const webKit = new WebKit();
    process.on('exit', webKit.close);
    try {
      await webKit.startDriver(await webKit.startDisplay(window), window);
      return webKit;
    } catch (error) {
      webKit.close();
      throw error;
    }
  }

  async goto(url: string): Promise<void> {
    await this.send('/url', { url });
    await this.waitFor(() => document.readyState === 'complete');
  }

  /** Runs a function in the page, and awaits it. Its arguments and its result are JSON. */
  evaluate<A extends unknown[], R>(action: (...args: A) => R, ...args: A): Promise<Awaited<R>> {
    return this.send('/execute/sync', { script: `return (${action})(...arguments)`, args });
  }

  waitFor(condition: () => unknown): Promise<void> {
    return until(`${condition}`, () => this.evaluate(condition));
  }

  /** Presses at the first point, moves through the others and lets go. One point is a click. */
  drag(first: Point, ...others: Point[]): Promise<void> {
    const move = ([x, y]: Point) => ({ type: 'pointerMove', x: Math.round(x), y: Math.round(y), duration: 0 });
    const button = (type: string) => ({ type, button: 0 });
    const actions = [move(first), button('pointerDown'), ...others.map(move), button('pointerUp')];
    return this.send('/actions', { actions: [{ type: 'pointer', id: 'mouse', actions }] });
  }

  /** One after the other. */
  press(...keys: (keyof typeof KEYS)[]): Promise<void> {
    const actions = keys.flatMap((key) => ['keyDown', 'keyUp'].map((type) => ({ type, value: KEYS[key] })));
    return this.send('/actions', { actions: [{ type: 'key', id: 'keyboard', actions }] });
  }

  /** A PNG of the window. */
  async picture(): Promise<Buffer> {
    return Buffer.from(await this.send<string>('/screenshot'), 'base64');
  }

  /** Uncaught errors, failed loads, and the console's errors and warnings since the last call. */
  async takeProblems(): Promise<string[]> {
    // They come by another road than the driver's answers. A number sent after them shows that all are in.
    await this.send('/execute/sync', { script: 'webkit.messageHandlers.report.postMessage(0)', args: [] });
    await until('the reports', () => this.reports.includes(0));
    return this.reports.splice(0).filter((report) => typeof report === 'string');
  }

  readonly close = (): void => {
    process.off('exit', this.close);
    for (const { pid, exitCode, signalCode } of this.processes.splice(0).reverse()) {
      if (exitCode === null && signalCode === null) {
        // The whole group: the driver's browser would outlive it.
        process.kill(-pid!);
      }
    }
    rmSync(this.home, { recursive: true, force: true, maxRetries: 10 });
  };

  /** Xvfb picks a free display itself, and names it once it is ready. */
  private async startDisplay({ width, height, scale }: WebKitWindow): Promise<string> {
    const screen = `${width * scale}x${height * scale}x24`;
    const output = this.run('Xvfb', ['-displayfd', '1', '-screen', '0', screen, '-nolisten', 'tcp']);
    const [number] = await once(output, 'line', { signal: AbortSignal.timeout(TIMEOUT_MS) });
    return `:${number}`;
  }

  private async startDriver(display: string, { width, height, scale }: WebKitWindow): Promise<void> {
    const port = await findFreePort();
    const output = this.run('WebKitWebDriver', [`--port=${port}`], {
      DISPLAY: display,
      GDK_SCALE: `${scale}`,
      XDG_CACHE_HOME: this.home,
      XDG_DATA_HOME: this.home,
      // An imitated graphics card stalls each new page for a second.
      WEBKIT_SKIA_ENABLE_CPU_RENDERING: '1',
      NO_AT_BRIDGE: '1',
      GTK_A11Y: 'none',
    });
    // The browser shares the driver's output.
    output.on('line', (line) => {
      if (line.startsWith(REPORT_PREFIX)) {
        this.reports.push(JSON.parse(line.slice(REPORT_PREFIX.length)));
      }
    });

    this.address = `http://127.0.0.1:${port}`;
    await until('the driver', () => this.send('/status').catch(() => null));
    const browser = { binary: findCommand('gjs'), args: ['-c', browserScript(width, height)] };
    const { sessionId } = await this.send<{ sessionId: string }>('/session', {
      capabilities: { alwaysMatch: { 'webkitgtk:browserOptions': browser, timeouts: { script: TIMEOUT_MS } } },
    });
    this.address += `/session/${sessionId}`;
  }

  /** Gives the lines that it prints. */
  private run(command: string, args: string[], env: Record<string, string> = {}): Interface {
    const child = spawn(findCommand(command), args, {
      detached: true,
      stdio: ['ignore', 'pipe', 'ignore'],
      env: { ...process.env, ...env },
    });
    this.processes.push(child);
    return createInterface(child.stdout);
  }

  private async send<T>(path: string, body?: object): Promise<T> {
    const request = body ? { method: 'POST', body: JSON.stringify(body) } : {};
    const response = await fetch(this.address + path, { ...request, signal: AbortSignal.timeout(TIMEOUT_MS) });
    const { value } = await response.json();
    if (!response.ok) {
      throw new Error(`${path}: ${value.error}: ${value.message}`);
    }
    return value;
  }
}

function findCommand(command: string): string {
  const folders = (process.env.PATH ?? '').split(delimiter);
  const file = folders.map((folder) => join(folder, command)).find(existsSync);
  if (!file) {
    throw new Error(HOW_TO_INSTALL);
  }
  return file;
}

async function findFreePort(): Promise<number> {
  const server = createServer();
  await once(server.listen(0, '127.0.0.1'), 'listening');
  const { port } = server.address() as AddressInfo;
  await once(server.close(), 'close');
  return port;
}

async function until(what: string, isReady: () => unknown): Promise<void> {
  const deadline = Date.now() + TIMEOUT_MS;
  while (!(await isReady())) {
    if (Date.now() > deadline) {
      throw new Error(`Timed out waiting for ${what}`);
    }
    await sleep(20);
  }
}
