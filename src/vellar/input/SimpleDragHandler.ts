// Follows one drag of its node and reports each movement in the frame of the node's parent. It never moves the node:
// its callbacks do, usually by way of a model position.
import Fennick from '#fennick/Fennick';
import QorvioObject, { type QorvioObjectOptions } from '#fennick/QorvioObject';
import type Transform3 from '#mox/Transform3';
import Vector2 from '#mox/Vector2';
import { Vector2IO } from '#mox/wrapperTypes';
import BooleanProperty from '#pulvo/BooleanProperty';
import Emitter from '#pulvo/Emitter';
import { EmitterIO } from '#pulvo/wrapperTypes';
import type Event from '#vellar/input/Event';
import forwardingListener, { type ForwardingOptions } from '#vellar/input/forwardingListener';
import type { InputListener } from '#vellar/input/InputListener';
import type Pointer from '#vellar/input/Pointer';
import PointerFollower from '#vellar/input/PointerFollower';
import type Node from '#vellar/nodes/Node';
import type Trail from '#vellar/util/Trail';
import vellar from '#vellar/vellar';
import { EventIO } from '#vellar/wrapperTypes';

/** The trail leads from the root to the dragged node's parent; the event's current target is the dragged node. */
export type DragCallback = (event: Event, trail: Trail) => void;

/** In the frame of the dragged node's parent. */
export interface Translation {
  delta: Vector2;
  /** The node's translation now. */
  oldPosition: Vector2;
  position: Vector2;
}

export interface SimpleDragHandlerOptions extends QorvioObjectOptions {
  start?: DragCallback | null;
  /** For each move that changes the pointer's point. */
  drag?: DragCallback | null;
  /** Also after a cancel or an interrupt, which `interrupted` tells. */
  end?: DragCallback | null;
  /** For each such move, before `drag`. */
  translate?: ((translation: Translation) => void) | null;
  /** Whether a finger that slides onto the node starts a drag. */
  allowTouchSnag?: boolean | ((event: Event) => boolean);
  /** The page's number of the mouse button that drags, or -1 for no test. Only button 0 can start a press at all. */
  mouseButton?: number;
  dragCursor?: string | null;
  /** Keeps press listeners from starting with the dragging pointer. Other drag handlers never do. */
  attach?: boolean;
}

const DEFAULT_OPTIONS = {
  start: null,
  drag: null,
  end: null,
  translate: null,
  allowTouchSnag: false,
  mouseButton: 0,
  dragCursor: 'pointer',
  attach: false,
  fennick: Fennick.required,
} satisfies SimpleDragHandlerOptions;

const STEP_IO = EmitterIO([
  { name: 'point', type: Vector2IO },
  { name: 'event', type: EventIO },
]);

class SimpleDragHandler extends QorvioObject implements InputListener {
  protected static override readonly qorvioDefaults: QorvioObjectOptions = {
    qorvioState: false,
    qorvioEventType: 'user',
  };

  readonly options: SimpleDragHandlerOptions;
  readonly isDraggingProperty: BooleanProperty;

  // The first listener of each is the step itself.
  readonly dragStartedEmitter: Emitter<[point: Vector2, event: Event]>;
  readonly draggedEmitter: Emitter<[point: Vector2, event: Event]>;
  readonly dragEndedEmitter: Emitter<[point: Vector2, event: Event | undefined]>;

  /** From the start of a drag until its `end` callback has run. */
  pointer: Pointer | null = null;

  // These describe the last drag until the next one.
  node: Node | null = null;
  trail: Trail | null = null;
  /** Of the trail, as it was at the start: ancestors that move meanwhile do not change the deltas. */
  transform: Transform3 | null = null;
  lastDragPoint: Vector2 | null = null;
  /** Undefined unless the mouse drags. */
  mouseButton: number | undefined;

  /** A finger whose drag was interrupted would otherwise snag the node again at its next move. */
  private lastInterruptedTouch: Pointer | null = null;

  private readonly follower = new PointerFollower({
    move: (event) => this.draggedEmitter.emit(event.pointer.point!, event),
    up: (event) => this.endDragAtNode(event),
    cancel: (event) => this.endDragAtNode(event),
    interrupt: () => this.endInterruptedDrag(this.pointer!),
  });

  constructor(options?: SimpleDragHandlerOptions) {
    const fennick = options?.fennick ?? DEFAULT_OPTIONS.fennick;
    super({ ...options, fennick });
    this.options = { ...DEFAULT_OPTIONS, ...options };

    this.isDraggingProperty = new BooleanProperty(false, {
      fennick: fennick.createFennick('isDraggingProperty'),
      qorvioReadOnly: true,
      qorvioState: false,
    });
    const named = (name: string) => ({
      fennick: fennick.createFennick(name),
      qorvioType: STEP_IO,
      qorvioEventType: 'user',
    });
    this.dragStartedEmitter = new Emitter({
      ...named('dragStartedEmitter'),
      listener: (point, event) => this.onStart(point, event),
    });
    this.draggedEmitter = new Emitter({
      ...named('draggedEmitter'),
      qorvioHighFrequency: true,
      listener: (point, event) => this.onMove(point, event),
    });
    this.dragEndedEmitter = new Emitter({ ...named('dragEndedEmitter'), listener: (_, event) => this.onEnd(event) });
  }

