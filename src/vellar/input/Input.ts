// The input of one display. It queues page events, keeps the pointers that they describe, and has their events
// dispatched. Everything passes one emitter on its way, where a recorder can listen and a player can feed it back:
//
//   batchEvent → pointerDown → touchStart → touchStartedEmitter → downEvent → dispatchEvent
import Fennick from '#fennick/Fennick';
import Vector2 from '#mox/Vector2';
import Emitter from '#pulvo/Emitter';
import ListenerList from '#pulvo/ListenerList';
import platform from '#qorv-core/platform';
import type Display from '#vellar/display/Display';
import AccessibleInput from '#vellar/input/AccessibleInput';
import BatchedDOMEvent, { type InputHandler } from '#vellar/input/BatchedDOMEvent';
import BrowserEvents from '#vellar/input/BrowserEvents';
import Contact from '#vellar/input/Contact';
import describeEmitters from '#vellar/input/describeEmitters';
import { deserializeDomEvent, serializeDomEvent } from '#vellar/input/domEventRecords';
import type { DOMEvent } from '#vellar/input/Event';
import FirstError from '#vellar/input/FirstError';
import Mouse from '#vellar/input/Mouse';
import Pen from '#vellar/input/Pen';
import type Pointer from '#vellar/input/Pointer';
import Touch from '#vellar/input/Touch';
import vellar from '#vellar/vellar';

export interface InputOptions {
  fennick?: Fennick;
}

type MouseValues = [point: Vector2, event: MouseEvent];
type ContactValues = [id: number, point: Vector2, event: DOMEvent];

const BASIC_EVENT_TYPES = ['down', 'up', 'cancel', 'move', 'wheel', 'enter', 'exit', 'over', 'out'] as const;
const A11Y_EVENT_TYPES = ['focus', 'blur', 'click', 'input', 'change', 'keydown', 'keyup'] as const;
const EVENT_PREFIXES = ['', 'mouse', 'touch', 'pen'] as const;

/** The prefixed pointer events name the kind of pointer by a number. */
const MS_POINTER_TYPES = new Map<unknown, string>([
  [2, 'touch'],
  [3, 'pen'],
  [4, 'mouse'],
]);

const emitterFor = <A extends unknown[]>(listener: (...values: A) => void) => new Emitter<A>({ listener });

class Input extends AccessibleInput {
  static readonly BASIC_EVENT_TYPES = BASIC_EVENT_TYPES;
  static readonly A11Y_EVENT_TYPES = A11Y_EVENT_TYPES;
  static readonly EVENT_PREFIXES = EVENT_PREFIXES;
  static readonly ALL_EVENT_TYPES: readonly (readonly string[])[] = [
    ...EVENT_PREFIXES.map((prefix) => BASIC_EVENT_TYPES.map((type) => prefix + type)),
    A11Y_EVENT_TYPES,
  ];

  static readonly serializeDomEvent = serializeDomEvent;
  static readonly deserializeDomEvent = deserializeDomEvent;

  /** Listens to the whole window, not only to the display's element. */
  readonly attachToWindow: boolean;
  /** Page events wait for `fireBatchedEvents` or the next release. */
  readonly batchDOMEvents: boolean;
  /** The page's client coordinates are the display's, which saves asking where the element is. */
  readonly assumeFullWindow: boolean;
  /** Null leaves it to the browser. With true no default action is prevented. */
  readonly passiveEvents: boolean | null;

  readonly batchedEvents: BatchedDOMEvent[] = [];
  currentlyFiringEvents = false;

  /** In the order of their arrival. */
  readonly pointers: Pointer[] = [];

  /** Made by its first event, and never removed. */
  mouse: Mouse | null = null;

  private readonly pointerAddedListeners = new ListenerList<[pointer: Pointer]>();

  readonly validatePointersEmitter = emitterFor(() => this.onValidate());

