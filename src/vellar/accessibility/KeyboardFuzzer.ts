// Plays a simulation with a random keyboard, to find what breaks it. It sends page events to the focused element, so
// they take the road of real ones. A seed gives the same run every time: the order of the random draws matters.
import Random from '#mox/Random';
import timer, { type StepListener } from '#qorv-core/timer';
import AccessibilityUtil from '#vellar/accessibility/AccessibilityUtil';
import KeyboardUtil from '#vellar/accessibility/KeyboardUtil';
import type Display from '#vellar/display/Display';
import type { DOMEvent } from '#vellar/input/Event';
import pageInput from '#vellar/input/pageInput';
import vellar from '#vellar/vellar';

const { ARROW_KEYS, KEY_PAGE_UP, KEY_PAGE_DOWN, KEY_HOME, KEY_END, KEY_ENTER, KEY_SPACE, KEY_ESCAPE } = KeyboardUtil;

/** The keys that mean something to each kind of element. Other kinds are sent nothing. */
const KEYS_BY_TAG: Readonly<Record<string, readonly number[] | undefined>> = {
  INPUT: [...ARROW_KEYS, KEY_PAGE_UP, KEY_PAGE_DOWN, KEY_HOME, KEY_END, KEY_ENTER, KEY_SPACE],
  DIV: ARROW_KEYS,
  P: [KEY_ESCAPE],
  BUTTON: [KEY_ENTER, KEY_SPACE],
};

const FIRST_KEY_CODE = 9;
const KEY_CODE_COUNT = 214;

const REFOCUS_CHANCE = 0.1;
const MEANINGFUL_KEY_CHANCE = 0.6;
/** Of the actions that are no meaningful key. */
const CLICK_CHANCE = 0.1;

const LONGEST_HOLD_MS = 200;

class KeyboardFuzzer {
  readonly display: Display;
  readonly random: Random;
  keysPressedEachFrame = 1;

  /** The element that was last chosen. */
  currentElement: Element | null = null;

  /** The keys that are held: the timeout of each, and what it will do. */
  readonly keyupListeners = new Map<StepListener, () => void>();

  constructor(display: Display, seed: number) {
    this.display = display;
    this.random = new Random({ seed });
  }

  /** One frame's work. The keys are released as the step timer runs. */
  fuzzBoardEvents(): void {
    const pointer = this.display._input?.a11yPointer;
    if (pointer) {
      pointer.blockTrustedEvents = true;
    }
    this.chooseNextElement();
    for (let count = 0; count < this.keysPressedEachFrame; count++) {
      this.actOn(document.activeElement as HTMLElement | null);
    }
  }

  chooseNextElement(): void {
    if (!this.currentElement) {
      this.currentElement = document.activeElement;
    } else if (this.random.nextDouble() < REFOCUS_CHANCE) {
      this.clearListeners();
      const element = AccessibilityUtil.getRandomFocusable(this.random);
      element?.focus();
      this.currentElement = element ?? this.currentElement;
    }
  }

  /** Releases every held key now. */
  clearListeners(): void {
    for (const release of this.keyupListeners.values()) {
      release();
    }
  }

  triggerClickEvent(element: HTMLElement): void {
    element.click();
  }

  /** Presses a key that is not held yet, and releases it a moment later. */
  triggerKeyDownUpEvents(element: Element, keyCode: number): void {
    if (pageInput.keyStateTracker.isKeyDown(keyCode)) {
      return;
    }
    this.triggerDOMEvent('keydown', element, keyCode);
    const release = () => {
      timer.clearTimeout(timeout);
      this.keyupListeners.delete(timeout);
      releaseKey(element, keyCode);
    };
    const timeout = timer.setTimeout(release, this.random.nextInt(LONGEST_HOLD_MS));
    this.keyupListeners.set(timeout, release);
  }

  triggerRandomKeyDownUpEvents(element: Element): void {
    this.triggerKeyDownUpEvents(element, toKeyCode(this.random.nextDouble()));
  }

  triggerDOMEvent(type: string, element: Element, keyCode: number): void {
    element.dispatchEvent(createKeyEvent(type, keyCode));
  }

  /** A fuzzer without seed or memory, for the console: a click and any key for any focusable element. */
  static fuzzOnce(): void {
    const element = AccessibilityUtil.getRandomFocusable();
    if (!element) {
      return;
    }
    element.focus();
    const target = document.activeElement ?? element;
    const keyCode = toKeyCode(Math.random());
    target.dispatchEvent(new globalThis.Event('click', { bubbles: true, cancelable: true }));
    target.dispatchEvent(createKeyEvent('keydown', keyCode));
    setTimeout(() => releaseKey(target, keyCode), 1);
  }

  private actOn(element: HTMLElement | null): void {
    const keys = element && KEYS_BY_TAG[element.tagName];
    if (!keys) {
      return;
    }
    if (this.random.nextDouble() < MEANINGFUL_KEY_CHANCE) {
      this.triggerKeyDownUpEvents(element, this.random.sample(keys)!);
    } else if (this.random.nextDouble() < CLICK_CHANCE) {
      this.triggerClickEvent(element);
    } else {
      this.triggerRandomKeyDownUpEvents(element);
    }
  }
}

function toKeyCode(fraction: number): number {
  return FIRST_KEY_CODE + Math.floor(KEY_CODE_COUNT * fraction);
}

function createKeyEvent(type: string, keyCode: number): DOMEvent {
  const { shiftKeyDown: shiftKey, altKeyDown: altKey, ctrlKeyDown: ctrlKey } = pageInput.keyStateTracker;
  const event = new globalThis.Event(type, { bubbles: true, cancelable: true });
  return Object.assign(event, { keyCode, which: keyCode, shiftKey, altKey, ctrlKey });
}

/**
 * The key may have made its element leave the page. Then the release goes where a real one would, and the tracker is
 * told even if that is outside every display: a key that it thinks held is never pressed again.
 */
function releaseKey(element: Element, keyCode: number): void {
  const domEvent = createKeyEvent('keyup', keyCode);
  (element.isConnected ? element : document.activeElement)?.dispatchEvent(domEvent);
  pageInput.keyStateTracker.keyupUpdate({ domEvent });
}

vellar.register('KeyboardFuzzer', KeyboardFuzzer);
export default KeyboardFuzzer;
