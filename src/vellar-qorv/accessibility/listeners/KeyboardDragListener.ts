// Moves an object with the arrow keys or W, A, S and D: one step at each press, and on at a steady speed while the key
// is held. Shift makes both finer. It also calls back for hotkeys, which are keys held together in a given order.
import type Bounds2 from '#mox/Bounds2';
import Vector2 from '#mox/Vector2';
import type Property from '#pulvo/Property';
import platform from '#qorv-core/platform';
import timer from '#qorv-core/timer';
import type ModelViewTransform2 from '#qorvcommon/ModelViewTransform2';
import KeyboardUtil from '#vellar/accessibility/KeyboardUtil';
import type Event from '#vellar/input/Event';
import type { InputListener } from '#vellar/input/InputListener';
import type Pointer from '#vellar/input/Pointer';
import vellarQorv from '#vellar-qorv/vellarQorv';

export interface HotkeyGroup {
  /** Key codes, in the order in which they are to be pressed. */
  keys: readonly number[];
  callback: () => void;
}

/** Steps are in view units, speeds in view units a second, times in milliseconds. */
export interface KeyboardDragListenerOptions {
  downDelta?: number;
  shiftDownDelta?: number;
  dragVelocity?: number;
  shiftDragVelocity?: number;
  /** From the press until a held key moves the object on. */
  moveOnHoldDelay?: number;
  /** Between two moves of a held key. Each covers one frame's way, so an interval above a frame slows the object. */
  moveOnHoldInterval?: number;
  /** Between two calls of a hotkey that is held. */
  hotkeyInterval?: number;
  transform?: ModelViewTransform2 | null;
  locationProperty?: Property<Vector2> | null;
  /** In model coordinates. */
  dragBounds?: Bounds2 | null;
  /** At every new key while a movement key is down, that key included. */
  start?: ((event: Event<KeyboardEvent>) => void) | null;
  /** After each step, also one that the bounds stopped. The step is in model units. */
  drag?: ((delta: Vector2) => void) | null;
  /** When the last movement key is released. The event is null after an interrupt. */
  end?: ((event: Event<KeyboardEvent> | null) => void) | null;
  hotkeyGroups?: readonly HotkeyGroup[];
}

interface HeldKey {
  keyDown: true;
  keyCode: number;
  /** In seconds. */
  timeDown: number;
}

const { KEY_SHIFT, KEY_TAB, ARROW_KEYS, WASD_KEYS } = KeyboardUtil;
const LEFT_KEYS = [KeyboardUtil.KEY_LEFT_ARROW, KeyboardUtil.KEY_A];
const RIGHT_KEYS = [KeyboardUtil.KEY_RIGHT_ARROW, KeyboardUtil.KEY_D];
const UP_KEYS = [KeyboardUtil.KEY_UP_ARROW, KeyboardUtil.KEY_W];
const DOWN_KEYS = [KeyboardUtil.KEY_DOWN_ARROW, KeyboardUtil.KEY_S];
const MOVEMENT_KEYS = [...ARROW_KEYS, ...WASD_KEYS];

class KeyboardDragListener implements InputListener {
  // The options, which may be changed later.
  _downDelta = 10;
  _shiftDownDelta = 5;
  _dragVelocity = 200;
  _shiftDragVelocity = 100;
  _moveOnHoldDelay = 400;
  _moveOnHoldInterval = 1;
  _hotkeyInterval = 800;
  _transform: ModelViewTransform2 | null;
  _locationProperty: Property<Vector2> | null;
  _dragBounds: Bounds2 | null;
  _start: KeyboardDragListenerOptions['start'];
  _drag: KeyboardDragListenerOptions['drag'];
  _end: KeyboardDragListenerOptions['end'];
  readonly hotkeyGroups: HotkeyGroup[];

  /** In the order of pressing. */
  keyState: readonly HeldKey[] = [];

  /** The hotkey that is held. */
  keyGroupDown: HotkeyGroup | null = null;

  // Milliseconds since the last release, the last move and the last call of the held hotkey.
  private moveOnHoldDelayCounter = 0;
  private moveOnHoldIntervalCounter = 0;
  private groupDownTimer = Infinity;

  private delayComplete = false;

  /** The pointer of the key events, while a key is down. */
  private keyboard: Pointer | null = null;