  readonly mouseUpEmitter = emitterFor<MouseValues>((point, event) => this.onMouseUp(point, event));
  readonly mouseDownEmitter = emitterFor<MouseValues>((point, event) => this.onMouseDown(point, event));
  readonly mouseMovedEmitter = emitterFor<MouseValues>((point, event) => this.onMouseMove(point, event));
  readonly mouseOverEmitter = emitterFor<MouseValues>((point, event) => this.getMouse().over(point, event));
  readonly mouseOutEmitter = emitterFor<MouseValues>((point, event) => this.getMouse().out(point, event));
  readonly wheelScrolledEmitter = emitterFor((event: WheelEvent) => this.onWheel(event));

  readonly touchStartedEmitter = emitterFor<ContactValues>((...values) => this.onContactStart(Touch, ...values));
  readonly touchEndedEmitter = emitterFor<ContactValues>((...values) => this.onContactEnd('up', ...values));
  readonly touchMovedEmitter = emitterFor<ContactValues>((...values) => this.onContactMove(...values));
  readonly touchCanceledEmitter = emitterFor<ContactValues>((...values) => this.onContactEnd('cancel', ...values));

  readonly penStartedEmitter = emitterFor<ContactValues>((...values) => this.onContactStart(Pen, ...values));
  readonly penEndedEmitter = emitterFor<ContactValues>((...values) => this.onContactEnd('up', ...values));
  readonly penMovedEmitter = emitterFor<ContactValues>((...values) => this.onContactMove(...values));
  readonly penCanceledEmitter = emitterFor<ContactValues>((...values) => this.onContactEnd('cancel', ...values));

  constructor(
    display: Display,
    attachToWindow: boolean,
    batchDOMEvents: boolean,
    assumeFullWindow: boolean,
    passiveEvents: boolean | null,
    { fennick = Fennick.optional }: InputOptions = {},
  ) {
    super(display);
    this.attachToWindow = attachToWindow;
    this.batchDOMEvents = batchDOMEvents;
    this.assumeFullWindow = assumeFullWindow;
    this.passiveEvents = passiveEvents;
    describeEmitters(this, fennick);
  }

  // The page and the queue

  connectListeners(): void {
    BrowserEvents.addDisplay(this.display, this.attachToWindow, this.passiveEvents);
    this.listenToParallelDocument('addEventListener');
  }

  disconnectListeners(): void {
    BrowserEvents.removeDisplay(this.display, this.attachToWindow, this.passiveEvents);
    this.listenToParallelDocument('removeEventListener');
  }

  /** `type` is a type code of `BatchedDOMEvent`. An immediate event runs now, after all that waited before it. */
  batchEvent(event: DOMEvent, type: number, handler: InputHandler, immediate: boolean): void {
    vellarLog?.Input?.(Input.debugText(null, event));
    // A plain mouse press keeps its default action: without it a drag would end at the edge of a frame.
    const keepsDefault = this.passiveEvents || (handler === this.mouseDown && !platform.ie && !platform.edge);
    if (!keepsDefault) {
      event.preventDefault();
    }
    if (this.display.interactive) {
      this.batchedEvents.push(BatchedDOMEvent.createFromPool(event, type, handler));
      if (immediate || !this.batchDOMEvents) {
        this.fireBatchedEvents();
      }
    }
  }

  /** What is queued meanwhile runs in the same pass. */
  fireBatchedEvents(): void {
    if (this.currentlyFiringEvents || this.batchedEvents.length === 0) {
      return;
    }
    this.currentlyFiringEvents = true;
    const errors = new FirstError();
    while (this.batchedEvents.length > 0) {
      const record = this.batchedEvents.shift()!;
      errors.attempt(() => record.run(this));
      record.dispose();
    }
    this.currentlyFiringEvents = false;
    errors.rethrow();
  }

  clearBatchedEvents(): void {
    this.batchedEvents.length = 0;
  }

