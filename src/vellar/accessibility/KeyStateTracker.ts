// Knows which keys are held, and for how long in frame time. The page has one, `Display.keyStateTracker`, which hears
// every key event of a parallel document.
import KeyboardUtil from '#vellar/accessibility/KeyboardUtil';
import vellar from '#vellar/vellar';

export interface HeldKey {
  readonly keyDown: true;
  readonly keyCode: number;
  /** In milliseconds. */
  timeDown: number;
}

/** The scene graph's event of a "keydown" or "keyup". */
interface KeyEvent {
  readonly domEvent: object | null;
}

// Every key event tells which of these are held, also if they were pressed or released elsewhere on the page.
const MODIFIERS = [
  ['shiftKey', KeyboardUtil.KEY_SHIFT],
  ['altKey', KeyboardUtil.KEY_ALT],
  ['ctrlKey', KeyboardUtil.KEY_CTRL],
] as const;

class KeyStateTracker {
  /** The held keys, by their code. */
  readonly keyState = new Map<number, HeldKey>();

  keydownUpdate(event: KeyEvent): void {
    const domEvent = event.domEvent as KeyboardEvent;
    for (const [flag, keyCode] of MODIFIERS) {
      if (domEvent[flag]) {
        this.hold(keyCode);
      }
    }
    this.hold(domEvent.keyCode);
  }

  keyupUpdate(event: KeyEvent): void {
    const domEvent = event.domEvent as KeyboardEvent;
    for (const [flag, keyCode] of MODIFIERS) {
      if (!domEvent[flag]) {
        this.keyState.delete(keyCode);
      }
    }
    this.keyState.delete(domEvent.keyCode);
  }

  isKeyDown(keyCode: number): boolean {
    return this.keyState.has(keyCode);
  }

  isAnyKeyInListDown(keyCodes: readonly number[]): boolean {
    return keyCodes.some((keyCode) => this.isKeyDown(keyCode));
  }

  areKeysDown(keyCodes: readonly number[]): boolean {
    return keyCodes.every((keyCode) => this.isKeyDown(keyCode));
  }

  keysAreDown(): boolean {
    return this.keyState.size > 0;
  }

  /** In milliseconds; 0 for a key that is not held. */
  timeDownForKey(keyCode: number): number {
    return this.keyState.get(keyCode)?.timeDown ?? 0;
  }

  get enterKeyDown(): boolean {
    return this.isKeyDown(KeyboardUtil.KEY_ENTER);
  }

  get shiftKeyDown(): boolean {
    return this.isKeyDown(KeyboardUtil.KEY_SHIFT);
  }

  get altKeyDown(): boolean {
    return this.isKeyDown(KeyboardUtil.KEY_ALT);
  }

  get ctrlKeyDown(): boolean {
    return this.isKeyDown(KeyboardUtil.KEY_CTRL);
  }

  /** An arrow, or W, A, S or D. */
  get movementKeysDown(): boolean {
    return this.isAnyKeyInListDown(KeyboardUtil.ARROW_KEYS) || this.isAnyKeyInListDown(KeyboardUtil.WASD_KEYS);
  }

  clearState(): void {
    this.keyState.clear();
  }

  /** `dt` is in seconds. */
  step(dt: number): void {
    if (this.keysAreDown()) {
      for (const key of this.keyState.values()) {
        key.timeDown += dt * 1000;
      }
    }
  }

  /** A tracker listens to nothing, so there is nothing to let go of. */
  dispose(): void {}

  /** The repeats that the page sends for a held key do not restart its time. */
  private hold(keyCode: number): void {
    if (!this.isKeyDown(keyCode)) {
      this.keyState.set(keyCode, { keyDown: true, keyCode, timeDown: 0 });
    }
  }
}

vellar.register('KeyStateTracker', KeyStateTracker);
export default KeyStateTracker;
