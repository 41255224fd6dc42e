// The earlier track of a slider. It can snap to one value when it is let go, and its callbacks are given no event.
import type LinearFunction from '#mox/LinearFunction';
import type Property from '#pulvo/Property';
import SliderTrack, { type SliderTrackOptions } from '#trell/SliderTrack';
import trell from '#trell/trell';
import { THSliderTrack } from '#trell/wrapperTypes';

export interface HSliderTrackOptions extends SliderTrackOptions {
  startDrag?: () => void;
  endDrag?: () => void;
  snapValue?: number | null;
}

class HSliderTrack extends SliderTrack {
  protected static override readonly qorvioDefaults = { qorvioType: THSliderTrack };

  /** What `snapTo` is given at the end of each drag, before `endDrag`. */
  snapValue: number | null = null;

  constructor(
    valueProperty: Property<number>,
    valueToPosition: LinearFunction,
    snapTo?: ((value: number) => void) | null,
    options: HSliderTrackOptions = {},
  ) {
    super(valueProperty, valueToPosition, {
      ...options,
      startDrag: () => options.startDrag?.(),
      endDrag: () => {
        if (this.snapValue !== null) {
          snapTo?.(this.snapValue);
        }
        options.endDrag?.();
      },
    });
    this.snapValue = options.snapValue ?? null;
  }
}

trell.register('HSliderTrack', HSliderTrack);
export default HSliderTrack;