  /** Where a mouse or pointer event, or one touch of a touch event, is in the display's frame. */
  pointFromEvent({ clientX, clientY }: { clientX: number; clientY: number }): Vector2 {
    const point = Vector2.createFromPool(clientX, clientY);
    if (!this.assumeFullWindow) {
      const { display } = this;
      const { left, top, width, height } = display.domElement.getBoundingClientRect();
      if (width > 0 && height > 0) {
        point.setXY((clientX - left) * (display.width / width), (clientY - top) * (display.height / height));
      }
    }
    return point;
  }

  // Pointer events of the page, sorted by the kind of pointer

  pointerDown(id: number, type: string, point: Vector2, event: PointerEvent): void {
    this.capture(event.pointerId);
    if (type === 'mouse') {
      this.mouseDown(point, event);
    } else if (type === 'touch' || type === 'pen') {
      this[`${type}Start`](id, point, event);
    }
  }

  pointerUp(id: number, type: string, point: Vector2, event: PointerEvent): void {
    if (type === 'mouse') {
      this.mouseUp(point, event);
    } else if (type === 'touch' || type === 'pen') {
      this[`${type}End`](id, point, event);
    }
  }

  pointerMove(id: number, type: string, point: Vector2, event: PointerEvent): void {
    if (type === 'mouse') {
      this.mouseMove(point, event);
    } else if (type === 'touch' || type === 'pen') {
      this[`${type}Move`](id, point, event);
    } else {
      console.log(`Unknown pointer type: ${type}`);
    }
  }

  pointerCancel(id: number, type: string, point: Vector2, event: PointerEvent): void {
    if (type === 'mouse') {
      console.log('WARNING: Pointer mouse cancel was received');
      this.mouse?.interruptAll();
    } else if (type === 'touch' || type === 'pen') {
      // Browsers may report a cancel at (0, 0), which would throw what is being dragged into the corner.
      this[`${type}Cancel`](id, this.findPointerById(id)?.point ?? point, event);
    } else {
      console.log(`Unknown pointer type: ${type}`);
    }
  }

  // These concern the page's elements. The scene's own are derived from the trails.
  pointerOver(): void {}
  pointerOut(): void {}
  pointerEnter(): void {}
  pointerLeave(): void {}

  // Entry points for the page, fuzzers and playback

  mouseDown(point: Vector2, event: MouseEvent): void {
    this.mouseDownEmitter.emit(point, event);
  }

  mouseUp(point: Vector2, event: MouseEvent): void {
    this.mouseUpEmitter.emit(point, event);
  }

  mouseMove(point: Vector2, event: MouseEvent): void {
    this.mouseMovedEmitter.emit(point, event);
  }

  mouseOver(point: Vector2, event: MouseEvent): void {
    this.mouseOverEmitter.emit(point, event);
  }

  mouseOut(point: Vector2, event: MouseEvent): void {
    this.mouseOutEmitter.emit(point, event);
  }

  wheel(event: WheelEvent): void {
    this.wheelScrolledEmitter.emit(event);
  }

  touchStart(id: number, point: Vector2, event: DOMEvent): void {
    this.touchStartedEmitter.emit(id, point, event);
  }

  touchEnd(id: number, point: Vector2, event: DOMEvent): void {
    this.touchEndedEmitter.emit(id, point, event);
  }

  touchMove(id: number, point: Vector2, event: DOMEvent): void {
    this.touchMovedEmitter.emit(id, point, event);
  }

  touchCancel(id: number, point: Vector2, event: DOMEvent): void {
    this.touchCanceledEmitter.emit(id, point, event);
  }

  penStart(id: number, point: Vector2, event: DOMEvent): void {
    this.penStartedEmitter.emit(id, point, event);
  }

  penEnd(id: number, point: Vector2, event: DOMEvent): void {
    this.penEndedEmitter.emit(id, point, event);
  }

  penMove(id: number, point: Vector2, event: DOMEvent): void {
    this.penMovedEmitter.emit(id, point, event);
  }

  penCancel(id: number, point: Vector2, event: DOMEvent): void {
    this.penCanceledEmitter.emit(id, point, event);
  }

