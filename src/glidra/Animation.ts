// Moves a property to a target value, on the step timer. It listens to the timer only while it runs, so one that has
// ended or was stopped needs no disposal.
import Easing from '#glidra/Easing';
import glidra from '#glidra/glidra';
import type Vector2 from '#mox/Vector2';
import BooleanProperty from '#pulvo/BooleanProperty';
import type Property from '#pulvo/Property';
import timer from '#qorv-core/timer';

export interface AnimationOptions<T> {
  property: Property<T>;
  /** The property holds exactly this in the end. */
  to: NoInfer<T>;
  /** In seconds. */
  duration: number;
  /** `CUBIC_IN_OUT` by default. */
  easing?: Easing;
}

class Animation<T extends number | Vector2> {
  /** Turns false after the property has reached its target, or at `stop`. */
  readonly animatingProperty = new BooleanProperty(false);

  private readonly options: AnimationOptions<T>;
  private from: T;
  private elapsed = 0;

  constructor(options: AnimationOptions<T>) {
    this.options = options;
    this.from = options.property.value;
  }

  /** Sets out from the value that the property has now, also if the animation is running already. */
  start(): this {
    this.from = this.options.property.value;
    this.elapsed = 0;
    if (!this.animatingProperty.value) {
      timer.addListener(this.step);
      this.animatingProperty.value = true;
    }
    return this;
  }

  /** Leaves the property where it is. */
  stop(): this {
    timer.removeListener(this.step);
    this.animatingProperty.value = false;
    return this;
  }

  private readonly step = (dt: number): void => {
    // An earlier listener of this very step may have stopped it.
    if (!this.animatingProperty.value) {
      return;
    }
    const { property, to, duration, easing = Easing.CUBIC_IN_OUT } = this.options;
    this.elapsed += dt;
    property.value = this.elapsed < duration ? blend(this.from, to, easing.value(this.elapsed / duration)) : to;

    // Asked anew, since a listener of the property may have started it again.
    if (this.elapsed >= duration) {
      this.stop();
    }
  };
}

function blend<T extends number | Vector2>(from: T, to: T, ratio: number): T {
  return (typeof from === 'number' ? from + ((to as number) - from) * ratio : from.blend(to as Vector2, ratio)) as T;
}

glidra.register('Animation', Animation);
export default Animation;
