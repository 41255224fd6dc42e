// The listener that a press or drag puts on its pointer, to hear that pointer wherever it goes. It holds what the press
// has taken (the pointer, its attachment, its cursor) and gives all of it back in `letGo`.
//
// A press that is broken off must never fire a button. So at a cancel as at an interrupt, `interrupted` is true before
// the owner hears of it, and whatever fires on release reads that flag.
import Event from '#vellar/input/Event';
import type { InputListener } from '#vellar/input/InputListener';
import type Pointer from '#vellar/input/Pointer';
import type Node from '#vellar/nodes/Node';
import Trail from '#vellar/util/Trail';
import vellar from '#vellar/vellar';

/** Called only while a pointer is followed. All but `move` end the press, for which the owner calls `letGo`. */
export interface FollowerCallbacks {
  move?(event: Event): void;
  up(event: Event): void;
  cancel(event: Event): void;
  interrupt(): void;
}

export interface Grip {
  /** Keeps other presses from starting with the pointer. */
  attach?: boolean;
  /** Absent: the pointer's cursor is left alone. */
  cursor?: string | null;
  /** The mouse button whose release ends the press. Absent: any. */
  button?: number;
}

class PointerFollower implements InputListener {
  pointer: Pointer | null = null;

  /** The press was canceled or interrupted. The next one clears it, unless the owner does so earlier. */
  interrupted = false;

  private readonly owner: FollowerCallbacks;
  private grip: Grip = {};

  constructor(owner: FollowerCallbacks) {
    this.owner = owner;
  }

  /** The mouse button that the event names; undefined for other pointers. */
  static buttonOf({ pointer, domEvent }: Event): number | undefined {
    return pointer.type === 'mouse' ? (domEvent as MouseEvent | null)?.button : undefined;
  }

  /** Fingers and pens fit every button. */
  static fitsButton(event: Event, button: number): boolean {
    return (PointerFollower.buttonOf(event) ?? button) === button;
  }

  /** Stands for the event of a press that ends without one. Its trail is empty, so it has no `target`. */
  static emptyEvent(pointer: Pointer, currentTarget: Node | null): Event {
    return Object.assign(new Event(new Trail(), 'cancel', pointer, null), { currentTarget });
  }

  /** A pointer's listeners get events without a current target; this lends the event one while the action runs. */
  static withTarget(event: Event, currentTarget: Node | null, action: () => void): void {
    const previous = event.currentTarget;
    event.currentTarget = currentTarget;
    action();
    event.currentTarget = previous;
  }

  follow(pointer: Pointer, grip: Grip): void {
    this.pointer = pointer;
    this.grip = grip;
    this.interrupted = false;
    if (grip.cursor !== undefined) {
      pointer.cursor = grip.cursor;
    }
    pointer.addInputListener(this, grip.attach);
  }

  letGo(): void {
    const { pointer } = this;
    this.pointer = null;
    if (pointer && this.grip.cursor !== undefined) {
      pointer.cursor = null;
    }
    pointer?.removeInputListener(this);
  }

  // A dispatch in progress still reaches a follower that has just let go, so each of these checks the pointer.

  move(event: Event): void {
    if (event.pointer === this.pointer) {
      this.owner.move?.(event);
    }
  }

  up(event: Event): void {
    if (event.pointer === this.pointer && this.isEndedBy(event)) {
      this.owner.up(event);
    }
  }

  cancel(event: Event): void {
    if (event.pointer === this.pointer) {
      this.interrupted = true;
      this.owner.cancel(event);
    }
  }

  interrupt(): void {
    if (this.pointer) {
      this.interrupted = true;
      this.owner.interrupt();
    }
  }

  /** Of several held buttons the page reports only the last release, which need not name the one that pressed. */
  private isEndedBy(up: Event): boolean {
    const { button } = this.grip;
    return button === undefined || PointerFollower.fitsButton(up, button) || (up.domEvent as MouseEvent).buttons === 0;
  }
}

vellar.register('PointerFollower', PointerFollower);
export default PointerFollower;
