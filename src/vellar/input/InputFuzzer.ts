// Plays a display with a random mouse and random fingers, to find what breaks. The same seed gives the same events.
// They go straight to the display's `Input`, past the page and the queue.
import Random from '#mox/Random';
import Vector2 from '#mox/Vector2';
import arrayRemove from '#qorv-core/arrayRemove';
import type Display from '#vellar/display/Display';
import type { DOMEvent } from '#vellar/input/Event';
import { createMouseEvent, eventChance, validatedInputOf } from '#vellar/input/fuzzing';
import vellar from '#vellar/vellar';

export interface FuzzedTouch {
  readonly id: number;
  position: Vector2;
}

/** The share of the touches that are lifted. The others are canceled. */
const END_CHANCE = 0.8;

class InputFuzzer {
  readonly display: Display;
  readonly random: Random;

  /** These and the mouse stay down from one call to the next. */
  readonly touches: FuzzedTouch[] = [];
  nextTouchID = 1;

  isMouseDown = false;
  mousePosition = new Vector2(0, 0);

  private readonly actions = {
    mouseToggle: () => this.mouseToggle(),
    mouseMove: () => this.mouseMove(),
    touchStart: () => this.touchStart(this.createTouch(this.getRandomPosition())),
    touchMove: () => {
      const touch = this.pick(this.touches);
      touch.position = this.getRandomPosition();
      this.touchMove(touch);
    },
    touchEnd: () => this.touchEnd(this.takeTouch()),
    touchCancel: () => this.touchCancel(this.takeTouch()),
  };

  /** Without a seed every run differs. */
  constructor(display: Display, seed: number | null) {
    this.display = display;
    this.random = new Random({ seed });
  }

  /** Sends `averageCount` events on average. A pressed mouse counts as a pointer, a released one does not. */
  fuzzEvents(averageCount: number, allowMouse: boolean, allowTouch: boolean, maximumPointerCount: number): void {
    const chance = eventChance(averageCount);
    while (this.random.nextDouble() < chance) {
      const actions = this.getPossibleActions(allowMouse, allowTouch, maximumPointerCount);
      if (actions.length === 0) {
        return;
      }
      this.pick(actions)();
    }
  }

  mouseToggle(): void {
    const input = validatedInputOf(this.display);
    this.isMouseDown = !this.isMouseDown;
    if (this.isMouseDown) {
      input.mouseDown(this.mousePosition, createMouseEvent('mousedown', this.mousePosition));
    } else {
      input.mouseUp(this.mousePosition, createMouseEvent('mouseup', this.mousePosition));
    }
  }

  mouseMove(): void {
    this.mousePosition = this.getRandomPosition();
    validatedInputOf(this.display).mouseMove(this.mousePosition, createMouseEvent('mousemove', this.mousePosition));
  }

  touchStart(touch: FuzzedTouch): void {
    this.sendTouch('touchStart', touch);
  }

  touchMove(touch: FuzzedTouch): void {
    this.sendTouch('touchMove', touch);
  }

  touchEnd(touch: FuzzedTouch): void {
    this.sendTouch('touchEnd', touch);
  }

  touchCancel(touch: FuzzedTouch): void {
    this.sendTouch('touchCancel', touch);
  }

  createTouch(position: Vector2): FuzzedTouch {
    const touch = { id: this.nextTouchID++, position };
    this.touches.push(touch);
    return touch;
  }

  removeTouch(touch: FuzzedTouch): void {
    arrayRemove(this.touches, touch);
  }

  /** In whole pixels. */
  getRandomPosition(): Vector2 {
    return new Vector2(this.random.nextInt(this.display.width), this.random.nextInt(this.display.height));
  }

  /** A custom event, with the touches in its `detail`, where the browser cannot construct touch events. */
  createTouchEvent(type: string, touches: readonly FuzzedTouch[]): DOMEvent {
    const target = this.display.domElement;
    const records = touches.map(({ id, position: { x, y } }) => ({ identifier: id, target, clientX: x, clientY: y }));
    const flags = { bubbles: true, cancelable: true };
    const listsOf = <T>(list: T[]) => ({ touches: list, targetTouches: [], changedTouches: list });

    return globalThis.Touch?.length === 1 && globalThis.TouchEvent?.length === 1
      ? new TouchEvent(type, { ...flags, ...listsOf(records.map((record) => new globalThis.Touch(record))) })
      : new CustomEvent(type, { ...flags, detail: listsOf(records) });
  }

  private getPossibleActions(allowMouse: boolean, allowTouch: boolean, maximumPointerCount: number): (() => void)[] {
    const { mouseToggle, mouseMove, touchStart, touchMove, touchEnd, touchCancel } = this.actions;
    const canAddPointer = this.touches.length + Number(this.isMouseDown) < maximumPointerCount;
    const actions = [];
    if (allowMouse && (this.isMouseDown || canAddPointer)) {
      actions.push(mouseToggle, mouseMove);
    }
    if (allowTouch && canAddPointer) {
      actions.push(touchStart);
    }
    if (allowTouch && this.touches.length > 0) {
      actions.push(this.random.nextDouble() < END_CHANCE ? touchEnd : touchCancel, touchMove);
    }
    return actions;
  }

  private sendTouch(handler: 'touchStart' | 'touchMove' | 'touchEnd' | 'touchCancel', touch: FuzzedTouch): void {
    const event = this.createTouchEvent(handler.toLowerCase(), [touch]);
    validatedInputOf(this.display)[handler](touch.id, touch.position, event);
  }

  private takeTouch(): FuzzedTouch {
    const touch = this.pick(this.touches);
    this.removeTouch(touch);
    return touch;
  }

  private pick<T>(list: readonly T[]): T {
    return list[this.random.nextInt(list.length)];
  }
}

vellar.register('InputFuzzer', InputFuzzer);
export default InputFuzzer;