  /** Sends the events that are due because the scene has changed under a resting pointer. */
  validatePointers(): void {
    this.validatePointersEmitter.emit();
  }

  // The pointers

  initMouse(): void {
    this.mouse = new Mouse();
    this.addPointer(this.mouse);
  }

  addPointer(pointer: Pointer): void {
    this.pointers.push(pointer);
    vellarLog?.Pointer?.(`${pointer} came`);
    this.pointerAddedListeners.emit(pointer);
  }

  removePointer(pointer: Pointer): void {
    this.dropPointer(pointer);
    pointer.dispose();
  }

  /** The newest finger or pen of that id. */
  findPointerById(id: number): Contact | null {
    for (let index = this.pointers.length - 1; index >= 0; index--) {
      const pointer = this.pointers[index];
      if (pointer instanceof Contact && pointer.id === id) {
        return pointer;
      }
    }
    return null;
  }

  addPointerAddedListener(listener: (pointer: Pointer) => void): void {
    this.pointerAddedListeners.add(listener);
  }

  removePointerAddedListener(listener: (pointer: Pointer) => void): void {
    this.pointerAddedListeners.remove(listener);
  }

  interruptPointers(): void {
    const errors = new FirstError();
    for (const pointer of this.pointers.slice()) {
      errors.attempt(() => pointer.interruptAll());
    }
    errors.rethrow();
  }

  /** Every pointer but the mouse leaves the scene, without an "up". */
  removeTemporaryPointers(): void {
    const errors = new FirstError();
    for (const pointer of this.pointers.filter((pointer) => !(pointer instanceof Mouse)).reverse()) {
      this.dropPointer(pointer);
      errors.attempt(() => this.exitEvents(pointer, {} as DOMEvent, this.lastTrailOf(pointer), 0, true));
    }
    errors.rethrow();
  }

  /** For when no more page events will be taken: ends all that waits for one. */
  abandonPointers(): void {
    const errors = new FirstError();
    errors.attempt(() => this.interruptPointers());
    this.clearBatchedEvents();
    errors.attempt(() => this.removeTemporaryPointers());
    errors.rethrow();
  }

  /** What the mouse asks for, or else the nodes that were under it at the last validation. */
  getCursor(): string | null {
    const { mouse } = this;
    if (!mouse?.point) {
      return null;
    }
    const trail = this.lastTrailOf(mouse);
    let { cursor } = mouse;
    for (let index = trail === this.missTrail ? -1 : trail.getCursorCheckIndex(); index >= 0 && !cursor; index--) {
      cursor = trail.nodes[index].getCursor();
    }
    return cursor;
  }

  // The events of a pointer that already has its new state

  downEvent(pointer: Pointer, event: DOMEvent, pointChanged: boolean): void {
    const errors = new FirstError();
    // First: a blur interrupts the node, and a finger may begin its drag as early as "enter".
    errors.attempt(() => this.takeFocusByPress(pointer));
    errors.attempt(() => this.branchChangeEvents(pointer, event, pointChanged));
    errors.attempt(() => this.dispatchEvent(this.lastTrailOf(pointer), 'down', pointer, event, true));
    errors.rethrow();
  }

  upEvent(pointer: Pointer, event: DOMEvent, pointChanged: boolean): void {
    this.releaseEvents('up', pointer, event, pointChanged);
  }

  cancelEvent(pointer: Pointer, event: DOMEvent, pointChanged: boolean): void {
    this.releaseEvents('cancel', pointer, event, pointChanged);
  }

  moveEvent(pointer: Pointer, event: DOMEvent): void {
    this.branchChangeEvents(pointer, event, true);
  }

  /** For the debug log: "10,20 1234.5 pointerdown". */
  static debugText(point: Vector2 | null, event: DOMEvent): string {
    return `${point ? `${point.x},${point.y} ` : ''}${event.timeStamp} ${event.type}`;
  }

