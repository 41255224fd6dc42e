// A pointer that stands for one pressed key. It has no point, so nothing is ever under it: whoever makes one chooses
// the trail, and sends "down" and "up" with `EarlierInput.dispatchEvent`.
import Pointer from '#vellar/input/Pointer';
import vellar from '#vellar/vellar';

class Key extends Pointer {
  override readonly type = 'key';
  readonly isKey = true;

  /** Its events reach `keydown` and `keyup`, and not `down` and `up`. */
  readonly firesGenericEvent = false;

  readonly event: KeyboardEvent;

  constructor(event: KeyboardEvent) {
    super(null, false);
    this.event = event;
  }
}

vellar.register('Key', Key);
export default Key;
