// The earlier slider: always horizontal, with a larger thumb, and with callbacks that are given no event.
import Dimension2 from '#mox/Dimension2';
import type Range from '#mox/Range';
import type Property from '#pulvo/Property';
import Slider, { type SliderOptions } from '#trell/Slider';
import trell from '#trell/trell';
import { THSlider } from '#trell/wrapperTypes';

/**
 * Presets the general slider. The default thumb size stands before the caller's options and can be
 * replaced; the orientation stands after them and cannot.
 */
export interface HSliderOptions extends Omit<SliderOptions, 'orientation'> {
  startDrag?: () => void;
  endDrag?: () => void;
}

class HSlider extends Slider {
  protected static override readonly qorvioDefaults = { qorvioType: THSlider };

  constructor(valueProperty: Property<number>, range: Range, options: HSliderOptions = {}) {
    super(valueProperty, range, {
      thumbSize: new Dimension2(22, 45),
      ...options,
      orientation: 'horizontal',
      // Drops the arguments that the slider passes, and looks the callback up at each call, so one
      // replaced on the options object later takes effect.
      startDrag: () => options.startDrag?.(),
      endDrag: () => options.endDrag?.(),
    });
  }

  get thumbDragging(): boolean {
    // Tells of drags by the thumb's own handler only.
    return this.thumbDragHandler.dragging;
  }
}

trell.register('HSlider', HSlider);
export default HSlider;