  private readonly stepListener = (dt: number) => this.step(dt);

  /** Key events bubble up from a focused descendant and its "blur" does not; the pointer hears every one. */
  private readonly keyboardListener: InputListener = { blur: () => this.blur(), interrupt: () => this.interrupt() };

  constructor(options: KeyboardDragListenerOptions = {}) {
    this._downDelta = options.downDelta ?? this._downDelta;
    this._shiftDownDelta = options.shiftDownDelta ?? this._shiftDownDelta;
    this._dragVelocity = options.dragVelocity ?? this._dragVelocity;
    this._shiftDragVelocity = options.shiftDragVelocity ?? this._shiftDragVelocity;
    this._moveOnHoldDelay = options.moveOnHoldDelay ?? this._moveOnHoldDelay;
    this._moveOnHoldInterval = options.moveOnHoldInterval ?? this._moveOnHoldInterval;
    this._hotkeyInterval = options.hotkeyInterval ?? this._hotkeyInterval;
    this._transform = options.transform ?? null;
    this._locationProperty = options.locationProperty ?? null;
    this._dragBounds = options.dragBounds ?? null;
    this._start = options.start;
    this._drag = options.drag;
    this._end = options.end;
    this.hotkeyGroups = [...(options.hotkeyGroups ?? [])];
  }

  keydown(event: Event<KeyboardEvent>): void {
    const { keyCode } = event.domEvent;
    const isHeld = this.keyInListDown([keyCode]);
    if (MOVEMENT_KEYS.includes(keyCode)) {
      // A key that moves the object already stays ours when Ctrl joins it.
      const isOurs = isHeld || this.hotkeyGroups.some(({ keys }) => keys.includes(keyCode));
      if (!isOurs && KeyboardUtil.isShortcut(event.domEvent)) {
        return;
      }
      event.domEvent.preventDefault();
    }
    if (isHeld) {
      return;
    }
    // Safari loses the release of one of two held arrows.
    if (platform.safari && KeyboardUtil.isArrowKey(keyCode) && this.keyInListDown(ARROW_KEYS)) {
      this.interrupt();
      return;
    }
    this.holdKey(keyCode, event.pointer);
    if (this.movementKeysDown) {
      this._start?.(event);
    }
    this.updatePosition(this.shiftKeyDown() ? this._shiftDownDelta : this._downDelta);
  }

  keyup(event: Event<KeyboardEvent>): void {
    const { key, keyCode, shiftKey } = event.domEvent;
    // A Mac is silent about keys that are released while Command is down.
    if (key === 'Meta') {
      this.interrupt();
      return;
    }
    // The focus came by Shift+Tab, so the press of Shift went elsewhere.
    if (keyCode === KEY_TAB && shiftKey && !this.shiftKeyDown()) {
      this.holdKey(KEY_SHIFT, event.pointer);
    }
    const wasMoving = this.movementKeysDown;
    this.keepKeys(this.keyState.filter((key) => key.keyCode !== keyCode));
    if (wasMoving && !this.movementKeysDown) {
      this._end?.(event);
    }
  }

  /** The releases of the held keys will go to whatever has the focus then. */
  blur(): void {
    this.interrupt();
  }

  /** Forgets the keys, and ends a drag in progress. */
  interrupt(): void {
    const wasMoving = this.movementKeysDown;
    this.keepKeys([]);
    if (wasMoving) {
      this._end?.(null);
    }
  }

  /** The timer calls it while a key is down. `dt` is in seconds. */
  step(dt: number): void {
    if (this.keyState.length === 0) {
      return;
    }
    for (const key of this.keyState) {
      key.timeDown += dt;
    }
    this.moveOnHoldDelayCounter += 1000 * dt;
    this.moveOnHoldIntervalCounter += 1000 * dt;
    this.groupDownTimer += 1000 * dt;

    const isDue = this.delayComplete
      ? this.moveOnHoldIntervalCounter >= this._moveOnHoldInterval
      : this.moveOnHoldDelayCounter >= this._moveOnHoldDelay;
    if (isDue) {
      this.delayComplete = true;
      this.updatePosition(dt * (this.shiftKeyDown() ? this._shiftDragVelocity : this._dragVelocity));
    }
  }

