// A pointer that lives as long as it touches the screen: a finger or a pen. It is down from the start.
import type Vector2 from '#mox/Vector2';
import type { DOMEvent } from '#vellar/input/Event';
import Pointer from '#vellar/input/Pointer';
import vellar from '#vellar/vellar';

abstract class Contact extends Pointer {
  /** The page's number for the contact. A later contact may get the same. */
  readonly id: number = 0;

  constructor(id: number, point: Vector2, _event?: DOMEvent) {
    super(point, true);
    this.id = id;
  }

  move(point: Vector2, _event?: DOMEvent): boolean {
    return this.moveTo(point);
  }

  end(point: Vector2, _event?: DOMEvent): boolean {
    const changed = this.moveTo(point);
    this.isDown = false;
    return changed;
  }

  cancel(point: Vector2, event?: DOMEvent): boolean {
    return this.end(point, event);
  }
}

vellar.register('Contact', Contact);
export default Contact;
