// The mouse of a display. It has no point before its first event, nor while it is outside the page.
import type Vector2 from '#mox/Vector2';
import Vector3 from '#mox/Vector3';
import Pointer from '#vellar/input/Pointer';
import vellar from '#vellar/vellar';

/** By the page's button number. */
const BUTTON_FLAGS = ['leftDown', 'middleDown', 'rightDown'] as const;

class Mouse extends Pointer {
  override readonly type = 'mouse';

  leftDown = false;
  middleDown = false;
  rightDown = false;

  /** Of the last wheel event alone. */
  readonly wheelDelta = new Vector3(0, 0, 0);

  /** The unit of `wheelDelta`: 0 pixels, 1 lines, 2 pages. */
  wheelDeltaMode = 0;

  constructor() {
    super(null, false);
  }

  down(point: Vector2, event: MouseEvent): boolean {
    const changed = this.moveTo(point);
    for (const [button, flag] of BUTTON_FLAGS.entries()) {
      this[flag] ||= button === event.button;
    }
    this.isDown = true;
    return changed;
  }

  /** Of several held buttons the page may report only the last release, which then ends them all. */
  up(point: Vector2, event: MouseEvent): boolean {
    const changed = this.moveTo(point);
    for (const [button, flag] of BUTTON_FLAGS.entries()) {
      this[flag] &&= button !== event.button && event.buttons !== 0;
    }
    this.isDown = false;
    return changed;
  }

  move(point: Vector2, _event?: MouseEvent): boolean {
    return this.moveTo(point);
  }

  over(point: Vector2, _event?: MouseEvent): boolean {
    return this.moveTo(point);
  }

  out(point: Vector2, _event?: MouseEvent): boolean {
    const changed = this.hasPointChanged(point);
    this.point = null;
    return changed;
  }

  wheel(event: WheelEvent): void {
    this.wheelDelta.setXYZ(event.deltaX, event.deltaY, event.deltaZ);
    this.wheelDeltaMode = event.deltaMode;
  }
}

vellar.register('Mouse', Mouse);
export default Mouse;
