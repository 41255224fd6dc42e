// A trial screen reader inside the page. It takes over the arrow keys and Tab, steps through the readable elements of
// the parallel document, and hands their texts and those of the live regions to a function of the host page.
// Its place is kept in the document itself: every element up to the current one is marked as visited.
import KeyboardUtil from '#vellar/accessibility/KeyboardUtil';
import TimedQueue from '#vellar/accessibility/TimedQueue';
import vellar from '#vellar/vellar';

const VISITED = 'data-visited';
const LIVE_REGION = '[aria-live]:not([aria-live=""])';

const REGION_SEARCH_INTERVAL_MS = 5000;
const QUEUE_POLL_INTERVAL_MS = 100;
const LIVE_TEXT_PAUSE_MS = 2000;

const { KEY_TAB, KEY_RIGHT_ARROW, KEY_DOWN_ARROW, KEY_LEFT_ARROW, KEY_UP_ARROW } = KeyboardUtil;

class VirtualCursor {
  readonly ariaLiveQueue = new TimedQueue();

  private readonly liveObserver = new MutationObserver((changes) => {
    for (const { addedNodes, target } of changes) {
      const region = (target instanceof Element ? target : target.parentElement)?.closest(LIVE_REGION);
      const text = (addedNodes[0] ?? region)?.textContent;
      if (text) {
        this.ariaLiveQueue.add(() => readOut(text), LIVE_TEXT_PAUSE_MS);
      }
    }
  });

  private readonly intervals = [
    setInterval(() => this.updateLiveElementList(), REGION_SEARCH_INTERVAL_MS),
    setInterval(() => this.ariaLiveQueue.run(), QUEUE_POLL_INTERVAL_MS),
  ];

  private readonly keyListener = (event: KeyboardEvent) => {
    const direction = directionOf(event);
    const root = findRoot();
    if (!direction || !root) {
      return;
    }
    event.preventDefault();
    const target = direction > 0 ? this.stepForward(root) : this.stepBack(root);
    if (target) {
      // First, since the focus may change the document.
      const text = this.getAccessibleText(target);
      if (target.getAttribute('tabindex') || target.tagName === 'BUTTON') {
        target.focus();
      }
      readOut(text);
    }
  };

  constructor() {
    document.addEventListener('keydown', this.keyListener);
    this.updateLiveElementList();
  }

  /** Empty for an element that is not read. Its ancestors do not count. */
  getAccessibleText(element: HTMLElement): string {
    if (element.getAttribute('class') === 'ScreenView' || element.getAttribute('aria-hidden') || element.hidden) {
      return '';
    }
    const text = element.textContent ?? '';
    const { tagName, type, checked } = element as HTMLInputElement;
    switch (tagName === 'INPUT' ? type : tagName) {
      case 'P':
        return text;
      case 'H1':
      case 'H2':
      case 'H3':
        return `Heading Level ${tagName[1]} ${text}`;
      case 'BUTTON':
        return `${text} Button`;
      case 'reset':
        return `${element.getAttribute('value') ?? ''} Button`;
      case 'checkbox':
        return `${text} Checkbox ${checked ? 'Checked' : 'Not Checked'}`;
      default:
        return '';
    }
  }

  /** Every element below the root, in document order. */
  getLinearDOMElements(root: HTMLElement): HTMLElement[] {
    return [...root.querySelectorAll<HTMLElement>('*')];
  }

  /** The readable elements, in document order. */
  getLinearDOM(root: HTMLElement): HTMLElement[] {
    return [root, ...this.getLinearDOMElements(root)].filter((element) => this.getAccessibleText(element));
  }

  /** Marks and returns the first readable element of the subtree that has no mark yet. */
  goToNextItem(root: HTMLElement, mark: string): HTMLElement | undefined {
    const element = this.getLinearDOM(root).find((each) => !each.hasAttribute(mark));
    element?.setAttribute(mark, 'true');
    return element;
  }

  clearVisited(root: HTMLElement, mark: string): void {
    for (const element of [root, ...this.getLinearDOMElements(root)]) {
      element.removeAttribute(mark);
    }
  }

  /** Watches the live regions that the parallel document has now. */
  updateLiveElementList(): void {
    this.liveObserver.disconnect();
    for (const region of findRoot()?.querySelectorAll(LIVE_REGION) ?? []) {
      this.liveObserver.observe(region, { childList: true, characterData: true, subtree: true });
    }
  }

  dispose(): void {
    document.removeEventListener('keydown', this.keyListener);
    this.intervals.forEach(clearInterval);
    this.liveObserver.disconnect();
    this.ariaLiveQueue.clear();
  }

  private stepForward(root: HTMLElement): HTMLElement | undefined {
    const next = this.goToNextItem(root, VISITED);
    if (next) {
      return next;
    }
    this.clearVisited(root, VISITED);
    return this.goToNextItem(root, VISITED);
  }

  private stepBack(root: HTMLElement): HTMLElement | undefined {
    const elements = this.getLinearDOM(root);
    const current = elements.map((element) => element.hasAttribute(VISITED)).lastIndexOf(true);
    if (current > 0) {
      elements[current].removeAttribute(VISITED);
      return elements[current - 1];
    }
    for (const element of elements) {
      element.setAttribute(VISITED, 'true');
    }
    return elements.at(-1);
  }
}

/** Null until the display's element is in the page. */
function findRoot(): HTMLElement | null {
  return document.querySelector<HTMLElement>('body .accessibility');
}

/** 1 is forward, -1 back, and 0 a key that is not the cursor's. */
function directionOf({ keyCode, shiftKey }: KeyboardEvent): number {
  if (keyCode === KEY_RIGHT_ARROW || keyCode === KEY_DOWN_ARROW || (keyCode === KEY_TAB && !shiftKey)) {
    return 1;
  }
  return keyCode === KEY_LEFT_ARROW || keyCode === KEY_UP_ARROW || keyCode === KEY_TAB ? -1 : 0;
}

function readOut(text: string): void {
  let readout: unknown;
  try {
    readout = Reflect.get(window.parent, 'updateAccessibilityReadoutText');
  } catch {
    // A host page of another origin may not be read.
  }
  if (typeof readout === 'function') {
    readout.call(window.parent, text);
  }
}

vellar.register('VirtualCursor', VirtualCursor);
export default VirtualCursor;
