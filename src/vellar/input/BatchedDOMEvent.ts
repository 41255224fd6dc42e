// A page event that waits in the queue of an `Input`, with the operation that will handle it. Its type code tells which
// arguments that operation takes.
import Poolable from '#qorv-core/Poolable';
import type { DOMEvent } from '#vellar/input/Event';
import FirstError from '#vellar/input/FirstError';
import type Input from '#vellar/input/Input';
import vellar from '#vellar/vellar';

export type InputHandler = (this: Input, ...values: never[]) => void;

class BatchedDOMEvent {
  static readonly POINTER_TYPE = 1;
  static readonly MS_POINTER_TYPE = 2;
  static readonly TOUCH_TYPE = 3;
  static readonly MOUSE_TYPE = 4;
  static readonly WHEEL_TYPE = 5;

  declare static createFromPool: (domEvent: DOMEvent, type: number, callback: InputHandler) => BatchedDOMEvent;
  declare freeToPool: () => void;

  // Null in the pool.
  domEvent: DOMEvent | null = null;
  type = 0;
  callback: InputHandler | null = null;

  constructor(domEvent: DOMEvent, type: number, callback: InputHandler) {
    this.initialize(domEvent, type, callback);
  }

  initialize(domEvent: DOMEvent, type: number, callback: InputHandler): void {
    this.domEvent = domEvent;
    this.type = type;
    this.callback = callback;
  }

  /** The scene may have changed since the last event, so the pointers are validated first. */
  run(input: Input): void {
    const errors = new FirstError();
    errors.attempt(() => input.validatePointers());
    for (const values of this.getCalls(input)) {
      errors.attempt(() => Reflect.apply(this.callback!, input, [...values, this.domEvent]));
    }
    errors.rethrow();
  }

  dispose(): void {
    this.domEvent = null;
    this.callback = null;
    this.freeToPool();
  }

  /** For each call of the handler, its arguments before the page event. */
  private getCalls(input: Input): unknown[][] {
    const event = this.domEvent as PointerEvent & TouchEvent;
    switch (this.type) {
      case BatchedDOMEvent.POINTER_TYPE:
        return [[event.pointerId, event.pointerType, input.pointFromEvent(event)]];
      case BatchedDOMEvent.MS_POINTER_TYPE:
        return [[event.pointerId, vellar.Input.msPointerType(event), input.pointFromEvent(event)]];
      case BatchedDOMEvent.TOUCH_TYPE:
        return Array.from(event.changedTouches, (touch) => [touch.identifier, input.pointFromEvent(touch)]);
      case BatchedDOMEvent.MOUSE_TYPE:
        return [[input.pointFromEvent(event)]];
      case BatchedDOMEvent.WHEEL_TYPE:
        return [[]];
      default:
        throw new Error(`bad type value: ${this.type}`);
    }
  }
}

Poolable.mixInto(BatchedDOMEvent, { initialize: BatchedDOMEvent.prototype.initialize });

vellar.register('BatchedDOMEvent', BatchedDOMEvent);
export default BatchedDOMEvent;
