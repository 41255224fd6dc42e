// Follows one press from the "down" on its node to its end, wherever that happens, and tells a release inside the node
// from one elsewhere. It leaves the pointer free for other listeners. One listener may serve several nodes.
import QorvioObject, { type QorvioObjectOptions } from '#fennick/QorvioObject';
import type Event from '#vellar/input/Event';
import type { InputListener } from '#vellar/input/InputListener';
import type Pointer from '#vellar/input/Pointer';
import PointerFollower from '#vellar/input/PointerFollower';
import type Node from '#vellar/nodes/Node';
import type Trail from '#vellar/util/Trail';
import vellar from '#vellar/vellar';

/** The trail leads from the root to the pressed node, which is also the event's current target. */
export type DownUpCallback = (event: Event, trail: Trail) => void;

export interface DownUpListenerOptions extends QorvioObjectOptions {
  /** The page's number of the mouse button that presses; 0 by default. */
  mouseButton?: number;
  down?: DownUpCallback | null;
  /** At the end of every press, after `upInside` or `upOutside`. */
  up?: DownUpCallback | null;
  /** The press was released over the node or a descendant. */
  upInside?: DownUpCallback | null;
  /** The press was released elsewhere, canceled or interrupted. */
  upOutside?: DownUpCallback | null;
}

class DownUpListener extends QorvioObject implements InputListener {
  readonly options: DownUpListenerOptions & { mouseButton: number };

  // These three describe the last press until the next one.
  downCurrentTarget: Node | null = null;
  downTrail: Trail | null = null;
  pointer: Pointer | null = null;

  readonly downListener = new PointerFollower({
    up: (event) => this.buttonUp(event),
    cancel: (event) => this.buttonUp(event),
    interrupt: () => this.buttonUp(PointerFollower.emptyEvent(this.pointer!, this.downCurrentTarget)),
  });

  constructor(options?: DownUpListenerOptions) {
    super(options);
    this.options = { ...options, mouseButton: options?.mouseButton ?? 0 };
  }

  get isDown(): boolean {
    return this.downListener.pointer !== null;
  }

  /** True while the callbacks of a canceled or interrupted press run. */
  get interrupted(): boolean {
    return this.downListener.interrupted;
  }

  down(event: Event): void {
    this.buttonDown(event);
  }

  buttonDown(event: Event): void {
    const { mouseButton, down } = this.options;
    if (this.isDown || this.isDisposed || !PointerFollower.fitsButton(event, mouseButton)) {
      return;
    }
    this.downListener.follow(event.pointer, { button: mouseButton });
    this.pointer = event.pointer;
    this.downCurrentTarget = event.currentTarget;
    this.downTrail = event.trail.subtrailTo(event.currentTarget!);
    down?.(event, this.downTrail);
  }

  buttonUp(event: Event): void {
    if (!this.isDown) {
      return;
    }
    const { upInside, upOutside, up } = this.options;
    const trail = this.downTrail!;
    const isInside = !this.interrupted && event.trail.isExtensionOf(trail, true);
    this.downListener.letGo();
    PointerFollower.withTarget(event, this.downCurrentTarget, () => {
      (isInside ? upInside : upOutside)?.(event, trail);
      up?.(event, trail);
    });
    this.downListener.interrupted = false;
  }

  interrupt(): void {
    this.downListener.interrupt();
  }

  /** Drops a press in progress without a callback. */
  override dispose(): void {
    this.downListener.letGo();
    super.dispose();
  }
}

vellar.register('DownUpListener', DownUpListener);
export default DownUpListener;
