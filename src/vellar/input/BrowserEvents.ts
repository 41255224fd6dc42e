// The page's listeners for pointers and the wheel, which hand each page event to the `Input` of the displays that it
// concerns. A display listens to the window, whose listeners all such displays share, or to its own element.
import arrayRemove from '#qorv-core/arrayRemove';
import platform from '#qorv-core/platform';
import type Display from '#vellar/display/Display';
import BatchedDOMEvent from '#vellar/input/BatchedDOMEvent';
import type { DOMEvent } from '#vellar/input/Event';
import FirstError from '#vellar/input/FirstError';
import pageInput from '#vellar/input/pageInput';
import Features from '#vellar/util/Features';
import vellar from '#vellar/vellar';

const { POINTER_TYPE, MS_POINTER_TYPE, TOUCH_TYPE, MOUSE_TYPE, WHEEL_TYPE } = BatchedDOMEvent;

// Name, type code, the operation of `Input`, whether it never waits in the queue, and whether it is a user gesture.
// A browser counts the press of a mouse as a gesture, but of a finger or pen only the release.
const PAGE_EVENTS = [
  ['pointerdown', POINTER_TYPE, 'pointerDown', false, 'mouse only'],
  ['pointerup', POINTER_TYPE, 'pointerUp', true, true],
  ['pointermove', POINTER_TYPE, 'pointerMove', false, false],
  ['pointerover', POINTER_TYPE, 'pointerOver', false, false],
  ['pointerout', POINTER_TYPE, 'pointerOut', false, false],
  ['pointercancel', POINTER_TYPE, 'pointerCancel', false, false],
  ['MSPointerDown', MS_POINTER_TYPE, 'pointerDown', false, false],
  ['MSPointerUp', MS_POINTER_TYPE, 'pointerUp', true, false],
  ['MSPointerMove', MS_POINTER_TYPE, 'pointerMove', false, false],
  ['MSPointerOver', MS_POINTER_TYPE, 'pointerOver', false, false],
  ['MSPointerOut', MS_POINTER_TYPE, 'pointerOut', false, false],
  ['MSPointerCancel', MS_POINTER_TYPE, 'pointerCancel', false, false],
  ['touchstart', TOUCH_TYPE, 'touchStart', false, false],
  ['touchend', TOUCH_TYPE, 'touchEnd', true, true],
  ['touchmove', TOUCH_TYPE, 'touchMove', false, false],
  ['touchcancel', TOUCH_TYPE, 'touchCancel', false, false],
  ['mousedown', MOUSE_TYPE, 'mouseDown', false, true],
  ['mouseup', MOUSE_TYPE, 'mouseUp', true, true],
  ['mousemove', MOUSE_TYPE, 'mouseMove', false, false],
  ['mouseover', MOUSE_TYPE, 'mouseOver', false, false],
  ['mouseout', MOUSE_TYPE, 'mouseOut', false, false],
  ['wheel', WHEEL_TYPE, 'wheel', false, false],
] as const;

type PageEventRow = (typeof PAGE_EVENTS)[number];
type PageEventName = PageEventRow[0];
type HandlerName = PageEventRow[2];
type PageListeners = Record<`on${PageEventName}`, (event: DOMEvent) => void>;

const PRESS_HANDLERS: readonly HandlerName[] = ['pointerDown', 'touchStart', 'mouseDown'];

const namesOfType = (type: number) => PAGE_EVENTS.filter((row) => row[1] === type).map(([name]) => name);
const doNothing = () => {};

// Though `touch-action` keeps it from scrolling, Chromium takes a quick swipe for a fling unless the page claims it, and
// then spends the next tap on stopping that: a button beside the display would not answer.
const claimSwipe = (event: TouchEvent) => event.preventDefault();

let support: { pointer: boolean; msPointer: boolean } | null = null;

/** Asked once, so that listeners are removed under the names that they were added with. */
function getSupport() {
  const flags = navigator as { pointerEnabled?: boolean; msPointerEnabled?: boolean };
  support ??= {
    pointer: Boolean(flags.pointerEnabled || window.PointerEvent) && !platform.firefox,
    msPointer: Boolean(flags.msPointerEnabled),
  };
  return support;
}

function receive([, type, handlerName, immediate, gesture]: PageEventRow, event: DOMEvent): void {
  // A press whose default is prevented does not give a frame the keyboard.
  if (PRESS_HANDLERS.includes(handlerName) && !document.hasFocus()) {
    window.focus();
  }
  const errors = new FirstError();
  if (gesture === 'mouse only' ? (event as PointerEvent).pointerType === 'mouse' : gesture) {
    errors.attempt(() => pageInput.userGestureEmitter.emit());
  }
  errors.attempt(() => BrowserEvents.batchWindowEvent(event, type, handlerName, immediate));
  errors.rethrow();
}

