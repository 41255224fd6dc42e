// The listener of anything that can be pressed. It follows one pointer from press to release, makes a short press of a
// keyboard click, and shows its state in flags.
//
// Button models rely on the order of the changes: a push button fires when `isPressedProperty` falls while
// `isOverProperty` is true and `interrupted` is not.
import Fennick from '#fennick/Fennick';
import type { QorvioObjectOptions } from '#fennick/QorvioObject';
import { NullableIO, VoidIO } from '#fennick/wrapperTypes';
import BooleanProperty from '#pulvo/BooleanProperty';
import DerivedProperty from '#pulvo/DerivedProperty';
import Emitter from '#pulvo/Emitter';
import ObservableArray from '#pulvo/ObservableArray';
import { EmitterIO } from '#pulvo/wrapperTypes';
import extendDefined from '#qorv-core/extendDefined';
import timer, { type StepListener } from '#qorv-core/timer';
import type Event from '#vellar/input/Event';
import type { InputListener } from '#vellar/input/InputListener';
import isLifted from '#vellar/input/isLifted';
import type Pointer from '#vellar/input/Pointer';
import PointerFollower from '#vellar/input/PointerFollower';
import type Node from '#vellar/nodes/Node';
import type Trail from '#vellar/util/Trail';
import vellar from '#vellar/vellar';
import { EventIO } from '#vellar/wrapperTypes';

/** The callbacks are declared as methods, so that those of a subclass may ask for their own kind of listener. */
export interface PressListenerOptions<Listener = PressListener>
  extends Pick<QorvioObjectOptions, 'fennick' | 'qorvioReadOnly' | 'qorvioFeatured'> {
  /** The page's number of the mouse button that presses. The release of any button ends the press. */
  mouseButton?: number;
  pressCursor?: string | null;
  press?(event: Event, listener: Listener): void;
  /** The event is null after a cancel or an interrupt. */
  release?(event: Event | null, listener: Listener): void;
  /** For each move of the pressing pointer. */
  drag?(event: Event, listener: Listener): void;
  /** The node that counts as pressed, in place of the one that carries the listener. */
  targetNode?: Node | null;
  /** A press needs a pointer that no other has attached, and attaches it. */
  attach?: boolean;
  /** The event is null for a keyboard click. */
  canStartPress?(event: Event | null, listener: Listener): boolean;
  /** Milliseconds of frame time for which a keyboard click looks like a press. */
  a11yLooksPressedInterval?: number;
}

/** Runs at the end of a press or release step. Subclasses add their own work to the steps with it. */
export type Completion = () => void;

const DEFAULT_OPTIONS: Required<PressListenerOptions> = {
  mouseButton: 0,
  pressCursor: 'pointer',
  press: () => {},
  release: () => {},
  drag: () => {},
  targetNode: null,
  attach: true,
  canStartPress: () => true,
  a11yLooksPressedInterval: 100,
  fennick: Fennick.required,
  qorvioReadOnly: false,
  qorvioFeatured: false,
};

const PRESSED_IO = EmitterIO([
  { name: 'event', type: EventIO },
  { name: 'targetNode', type: VoidIO },
  { name: 'callback', type: VoidIO },
]);
const RELEASED_IO = EmitterIO([
  { name: 'event', type: NullableIO(EventIO) },
  { name: 'callback', type: VoidIO },
]);

class PressListener implements InputListener {
  readonly isPressedProperty = new BooleanProperty(false, { reentrant: true });

  /** A pointer is over the node, or it has the focus. */
  readonly isOverProperty = new BooleanProperty(false);

  /** A pointer is over the node that is not busy with a press elsewhere. */
  readonly isHoveringProperty = new BooleanProperty(false);

  /** Hovering or pressed. */
  readonly isHighlightedProperty = new BooleanProperty(false);

  readonly isFocusedProperty = new BooleanProperty(false);

  /** True for a moment after a keyboard click, whose press is too short to be seen. */
  readonly a11yClickingProperty = new BooleanProperty(false);

  readonly looksPressedProperty = DerivedProperty.or([this.a11yClickingProperty, this.isPressedProperty]);

  readonly overPointers = new ObservableArray<Pointer>();

  /** From the root to the pressed node, while a pointer presses it. */
  pressedTrail: Trail | null = null;

