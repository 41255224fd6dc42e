// A button that Enter and Space press too, when they come as a `Key`. A key is over no node, so it counts as over the
// button for as long as it holds it: "down", then "over" and the fire, then "up".
import KeyboardUtil from '#vellar/accessibility/KeyboardUtil';
import Key from '#vellar/earlier/Key';
import ButtonListener, { type ButtonListenerOptions } from '#vellar/input/ButtonListener';
import type Event from '#vellar/input/Event';
import vellar from '#vellar/vellar';

const PRESSING_KEYS: readonly number[] = [KeyboardUtil.KEY_ENTER, KeyboardUtil.KEY_SPACE];

class EarlierButtonListener extends ButtonListener {
  constructor(options?: ButtonListenerOptions) {
    super(options);
    // On the pointer, so that the release is heard wherever the focus is by then.
    Object.assign(this.downListener, { keyup: (event: Event) => this.downListener.up(event) });
  }

  keydown(event: Event<KeyboardEvent>): void {
    const { pointer } = event;
    if (pointer instanceof Key && PRESSING_KEYS.includes(pointer.event.keyCode) && !this.isDown) {
      this.overPointers = [...this.overPointers, pointer];
      this.buttonDown(event);
    }
  }

  override buttonUp(event: Event): void {
    super.buttonUp(event);
    if (event.pointer instanceof Key) {
      this.exit(event);
    }
  }
}

vellar.register('EarlierButtonListener', EarlierButtonListener);
export default EarlierButtonListener;
