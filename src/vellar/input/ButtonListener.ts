// Makes a node a plain button: it calls back at each change of state, and fires when a press ends over the node.
//
//                 no pointer over it   a pointer over it
//   not pressed   "up"                 "over"
//   pressed       "out"                "down"
import Fennick from '#fennick/Fennick';
import type { QorvioObjectOptions } from '#fennick/QorvioObject';
import DownUpListener from '#vellar/input/DownUpListener';
import type Event from '#vellar/input/Event';
import isLifted from '#vellar/input/isLifted';
import type Pointer from '#vellar/input/Pointer';
import vellar from '#vellar/vellar';
import { ButtonListenerIO } from '#vellar/wrapperTypes';

export type ButtonState = 'up' | 'over' | 'down' | 'out';

/** Each is called on entering the state of its name. */
type StateCallbacks = { [State in ButtonState]?: ((event: Event, oldState: ButtonState) => void) | null };

export interface ButtonListenerOptions extends QorvioObjectOptions, StateCallbacks {
  mouseButton?: number;
  /** Follows the state's callback. A canceled or interrupted press does not fire. */
  fire?: ((event: Event) => void) | null;
  /** Fires on entering "down" and not on leaving it, so again whenever the pressing pointer comes back. */
  fireOnDown?: boolean;
}

class ButtonListener extends DownUpListener {
  protected static override readonly qorvioDefaults: QorvioObjectOptions = {
    qorvioType: ButtonListenerIO,
    qorvioState: false,
    qorvioEventType: 'user',
  };

  buttonState: ButtonState = 'up';

  private readonly buttonOptions: ButtonListenerOptions;
  protected overPointers: Pointer[] = [];

  constructor(options: ButtonListenerOptions = {}) {
    super({
      fennick: options.fennick ?? Fennick.optional,
      qorvioType: options.qorvioType,
      qorvioState: options.qorvioState,
      mouseButton: options.mouseButton,
      down: (event) => this.setButtonState(event, 'down'),
      up: (event) => this.updateState(event),
    });
    this.buttonOptions = { ...options };
  }

  enter(event: Event): void {
    const others = this.overPointers.filter((pointer) => pointer !== event.pointer && !isLifted(pointer));
    this.overPointers = [...others, event.pointer];
    this.updateState(event);
  }

  exit(event: Event): void {
    if (this.overPointers.includes(event.pointer)) {
      this.overPointers = this.overPointers.filter((pointer) => pointer !== event.pointer);
      this.updateState(event);
    }
  }

  setButtonState(event: Event, state: ButtonState): void {
    const oldState = this.buttonState;
    if (state === oldState || this.isDisposed) {
      return;
    }
    const { fire, fireOnDown, [state]: onState } = this.buttonOptions;
    this.buttonState = state;
    onState?.(event, oldState);

    // The callback may have ended the press, or the button.
    const fires = fireOnDown ? state === 'down' && this.isDown : oldState === 'down' && !this.interrupted;
    if (fires && this.isOver && !this.isDisposed) {
      fire?.(event);
    }
  }

  private get isOver(): boolean {
    return this.overPointers.length > 0;
  }

  private updateState(event: Event): void {
    if (this.isDown) {
      this.setButtonState(event, this.isOver ? 'down' : 'out');
    } else {
      this.setButtonState(event, this.isOver ? 'over' : 'up');
    }
  }
}

vellar.register('ButtonListener', ButtonListener);
export default ButtonListener;
