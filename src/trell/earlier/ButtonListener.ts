// The older way to drive a button model, in place of its `createListener`. It writes over and down and nothing else:
// it presses a disabled button too, which the models ignore, and takes Enter and Space as key events.
import type ButtonModel from '#trell/buttons/ButtonModel';
import trell from '#trell/trell';
import KeyboardUtil from '#vellar/accessibility/KeyboardUtil';
import DownUpListener from '#vellar/input/DownUpListener';
import type Event from '#vellar/input/Event';
import type Pointer from '#vellar/input/Pointer';

class ButtonListener extends DownUpListener {
  readonly buttonModel: ButtonModel;

  /** The first pointer to enter. Only its exit ends over. */
  overPointer: Pointer | null = null;

  constructor(buttonModel: ButtonModel) {
    super({
      down: () => buttonModel.setDown(true),
      up: () => buttonModel.setDown(false, this.interrupted),
    });
    this.buttonModel = buttonModel;
  }

  get downPointer(): Pointer | null {
    return this.isDown ? this.pointer : null;
  }

  keydown(event: Event): void {
    if (isPressKey(event)) {
      this.enter(event);
      this.buttonModel.setDown(true);
    }
  }

  keyup(event: Event): void {
    if (isPressKey(event)) {
      this.buttonModel.setDown(false);
      this.exit(event);
    }
  }

  enter({ pointer }: Event): void {
    if (this.overPointer === null) {
      this.overPointer = pointer;
      this.buttonModel.overProperty.value = true;
    }
  }

  exit({ pointer }: Event): void {
    if (pointer === this.overPointer) {
      this.overPointer = null;
      this.buttonModel.overProperty.value = false;
    }
  }
}

function isPressKey({ domEvent }: Event): boolean {
  const { keyCode } = domEvent as KeyboardEvent;
  return keyCode === KeyboardUtil.KEY_ENTER || keyCode === KeyboardUtil.KEY_SPACE;
}

trell.register('ButtonListener', ButtonListener);
export default ButtonListener;
