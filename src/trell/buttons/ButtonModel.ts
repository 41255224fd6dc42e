// What pointers and the keyboard are doing to a button, as a few flags. A model knows no view: any node becomes a
// button by taking a listener from `createListener`. Subclasses say what a press does, in `onPress` and `onRelease`.
import Fennick from '#fennick/Fennick';
import type { QorvioObjectOptions } from '#fennick/QorvioObject';
import BooleanProperty from '#pulvo/BooleanProperty';
import Cleanup from '#pulvo/Cleanup';
import Multilink from '#pulvo/Multilink';
import trell from '#trell/trell';
import PressListener, { type PressListenerOptions } from '#vellar/listeners/PressListener';

export interface ButtonModelOptions extends QorvioObjectOptions {
  enabled?: boolean;
  /** Called when the button goes down. */
  startCallback?: () => void;
  /**
   * Called when it comes up. A canceled or interrupted press counts as ending off the button; one that ends because
   * the button is disabled tells where the pointer is.
   */
  endCallback?: (over: boolean) => void;
}

class ButtonModel {
  protected readonly cleanup = new Cleanup();

  /** A pointer is over the button, or it has the keyboard focus. */
  readonly overProperty = this.cleanup.own(new BooleanProperty(false));

  /** A button that disables itself when pressed comes up while this still notifies of the press. */
  readonly downProperty = this.cleanup.own(new BooleanProperty(false, { reentrant: true }));

  /** True from a keyboard click until the button stops looking pressed for it. */
  readonly a11yClickingProperty = this.cleanup.own(new BooleanProperty(false));

  /** Down, or shortly after a keyboard click, which is over too fast to be seen. */
  readonly looksPressedProperty = this.cleanup.own(new BooleanProperty(false));

  /** False refuses presses, and interrupts those in progress. */
  readonly enabledProperty: BooleanProperty;

  /** All that `createListener` made. Whoever asked for one disposes it. */
  readonly listeners: PressListener[] = [];

  private looksPressedMultilink: Multilink<boolean[]> | null = null;
  private isReleaseInterrupted = false;

  constructor(options: ButtonModelOptions = {}) {
    const { enabled = true, startCallback, endCallback, fennick = Fennick.required } = options;
    this.enabledProperty = this.cleanup.own(
      new BooleanProperty(enabled, {
        fennick: fennick.createFennick('enabledProperty'),
        qorvioDocumentation: 'When disabled, the button is grayed out and cannot be pressed',
        qorvioState: options.qorvioState,
        qorvioReadOnly: options.qorvioReadOnly,
      }),
    );

    // The callbacks may disable the button or end the press, so that is asked after them.
    this.downProperty.lazyLink((down) => {
      if (down) {
        startCallback?.();
        if (this.isHeld()) {
          this.onPress();
        }
      } else {
        const endsOver = this.overProperty.value && !this.isReleaseInterrupted;
        endCallback?.(this.enabledProperty.value ? endsOver : this.overProperty.value);
        this.onRelease(endsOver && this.enabledProperty.value);
      }
    });
    this.enabledProperty.lazyLink((isEnabled) => {
      if (!isEnabled) {
        for (const listener of this.listeners) {
          listener.interrupt();
        }
      }
    });
    this.followLooksPressed();
  }

  /** Tells a listener of the button whether the keyboard or a pointer has set it off. */
  isA11yClicking(): boolean {
    return this.a11yClickingProperty.value;
  }

  /** An input listener that drives this model. Of several, the one that changed last decides over and down. */
  createListener(options?: PressListenerOptions): PressListener {
    const listener = new PressListener({
      canStartPress: () => this.enabledProperty.value,
      ...options,
    });
    this.listeners.push(listener);
    this.cleanup.lazyLink(listener.isPressedProperty, () => this.setDown(listener.isPressed, listener.interrupted));
    this.cleanup.lazyLink(listener.isOverProperty, () => this.overProperty.set(listener.isOverProperty.value));
    this.cleanup.link(listener.a11yClickingProperty, (isClicking) => this.a11yClickingProperty.set(isClicking));
    this.followLooksPressed();
    return listener;
  }

  /** For input listeners. An interrupted release counts as one off the button, wherever the pointer is. */
  setDown(down: boolean, interrupted = false): void {
    this.isReleaseInterrupted = interrupted;
    try {
      this.downProperty.value = down;
    } finally {
      this.isReleaseInterrupted = false;
    }
  }

  dispose(): void {
    this.looksPressedMultilink?.dispose();
    this.cleanup.dispose();
    this.listeners.length = 0;
  }

  /** The enabled button went down. */
  protected onPress(): void {}

  /** The button came up. It is a click if it came up enabled, uninterrupted and with the pointer over it. */
  protected onRelease(_isClick: boolean): void {}

  protected isHeld(): boolean {
    return this.downProperty.value && this.enabledProperty.value && !this.downProperty.isDisposed;
  }

  private followLooksPressed(): void {
    this.looksPressedMultilink?.dispose();
    this.looksPressedMultilink = new Multilink<boolean[]>(
      [...this.listeners.map((listener) => listener.looksPressedProperty), this.downProperty],
      (...flags) => this.looksPressedProperty.set(flags.includes(true)),
    );
  }
}

trell.register('ButtonModel', ButtonModel);
export default ButtonModel;