  static msPointerType<T>({ pointerType }: { pointerType: T }): string | T {
    return MS_POINTER_TYPES.get(pointerType) ?? pointerType;
  }

  private releaseEvents(type: 'up' | 'cancel', pointer: Pointer, event: DOMEvent, pointChanged: boolean): void {
    const errors = new FirstError();
    errors.attempt(() => this.branchChangeEvents(pointer, event, pointChanged));
    const trail = this.lastTrailOf(pointer);
    if (!errors.attempt(() => this.dispatchEvent(trail, type, pointer, event, true))) {
      // A press whose turn came after the error would wait for ever.
      errors.attempt(() => pointer.interruptAll());
    }
    if (pointer instanceof Contact) {
      errors.attempt(() => this.exitEvents(pointer, event, trail, 0, true));
    }
    errors.rethrow();
  }

  private onValidate(): void {
    const errors = new FirstError();
    for (let index = this.pointers.length - 1; index >= 0; index--) {
      // A listener may have removed pointers.
      const pointer = this.pointers.at(index);
      if (pointer?.point) {
        errors.attempt(() => this.branchChangeEvents(pointer, pointer.lastDOMEvent, false));
      }
    }
    errors.rethrow();
  }

  private onMouseDown(point: Vector2, event: MouseEvent): void {
    const mouse = this.getMouse();
    this.downEvent(mouse, event, mouse.down(point, event));
  }

  private onMouseUp(point: Vector2, event: MouseEvent): void {
    const mouse = this.getMouse();
    const pointChanged = mouse.hasPointChanged(point);
    const errors = new FirstError();
    errors.attempt(() => mouse.up(point, event));
    errors.attempt(() => this.upEvent(mouse, event, pointChanged));
    errors.rethrow();
  }

  private onMouseMove(point: Vector2, event: MouseEvent): void {
    const mouse = this.getMouse();
    mouse.move(point, event);
    this.moveEvent(mouse, event);
  }

  private onWheel(event: WheelEvent): void {
    const mouse = this.getMouse();
    mouse.wheel(event);
    if (mouse.point) {
      this.dispatchEvent(this.getPointerTrail(mouse), 'wheel', mouse, event, true);
    }
  }

  private onContactStart(Kind: typeof Touch | typeof Pen, id: number, point: Vector2, event: DOMEvent): void {
    const contact = new Kind(id, point, event);
    this.addPointer(contact);
    this.downEvent(contact, event, false);
  }

  private onContactMove(id: number, point: Vector2, event: DOMEvent): void {
    const contact = this.findPointerById(id);
    if (contact) {
      contact.move(point, event);
      this.moveEvent(contact, event);
    }
  }

  private onContactEnd(type: 'up' | 'cancel', id: number, point: Vector2, event: DOMEvent): void {
    const contact = this.findPointerById(id);
    if (contact) {
      const pointChanged = contact.hasPointChanged(point);
      const errors = new FirstError();
      errors.attempt(() => (type === 'up' ? contact.end(point, event) : contact.cancel(point, event)));
      errors.attempt(() => this[`${type}Event`](contact, event, pointChanged));
      this.removePointer(contact);
      errors.rethrow();
    }
  }

  private getMouse(): Mouse {
    if (!this.mouse) {
      this.initMouse();
    }
    return this.mouse!;
  }

  private dropPointer(pointer: Pointer): void {
    vellarLog?.Pointer?.(`${pointer} went`);
    while (this.pointers.includes(pointer)) {
      this.pointers.splice(this.pointers.indexOf(pointer), 1);
    }
  }

  /** Keeps the pointer's events coming when it leaves the element or the frame. */
  private capture(pointerId: number): void {
    if (pointerId !== 0) {
      try {
        (this.attachToWindow ? document.body : this.display.domElement).setPointerCapture(pointerId);
      } catch {
        // The pointer is gone already, or a script made the event. The press works without capture.
      }
    }
  }
}

vellar.register('Input', Input);
export default Input;
