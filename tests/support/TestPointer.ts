// A hand at work on a display: `new TestPointer(display).down(10, 10).move(60, 10).up()`. It sends the pointer events
// that a browser would send to the display's element, so they take the whole road. Points are in the display's frame.
import type Display from '#vellar/display/Display';

export type TestPointerType = 'mouse' | 'touch' | 'pen';

const MOUSE_ID = 1;
const NO_BUTTON = -1;

/** The bit in `buttons` of the left, middle and right button. */
const BUTTON_BITS = [1, 4, 2];

// Far from the ids of real pointers, which a display would capture.
let nextContactId = 1000;

export default class TestPointer {
  private readonly display: Display;
  private readonly type: TestPointerType;
  private readonly id: number = 0;
  private x = 0;
  private y = 0;
  private buttons = 0;

  /** A display without input gets it here. */
  constructor(display: Display, type: TestPointerType = 'mouse') {
    this.display = display;
    this.type = type;
    this.id = type === 'mouse' ? MOUSE_ID : nextContactId++;
    if (!display._input) {
      display.initializeEvents();
    }
  }

  /** Without a point, where the pointer is. As in a browser, a second button is only a move. */
  down(x = this.x, y = this.y, button = 0): this {
    const name = this.buttons === 0 ? 'pointerdown' : 'pointermove';
    this.buttons |= BUTTON_BITS[button];
    return this.send(name, x, y, button);
  }

  move(x: number, y: number): this {
    return this.send('pointermove', x, y, NO_BUTTON);
  }

  /** As in a browser, it is only a move while another button is held. */
  up(button = 0): this {
    this.buttons &= ~BUTTON_BITS[button];
    return this.send(this.buttons === 0 ? 'pointerup' : 'pointermove', this.x, this.y, button);
  }

  tap(x = this.x, y = this.y): this {
    return this.down(x, y).up();
  }

  /** The system takes the pointer away. */
  cancel(): this {
    this.buttons = 0;
    return this.send('pointercancel', this.x, this.y, NO_BUTTON);
  }

  private send(name: string, x: number, y: number, button: number): this {
    this.x = x;
    this.y = y;
    const init = { pointerId: this.id, pointerType: this.type, button, buttons: this.buttons, ...this.clientPoint() };
    this.display.domElement.dispatchEvent(new PointerEvent(name, { bubbles: true, cancelable: true, ...init }));
    return this;
  }

  private clientPoint(): { clientX: number; clientY: number } {
    const { display, x, y } = this;
    // Measuring makes the browser lay out the page, which a benchmark would count as the cost of a move.
    if (display.options.assumeFullWindow) {
      return { clientX: x, clientY: y };
    }
    const { left, top, width, height } = display.domElement.getBoundingClientRect();
    return width === 0 || height === 0
      ? { clientX: x, clientY: y }
      : { clientX: left + x * (width / display.width), clientY: top + y * (height / display.height) };
  }
}
