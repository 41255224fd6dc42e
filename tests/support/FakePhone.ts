// A phone for the app's scripts in Node.js: a page, a user agent, and a shell that only writes down what it is asked.
import { parseHTML } from 'linkedom';
import { onTestFinished, vi } from 'vitest';

type Call = [name: string, ...values: unknown[]];

export interface FakePhoneOptions {
  userAgent?: string;
  html?: string;
  hasAds?: boolean;
}

/** Takes the place of the globals until the test ends. */
export default class FakePhone {
  /** Each request as its name and arguments, in order. The web view's own alert is among them. */
  private readonly calls: Call[] = [];
  private readonly window: Window & typeof globalThis;

  constructor({ userAgent = 'Android', html = '<html></html>', hasAds = true }: FakePhoneOptions = {}) {
    this.window = parseHTML(html);
    vi.stubGlobal('document', this.window.document);
    vi.stubGlobal('navigator', { userAgent });
    vi.stubGlobal('alert', (text: string) => this.calls.push(['alert', text]));
    vi.stubGlobal('orvantaShell', {
      browser: this.recorder('browser'),
      ads: hasAds ? this.recorder('ads') : undefined,
      push: this.recorder('push'),
      dialogs: this.recorder('dialogs'),
    });
    onTestFinished(() => void vi.unstubAllGlobals());
  }

  becomeReady(): void {
    this.window.document.dispatchEvent(new this.window.Event('deviceready'));
  }

  /** The requests since the last look. */
  takeCalls(): Call[] {
    return this.calls.splice(0);
  }

  /** Has every operation; what one returns records likewise, as the in-app browser's window must. */
  private recorder(name: string): object {
    const get =
      (_: object, operation: string) =>
      (...values: unknown[]) => {
        this.calls.push([`${name}.${operation}`, ...values]);
        return this.recorder('window');
      };
    return new Proxy({}, { get });
  }
}
