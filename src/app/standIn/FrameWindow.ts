// A window of the stand-in for the in-app browser: one of the app's own pages, in a frame that covers the catalog.
import catalog from '#app/catalog';
import type { BrowserEvents, BrowserWindow } from '#app/Shell';
import { element, showScreen, symbol } from '#app/standIn/elements';

type Handlers = { [Type in keyof BrowserEvents]: ((...event: BrowserEvents[Type]) => void)[] };

export default class FrameWindow implements BrowserWindow {
  private readonly handlers: Handlers = { loadstart: [], loadstop: [], loaderror: [], exit: [] };

  /** A frame reports no failure to load, so a path that is not among `packagePages` never gets one. */
  constructor(path: string, packagePages: string[]) {
    const title = titleOf(path);
    const isPacked = packagePages.includes(path);
    const screen = showScreen('stand-in-browser', title, isPacked ? this.load(path, title) : this.refuse(path));
    if (isPacked && catalog.some(({ guide }) => guide.page === path)) {
      offerPrint(screen, path);
    }
    screen.addEventListener('close', () => this.report('exit'));
    queueMicrotask(() => this.report('loadstart'));
  }

  addEventListener<Type extends keyof BrowserEvents>(type: Type, handler: (...event: BrowserEvents[Type]) => void) {
    this.handlers[type].push(handler);
  }

  private load(path: string, title: string): HTMLElement {
    const frame = element('iframe', { src: path, title, allow: 'fullscreen *; autoplay *' });
    let hasLoaded = false;
    frame.addEventListener('load', () => {
      // Of a further page, a frame tells only that it has arrived.
      if (hasLoaded) {
        this.report('loadstart');
      }
      hasLoaded = true;
      this.report('loadstop');
    });
    return frame;
  }

  private refuse(path: string): HTMLElement {
    const message = `${path} is not in this app's package.`;

    // Only after the window is painted: a handler's alert would otherwise hold the catalog on the screen.
    requestAnimationFrame(() => setTimeout(() => this.report('loaderror', { message })));
    return element(
      'div',
      { class: 'stand-in-notice' },
      symbol('!'),
      element('h3', {}, 'This page could not be loaded'),
      element('p', {}, message),
    );
  }

  private report<Type extends keyof BrowserEvents>(type: Type, ...event: BrowserEvents[Type]): void {
    for (const handler of this.handlers[type]) {
      handler(...event);
    }
  }
}

/** In print a frame is cut off at its edge, so the guide opens in a tab too. The focus stays on the button beside it. */
function offerPrint(screen: HTMLDialogElement, path: string): void {
  const advice = 'To print this guide, choose “Open to print”, and print the new tab.';
  screen.classList.add('stand-in-guide');
  screen.querySelector('h2')!.after(element('a', { href: path, target: '_blank' }, 'Open to print'));
  screen.append(element('p', { class: 'stand-in-print-advice' }, advice));
}

function titleOf(path: string): string {
  const entries = catalog.flatMap(({ simulation, guide }) => [simulation, guide]);
  return entries.find(({ page }) => page === path)?.title ?? document.title;
}
