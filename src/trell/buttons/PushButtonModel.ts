// The model of a button that fires: at a click, or at the press, and if asked again and again while it is held.
import BooleanProperty from '#pulvo/BooleanProperty';
import type Emitter from '#pulvo/Emitter';
import ButtonModel, { type ButtonModelOptions } from '#trell/buttons/ButtonModel';
import createUserEmitter from '#trell/buttons/createUserEmitter';
import CallbackTimer from '#trell/CallbackTimer';
import trell from '#trell/trell';

export interface PushButtonModelOptions extends ButtonModelOptions {
  /** The first listener of `firedEmitter`. */
  listener?: (() => void) | null;
  /** Fires at the press instead of the release. */
  fireOnDown?: boolean;
  /** Repeats while held, also with the pointer off the button. A press that has repeated adds no firing at its end. */
  fireOnHold?: boolean;
  /** Milliseconds from the press to the first repeat; 400 by default. */
  fireOnHoldDelay?: number;
  /** Milliseconds between repeats; 100 by default. */
  fireOnHoldInterval?: number;
}

class PushButtonModel extends ButtonModel {
  /** True while the listeners of `firedEmitter` run. */
  readonly isFiringProperty = this.cleanup.own(new BooleanProperty(false));
  readonly firedEmitter: Emitter;

  /** Only with `fireOnHold`. */
  readonly timer?: CallbackTimer;

  private readonly fireOnDown: boolean;

  constructor(options: PushButtonModelOptions = {}) {
    super(options);
    const { listener, fireOnDown = false, fireOnHold, fireOnHoldDelay: delay, fireOnHoldInterval: interval } = options;
    this.fireOnDown = fireOnDown;
    this.firedEmitter = this.cleanup.own(
      createUserEmitter('firedEmitter', 'Emits when the button is fired', listener, options),
    );
    if (fireOnHold) {
      this.timer = this.cleanup.own(new CallbackTimer({ callback: () => this.fire(), delay, interval }));
      // Disabling releases only the presses of the model's own listeners.
      this.enabledProperty.onValue(false, () => this.timer?.stop());
    }
  }

  addListener(listener: () => void): void {
    this.firedEmitter.addListener(listener);
  }

  removeListener(listener: () => void): void {
    this.firedEmitter.removeListener(listener);
  }

  /** Fires a disabled button too. */
  fire(): void {
    this.isFiringProperty.value = true;
    try {
      this.firedEmitter.emit();
    } finally {
      this.isFiringProperty.value = false;
    }
  }

  override dispose(): void {
    // A listener may dispose its own button: those who wait for the firing to end still hear of it.
    this.isFiringProperty.value = false;
    super.dispose();
  }

  protected override onPress(): void {
    if (this.fireOnDown) {
      this.fire();
    }
    if (this.isHeld()) {
      this.timer?.start();
    }
  }

  protected override onRelease(isClick: boolean): void {
    const fires = isClick && !this.fireOnDown;
    if (this.timer) {
      this.timer.stop(fires);
    } else if (fires) {
      this.fire();
    }
  }
}

trell.register('PushButtonModel', PushButtonModel);
export default PushButtonModel;