  // The first listener of each is the step itself.
  readonly _pressedEmitter: Emitter<[event: Event, targetNode: Node | null, callback: Completion | null]>;
  readonly _releasedEmitter: Emitter<[event: Event | null, callback: Completion | null]>;

  isDisposed = false;

  private readonly pressOptions: Required<PressListenerOptions>;
  private looksPressedTimeout: StepListener | null = null;

  private readonly follower = new PointerFollower({
    move: (event) => this.pointerMove(event),
    up: (event) => this.pointerUp(event),
    cancel: (event) => this.pointerCancel(event),
    interrupt: () => this.pointerInterrupt(),
  });

  private readonly hoveringListener = () => this.invalidateHovering();
  private readonly highlightListener = () => this.invalidateHighlighted();

  constructor(options?: PressListenerOptions) {
    this.pressOptions = extendDefined({ ...DEFAULT_OPTIONS }, options);
    this._pressedEmitter = this.createEmitter('pressedEmitter', (...press) => this.onPress(...press), {
      qorvioType: PRESSED_IO,
    });
    this._releasedEmitter = this.createEmitter('releasedEmitter', (...release) => this.onRelease(...release), {
      qorvioType: RELEASED_IO,
    });

    const { overPointers, hoveringListener, highlightListener } = this;
    overPointers.lengthProperty.lazyLink(() => this.invalidateOver());
    overPointers.lengthProperty.lazyLink(hoveringListener);
    overPointers.addItemAddedListener((pointer) => {
      // A listener of the flags may have disposed this one, and so taken the pointer out again.
      if (overPointers.contains(pointer)) {
        pointer.isDownProperty.link(hoveringListener);
      }
    });
    overPointers.addItemRemovedListener((pointer) => pointer.isDownProperty.unlink(hoveringListener));
    this.isFocusedProperty.lazyLink(() => this.invalidateOver());
    this.isPressedProperty.lazyLink(hoveringListener);
    this.isPressedProperty.lazyLink(highlightListener);
    this.isHoveringProperty.lazyLink(highlightListener);
  }

  get isPressed(): boolean {
    return this.isPressedProperty.value;
  }

  /** Null while idle, and in a keyboard click. */
  get pointer(): Pointer | null {
    return this.follower.pointer;
  }

  /** The last press was canceled or interrupted. It is set before anything hears of the release, and stays. */
  get interrupted(): boolean {
    return this.follower.interrupted;
  }

  /** Only while a pointer presses. */
  getCurrentTarget(): Node {
    return this.pressedTrail!.lastNode();
  }

  // Pressing

  canPress(event: Event): boolean {
    const { mouseButton, attach } = this.pressOptions;
    return (
      this.canStart(event) && PointerFollower.fitsButton(event, mouseButton) && !(attach && event.pointer.isAttached())
    );
  }

  canClick(): boolean {
    return this.canStart(null);
  }

  /** Returns whether the press was accepted. Another node's listener may hand its event over with a target node. */
  press(event: Event, targetNode?: Node | null, callback?: Completion | null): boolean {
    if (!this.canPress(event)) {
      return false;
    }
    this._pressedEmitter.emit(event, targetNode ?? null, callback ?? null);
    return true;
  }

  /** Does nothing while idle. */
  release(event?: Event | null, callback?: Completion | null): void {
    if (this.isPressed) {
      this._releasedEmitter.emit(event ?? null, callback ?? null);
    }
  }

  drag(event: Event): void {
    this.pressOptions.drag(event, this);
  }

  interrupt(): void {
    if (this.isPressed) {
      this.follower.interrupted = true;
      this.release();
    }
  }

  // Events of the node

  down(event: Event): void {
    this.press(event);
  }

  enter({ pointer }: Event): void {
    if (!this.overPointers.contains(pointer) && !this.isDisposed) {
      this.overPointers.removeAll(this.overPointers.getArray().filter(isLifted));
      this.overPointers.push(pointer);
    }
  }

  exit({ pointer }: Event): void {
    this.overPointers.remove(pointer);
  }