  /** Calls a hotkey that is due, or else moves by `delta` view units along each axis whose key is down. */
  updatePosition(delta: number): void {
    this.moveOnHoldIntervalCounter = 0;
    this.serveHotkeys();
    const x = this.rightMovementKeysDown() ? delta : this.leftMovementKeysDown() ? -delta : 0;
    const y = this.downMovementKeysDown() ? delta : this.upMovementKeysDown() ? -delta : 0;
    if (!this.draggingDisabled && (x !== 0 || y !== 0)) {
      this.moveBy(new Vector2(x, y));
    }
  }

  /** A key that stays down waits the whole delay again. */
  resetPressAndHold(): void {
    this.moveOnHoldDelayCounter = 0;
    this.moveOnHoldIntervalCounter = 0;
    this.delayComplete = false;
  }

  /** Movement keys do not move the object while a hotkey is held. */
  get draggingDisabled(): boolean {
    return this.keyGroupDown !== null;
  }

  keyInListDown(keyCodes: readonly number[]): boolean {
    return this.keyState.some((key) => keyCodes.includes(key.keyCode));
  }

  allKeysInListDown(keyCodes: readonly number[]): boolean {
    return keyCodes.every((keyCode) => this.keyInListDown([keyCode]));
  }

  shiftKeyDown(): boolean {
    return this.keyInListDown([KEY_SHIFT]);
  }

  get movementKeysDown(): boolean {
    return this.keyInListDown(MOVEMENT_KEYS);
  }

  leftMovementKeysDown(): boolean {
    return this.keyInListDown(LEFT_KEYS);
  }

  rightMovementKeysDown(): boolean {
    return this.keyInListDown(RIGHT_KEYS);
  }

  upMovementKeysDown(): boolean {
    return this.keyInListDown(UP_KEYS);
  }

  downMovementKeysDown(): boolean {
    return this.keyInListDown(DOWN_KEYS);
  }

  /** Drops a drag in progress without a callback. */
  dispose(): void {
    this.keepKeys([]);
  }

  private holdKey(keyCode: number, keyboard: Pointer): void {
    this.keyState = [...this.keyState, { keyDown: true, keyCode, timeDown: 0 }];
    if (!this.keyboard) {
      this.keyboard = keyboard;
      keyboard.addInputListener(this.keyboardListener);
      timer.addListener(this.stepListener);
    }
  }

  /** Releases all other keys. */
  private keepKeys(keys: readonly HeldKey[]): void {
    this.keyState = keys;
    this.resetPressAndHold();
    if (this.keyGroupDown && !this.allKeysInListDown(this.keyGroupDown.keys)) {
      this.keyGroupDown = null;
      this.groupDownTimer = Infinity;
    }
    if (this.keyboard && keys.length === 0) {
      this.keyboard.removeInputListener(this.keyboardListener);
      this.keyboard = null;
      timer.removeListener(this.stepListener);
    }
  }

  private serveHotkeys(): void {
    for (const group of this.hotkeyGroups) {
      if (this.isPressedInOrder(group.keys)) {
        this.keyGroupDown = group;
        if (this.groupDownTimer >= this._hotkeyInterval) {
          this.groupDownTimer = 0;
          group.callback();
        }
      }
    }
  }

  /** Whether, among those of the keys that are down, one went down in an earlier frame than the next. */
  private isPressedInOrder(keyCodes: readonly number[]): boolean {
    const held = keyCodes.flatMap((keyCode) => this.keyState.filter((key) => key.keyCode === keyCode));
    return held.some((key, index) => index > 0 && held[index - 1].timeDown > key.timeDown);
  }

  private moveBy(viewDelta: Vector2): void {
    const delta = this._transform?.viewToModelDelta(viewDelta) ?? viewDelta;
    if (this._locationProperty) {
      const wanted = this._locationProperty.value.plus(delta);
      const location = this._dragBounds?.closestPointTo(wanted) ?? wanted;
      if (!location.equals(this._locationProperty.value)) {
        this._locationProperty.value = location;
      }
    }
    // A listener of the location may have ended the drag.
    if (this.movementKeysDown) {
      this._drag?.(delta);
    }
  }
}

vellarQorv.register('KeyboardDragListener', KeyboardDragListener);
export default KeyboardDragListener;
