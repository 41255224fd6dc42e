// One thing that points at a display: the mouse, a finger, a pen. Its own listeners hear all its events before any
// node does, wherever it goes, which is how a press follows the pointer that began it.
import type Vector2 from '#mox/Vector2';
import BooleanProperty from '#pulvo/BooleanProperty';
import type { DOMEvent } from '#vellar/input/Event';
import type { InputListener } from '#vellar/input/InputListener';
import type Trail from '#vellar/util/Trail';
import vellar from '#vellar/vellar';

export type PointerType = 'mouse' | 'touch' | 'pen' | 'a11y' | 'key';

class Pointer {
  /** The prefix of the listener methods that are meant for this kind of pointer only, as in `touchenter`. */
  readonly type: PointerType | null = null;

  /** In the display's frame. A move replaces the vector, so a listener may keep it. */
  point: Vector2 | null;

  /** What was under the pointer at its last event or validation. */
  trail: Trail | null = null;

  readonly isDownProperty: BooleanProperty;

  /** A listener owns the pointer, so that no second press starts with it. */
  readonly attachedProperty = new BooleanProperty(false);

  /** Goes with the events that arise when the scene changes under the resting pointer. */
  lastDOMEvent: DOMEvent | null = null;

  /** Set by a drag handler for the length of its drag. */
  dragging = false;

  /** A change replaces the list, so it can be walked while listeners come and go. */
  _inputListeners: readonly InputListener[] = [];

  private attachedListener: InputListener | null = null;
  private _cursor: string | null = null;

  constructor(point: Vector2 | null, isDown: boolean) {
    this.point = point;
    this.isDownProperty = new BooleanProperty(isDown);
  }

  set isDown(isDown: boolean) {
    this.isDownProperty.value = isDown;
  }

  get isDown(): boolean {
    return this.isDownProperty.value;
  }

  /** The cursor of the mouse wins over those of the nodes under it. */
  setCursor(cursor: string | null): this {
    this._cursor = cursor;
    return this;
  }

  getCursor(): string | null {
    return this._cursor;
  }

  set cursor(cursor: string | null) {
    this.setCursor(cursor);
  }

  get cursor(): string | null {
    return this._cursor;
  }

  addInputListener(listener: InputListener, attach = false): void {
    this._inputListeners = [...this._inputListeners, listener];
    if (attach) {
      this.attach(listener);
    }
  }

  removeInputListener(listener: InputListener): void {
    if (listener === this.attachedListener) {
      this.detach(listener);
    }
    const position = this._inputListeners.indexOf(listener);
    this._inputListeners = this._inputListeners.filter((_, index) => index !== position);
  }

  getListeners(): InputListener[] {
    return this._inputListeners.slice();
  }

  get listeners(): InputListener[] {
    return this.getListeners();
  }

  /** A listener that was attached before stays in the list. */
  attach(listener: InputListener): void {
    this.attachedListener = listener;
    this.attachedProperty.value = true;
  }

  /** Frees the pointer, whichever listener is attached. */
  detach(_listener?: InputListener): void {
    this.attachedListener = null;
    this.attachedProperty.value = false;
  }

  isAttached(): boolean {
    return this.attachedProperty.value;
  }

  interruptAttached(): void {
    this.attachedListener?.interrupt?.();
  }

  interruptAll(): void {
    for (const listener of this._inputListeners) {
      listener.interrupt?.();
    }
  }

  hasPointChanged(point: Vector2 | null): boolean {
    return point && this.point ? !point.equals(this.point) : point !== this.point;
  }

  /** Called when the pointer has ended. It holds nothing that needs letting go. */
  dispose(): void {}

  toString(): string {
    return this.constructor.name;
  }

  /** Returns whether the point changed, as do all operations of the kinds that take one. */
  protected moveTo(point: Vector2): boolean {
    const changed = this.hasPointChanged(point);
    this.point = point;
    return changed;
  }
}

vellar.register('Pointer', Pointer);
export default Pointer;