  /**
   * A press and its release in one, without a pointer and without the completions of a subclass. Code that clicks has
   * no event: then the `press` callback, which needs one, is left out.
   */
  click(event: Event | null = null): void {
    if (!this.canClick()) {
      return;
    }
    const { press, release } = this.pressOptions;
    this.follower.interrupted = false;
    this.lookPressed();
    this.isFocusedProperty.value = true;
    this.isPressedProperty.value = true;
    if (event && this.isStillPressed) {
      press(event, this);
    }
    if (this.isStillPressed) {
      this.isPressedProperty.value = false;
      release(event, this);
    }
  }

  focus(_event?: Event): void {
    this.isFocusedProperty.value = true;
  }

  blur(_event?: Event): void {
    this.isFocusedProperty.value = false;
  }

  // Events of the pressing pointer

  pointerMove(event: Event): void {
    if (this.isPressed) {
      this.drag(event);
    }
  }

  pointerUp(event: Event): void {
    this.release(event);
  }

  pointerCancel(_event: Event): void {
    this.interrupt();
  }

  pointerInterrupt(): void {
    this.interrupt();
  }

  // Derived flags

  invalidateOver(): void {
    this.isOverProperty.value = this.isFocusedProperty.value || this.overPointers.length > 0;
  }

  invalidateHovering(): void {
    this.isHoveringProperty.value = this.overPointers.some((pointer) => !pointer.isDown || pointer === this.pointer);
  }

  invalidateHighlighted(): void {
    this.isHighlightedProperty.value = this.isHoveringProperty.value || this.isPressed;
  }

  /** Drops a press in progress without a callback; `isPressedProperty` keeps its value, so no button fires. */
  dispose(): void {
    this.isDisposed = true;
    this.follower.letGo();
    this.overPointers.clear();
    this.isPressedProperty.unlink(this.hoveringListener);
    this.isPressedProperty.unlink(this.highlightListener);
    this.isHoveringProperty.unlink(this.highlightListener);
    this.a11yClickingProperty.dispose();
    this.looksPressedProperty.dispose();
    this._pressedEmitter.dispose();
    this._releasedEmitter.dispose();
  }

  /** Any listener or callback may interrupt the press or dispose this listener, so the steps ask after each. */
  protected get isStillPressed(): boolean {
    return this.isPressed && !this.isDisposed;
  }

  /** An emitter of the user's doing, under this listener's id. */
  protected createEmitter<A extends unknown[]>(
    name: string,
    listener: ((...values: A) => void) | undefined,
    options?: QorvioObjectOptions,
  ): Emitter<A> {
    const { fennick, qorvioReadOnly, qorvioFeatured } = this.pressOptions;
    return new Emitter({
      fennick: fennick.createFennick(name),
      qorvioEventType: 'user',
      qorvioReadOnly,
      qorvioFeatured,
      listener,
      ...options,
    });
  }

  protected onPress(event: Event, targetNode: Node | null, callback: Completion | null): void {
    const { press, attach, pressCursor } = this.pressOptions;
    const target = targetNode ?? this.pressOptions.targetNode;
    this.pressedTrail = target ? target.getUniqueTrail() : event.trail.subtrailTo(event.currentTarget!);
    this.follower.follow(event.pointer, { attach, cursor: pressCursor });
    this.isPressedProperty.value = true;
    if (this.isStillPressed) {
      press(event, this);
    }
    if (this.isStillPressed) {
      callback?.();
    }
  }

  protected onRelease(event: Event | null, callback: Completion | null): void {
    this.follower.letGo();
    this.pressedTrail = null;
    this.isPressedProperty.value = false;
    this.pressOptions.release(event, this);
    callback?.();
  }

  private canStart(event: Event | null): boolean {
    return !this.isPressed && !this.isDisposed && this.pressOptions.canStartPress(event, this);
  }

  /** The timeout is set first, so that the look ends whatever becomes of the click. */
  private lookPressed(): void {
    if (this.looksPressedTimeout) {
      timer.clearTimeout(this.looksPressedTimeout);
    }
    this.looksPressedTimeout = timer.setTimeout(() => {
      this.looksPressedTimeout = null;
      this.a11yClickingProperty.value = false;
    }, this.pressOptions.a11yLooksPressedInterval);
    this.a11yClickingProperty.value = true;
  }
}

vellar.register('PressListener', PressListener);
export default PressListener;
