// What an input listener receives. One record passes through all listeners of a dispatch, so each can end it for the
// rest. It is never reused: a listener may keep it.
import type { EventType } from '#vellar/input/InputListener';
import type Pointer from '#vellar/input/Pointer';
import type Node from '#vellar/nodes/Node';
import type Trail from '#vellar/util/Trail';
import vellar from '#vellar/vellar';

/** An event as the page delivers it. */
export type DOMEvent = globalThis.Event;

/** `D` is the kind of the page event, where the type of the event tells it: `Event<KeyboardEvent>`. */
class Event<D extends DOMEvent | null = DOMEvent | null> {
  /** For "enter" and "exit" it ends at the node that is entered or left. */
  readonly trail: Trail;
  readonly type: EventType;
  readonly pointer: Pointer;
  readonly domEvent: D;

  /** The last node of the trail. */
  readonly target: Node;

  /** The node whose listeners are being called. Null for those of the pointer; the display's see the last node served. */
  currentTarget: Node | null = null;

  handled = false;
  aborted = false;

  /** False for a page event of the mouse that names another than the main button. */
  readonly isPrimary: boolean;

  constructor(trail: Trail, type: EventType, pointer: Pointer, domEvent: D) {
    this.trail = trail;
    this.type = type;
    this.pointer = pointer;
    this.domEvent = domEvent;
    this.target = trail.lastNode();
    this.isPrimary = pointer.type !== 'mouse' || !domEvent || (domEvent as MouseEvent).button === 0;
    if (domEvent) {
      pointer.lastDOMEvent = domEvent;
    }
  }

  /** The other listeners of the same node, pointer or display are still called, and none beyond. */
  handle(): void {
    this.handled = true;
  }

  /** No further listener method is called. */
  abort(): void {
    this.aborted = true;
  }

  /** Whether it comes from the keyboard or an assistive tool. Such a pointer has no point. */
  isA11y(): boolean {
    return this.pointer.type === 'a11y';
  }

  canStartPress(): boolean {
    return this.isPrimary && !this.pointer.isAttached();
  }
}

vellar.register('Event', Event);
export default Event;