  /** For a node that starts the drag of another: `forward` passes the event to that one's `startDrag`. */
  static createForwardingListener(forward: (event: Event) => void, options?: ForwardingOptions): InputListener {
    return forwardingListener((event) => {
      if (!event.pointer.dragging) {
        forward(event);
      }
    }, options);
  }

  get dragging(): boolean {
    return this.isDraggingProperty.value;
  }

  /** Has no effect: only `startDrag` and `endDrag` change it. */
  set dragging(_: boolean) {}

  /** True while the end of a canceled or interrupted drag is reported. */
  get interrupted(): boolean {
    return this.follower.interrupted;
  }

  get disposed(): boolean {
    return this.isDisposed;
  }

  down(event: Event): void {
    this.tryToSnag(event);
  }

  touchenter(event: Event): void {
    this.tryTouchToSnag(event);
  }

  touchmove(event: Event): void {
    this.tryTouchToSnag(event);
  }

  tryToSnag(event: Event): void {
    const { mouseButton = 0 } = this.options;
    const { pointer } = event;
    if (
      (mouseButton === -1 || PointerFollower.fitsButton(event, mouseButton)) &&
      !this.isDisposed &&
      !this.dragging &&
      !pointer.dragging &&
      pointer !== this.lastInterruptedTouch &&
      event.canStartPress()
    ) {
      this.startDrag(event);
    }
  }

  tryTouchToSnag(event: Event): void {
    const { allowTouchSnag } = this.options;
    if (typeof allowTouchSnag === 'function' ? allowTouchSnag(event) : allowTouchSnag) {
      this.tryToSnag(event);
    }
  }

  /** Drags the event's current target, without the tests of `tryToSnag`. A drag in progress goes on instead. */
  startDrag(event: Event): void {
    this.dragStartedEmitter.emit(event.pointer.point!, event);
  }

  endDrag(event?: Event): void {
    this.dragEndedEmitter.emit(event?.pointer.point ?? Vector2.ZERO, event);
  }

  interrupt(): void {
    this.follower.interrupt();
  }

  /** Drops a drag in progress without a callback. */
  override dispose(): void {
    this.freePointer();
    this.isDraggingProperty.dispose();
    this.dragStartedEmitter.dispose();
    this.draggedEmitter.dispose();
    this.dragEndedEmitter.dispose();
    super.dispose();
  }

  /** Any listener or callback may interrupt the drag or dispose the handler, so the steps ask after each. */
  private get holdsPointer(): boolean {
    return this.follower.pointer !== null;
  }

  private onStart(point: Vector2, event: Event): void {
    if (this.holdsPointer) {
      return;
    }
    const { start, attach, dragCursor } = this.options;
    this.pointer = event.pointer;
    this.node = event.currentTarget;
    this.trail = event.trail.subtrailTo(event.currentTarget!, true);
    this.transform = this.trail.getTransform();
    this.lastDragPoint = point;
    this.mouseButton = PointerFollower.buttonOf(event);

    this.pointer.dragging = true;
    this.follower.follow(this.pointer, { attach, cursor: dragCursor, button: this.mouseButton });
    this.isDraggingProperty.value = true;
    if (this.holdsPointer) {
      start?.(event, this.trail);
    }
  }

  private onMove(point: Vector2, event: Event): void {
    if (!this.holdsPointer || point.equals(this.lastDragPoint!)) {
      return;
    }
    const { translate, drag } = this.options;
    if (translate) {
      const delta = this.transform!.inverseDelta2(point.minus(this.lastDragPoint!));
      const oldPosition = this.node!.getMatrix().getTranslation();
      translate({ delta, oldPosition, position: oldPosition.plus(delta) });
    }
    this.lastDragPoint = point;
    if (drag && this.holdsPointer) {
      PointerFollower.withTarget(event, this.node, () => drag(event, this.trail!));
    }
  }

  private onEnd(event: Event | undefined): void {
    if (!this.holdsPointer) {
      return;
    }
    const { end } = this.options;
    const endEvent = event ?? PointerFollower.emptyEvent(this.pointer!, this.node);
    this.freePointer();
    this.isDraggingProperty.value = false;
    end?.(endEvent, this.trail!);
    this.follower.interrupted = false;
    // Null, unless the callback has started the next drag.
    this.pointer = this.follower.pointer;
  }

  private endDragAtNode(event: Event): void {
    PointerFollower.withTarget(event, this.node, () => this.endDrag(event));
  }

  private endInterruptedDrag(pointer: Pointer): void {
    if (pointer.type === 'touch') {
      this.lastInterruptedTouch = pointer;
    }
    this.endDrag(PointerFollower.emptyEvent(pointer, this.node));
  }

  private freePointer(): void {
    if (this.follower.pointer) {
      this.follower.pointer.dragging = false;
      this.follower.letGo();
    }
  }
}

vellar.register('SimpleDragHandler', SimpleDragHandler);
export default SimpleDragHandler;