const pageListeners = Object.fromEntries(
  PAGE_EVENTS.map((row) => [`on${row[0]}`, (event: DOMEvent) => receive(row, event)]),
) as PageListeners;

const windowDisplays: Display[] = [];

const BrowserEvents = {
  ...pageListeners,

  attachedDisplays: [] as Display[],

  pointerListenerTypes: namesOfType(POINTER_TYPE),
  msPointerListenerTypes: namesOfType(MS_POINTER_TYPE),
  touchListenerTypes: namesOfType(TOUCH_TYPE),
  mouseListenerTypes: namesOfType(MOUSE_TYPE),
  wheelListenerTypes: namesOfType(WHEEL_TYPE),

  get canUsePointerEvents(): boolean {
    return getSupport().pointer;
  },

  get canUseMSPointerEvents(): boolean {
    return getSupport().msPointer;
  },

  /** The wheel is heard on the display's element in both modes, so that the page around it still scrolls. */
  addDisplay(display: Display, attachToWindow: boolean, passiveEvents: boolean | null): void {
    this.attachedDisplays.push(display);
    if (attachToWindow) {
      windowDisplays.push(display);
      if (windowDisplays.length === 1) {
        this.connectWindowListeners(passiveEvents);
      }
    } else {
      this.addOrRemoveListeners(display.domElement, true, passiveEvents);
    }
    display.domElement.addEventListener('wheel', this.onwheel, this.getEventOptions(passiveEvents, true));
    if (!passiveEvents) {
      display.domElement.addEventListener('touchmove', claimSwipe, { passive: false });
    }
  },

  removeDisplay(display: Display, attachToWindow: boolean, passiveEvents: boolean | null): void {
    arrayRemove(this.attachedDisplays, display);
    if (attachToWindow) {
      arrayRemove(windowDisplays, display);
      if (windowDisplays.length === 0) {
        this.disconnectWindowListeners(passiveEvents);
      }
    } else {
      this.addOrRemoveListeners(display.domElement, false, passiveEvents);
    }
    display.domElement.removeEventListener('wheel', this.onwheel, this.getEventOptions(passiveEvents, true));
    display.domElement.removeEventListener('touchmove', claimSwipe);
  },

  connectWindowListeners(passiveEvents: boolean | null): void {
    this.addOrRemoveListeners(window, true, passiveEvents);
  },

  disconnectWindowListeners(passiveEvents: boolean | null): void {
    this.addOrRemoveListeners(window, false, passiveEvents);
  },

  addOrRemoveListeners(target: EventTarget, add: boolean, passiveEvents: boolean | null): void {
    const operation = add ? 'addEventListener' : 'removeEventListener';
    for (const name of this.getNonWheelUsedTypes()) {
      // Safari on a phone sends a frame's window no touches unless its document has a listener too.
      if (target === window) {
        document[operation](name, doNothing, this.getEventOptions(passiveEvents, false));
      }
      target[operation](name, this[`on${name}`], this.getEventOptions(passiveEvents, true));
    }
  },

  getNonWheelUsedTypes(): PageEventName[] {
    if (this.canUsePointerEvents) {
      return this.pointerListenerTypes;
    }
    return this.canUseMSPointerEvents
      ? this.msPointerListenerTypes
      : [...this.touchListenerTypes, ...this.mouseListenerTypes];
  },

  /** The same for the target's listeners and the document's. */
  getEventOptions(passiveEvents: boolean | null, _forTarget?: boolean): AddEventListenerOptions | false {
    return passiveEvents !== null && Features.passive && { capture: false, passive: passiveEvents };
  },

  /** What was heard on an element goes to that element's display, anything else to the displays of the window. */
  batchWindowEvent(event: DOMEvent, type: number, handlerName: HandlerName, immediate: boolean): void {
    const { currentTarget } = event;
    const displays =
      currentTarget instanceof Element
        ? this.attachedDisplays.filter((display) => display.domElement === currentTarget)
        : windowDisplays.slice();

    const errors = new FirstError();
    for (const { _input: input } of displays) {
      errors.attempt(() => input?.batchEvent(event, type, input[handlerName], immediate));
    }
    errors.rethrow();
  },
};

vellar.register('BrowserEvents', BrowserEvents);
export default BrowserEvents;
