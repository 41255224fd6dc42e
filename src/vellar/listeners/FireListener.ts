// Detects clicks and taps: it fires when a press is released over its node. A keyboard click does not fire it, so a
// component that takes the keyboard adds a `click` listener of its own.
import type Emitter from '#pulvo/Emitter';
import type Event from '#vellar/input/Event';
import PressListener, { type Completion, type PressListenerOptions } from '#vellar/listeners/PressListener';
import type Node from '#vellar/nodes/Node';
import vellar from '#vellar/vellar';

export interface FireListenerOptions extends PressListenerOptions<FireListener> {
  /** The first listener of `firedEmitter`. */
  fire?: () => void;
  /** Fires at the press instead of the release. */
  fireOnDown?: boolean;
}

class FireListener extends PressListener {
  readonly firedEmitter: Emitter;

  private readonly fireOnDown: boolean;

  constructor(options?: FireListenerOptions) {
    super(options);
    this.fireOnDown = options?.fireOnDown ?? false;
    this.firedEmitter = this.createEmitter('firedEmitter', options?.fire);
  }

  fire(_event?: Event | null): void {
    this.firedEmitter.emit();
  }

  override press(event: Event, targetNode?: Node | null, callback?: Completion | null): boolean {
    return super.press(event, targetNode, () => {
      if (this.fireOnDown) {
        this.fire(event);
      }
      if (this.isStillPressed) {
        callback?.();
      }
    });
  }

  override release(event?: Event | null, callback?: Completion | null): void {
    super.release(event, () => {
      if (!this.fireOnDown && this.isHoveringProperty.value && !this.interrupted) {
        this.fire(event);
      }
      callback?.();
    });
  }

  override dispose(): void {
    this.firedEmitter.dispose();
    super.dispose();
  }
}

vellar.register('FireListener', FireListener);
export default FireListener;
