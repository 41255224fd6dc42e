// The random mouse behind `Display.fuzzMouseEvents`. It takes no seed, and likes to click where it has just arrived.
import Vector2 from '#mox/Vector2';
import type Display from '#vellar/display/Display';
import { createMouseEvent, eventChance, validatedInputOf } from '#vellar/input/fuzzing';
import vellar from '#vellar/vellar';

// A draw below these presses or releases the button, any other moves the mouse.
const TOGGLE_LIMIT_AFTER_MOVE = 0.7;
const TOGGLE_LIMIT_AFTER_TOGGLE = 0.4;

class MouseFuzzer {
  private readonly display: Display;
  private position = new Vector2(0, 0);
  private isDown = false;
  private hasJustMoved = false;

  constructor(display: Display) {
    this.display = display;
  }

  fuzzEvents(averageCount: number): void {
    const chance = eventChance(averageCount);
    for (let draw = Math.random(); draw < chance; draw = Math.random()) {
      this.hasJustMoved = draw >= (this.hasJustMoved ? TOGGLE_LIMIT_AFTER_MOVE : TOGGLE_LIMIT_AFTER_TOGGLE);
      if (this.hasJustMoved) {
        this.move();
      } else {
        this.toggle();
      }
    }
  }

  private move(): void {
    const { width, height } = this.display;
    this.position = new Vector2(Math.floor(Math.random() * width), Math.floor(Math.random() * height));
    validatedInputOf(this.display).mouseMove(this.position, createMouseEvent('mousemove', this.position));
  }

  private toggle(): void {
    const input = validatedInputOf(this.display);
    this.isDown = !this.isDown;
    const event = createMouseEvent(this.isDown ? 'mousedown' : 'mouseup', this.position);
    input[this.isDown ? 'mouseDown' : 'mouseUp'](this.position, event);
  }
}

vellar.register('MouseFuzzer', MouseFuzzer);
export default MouseFuzzer;
