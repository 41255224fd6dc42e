// An upright slider, with its minimum at the bottom and its ticks on the left.
import type Range from '#mox/Range';
import type Property from '#pulvo/Property';
import type { ReadOnlyProperty } from '#pulvo/ReadOnlyProperty';
import Slider, { type SliderOptions } from '#trell/Slider';
import trell from '#trell/trell';

class VSlider extends Slider {
  constructor(valueProperty: Property<number>, range: Range | ReadOnlyProperty<Range>, options?: SliderOptions) {
    super(valueProperty, range, { orientation: 'vertical', ...options });
  }
}

trell.register('VSlider', VSlider);
export default VSlider;
