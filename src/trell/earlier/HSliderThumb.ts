// The thumb of a slider under its earlier name.
import SliderThumb from '#trell/SliderThumb';
import trell from '#trell/trell';

class HSliderThumb extends SliderThumb {}

trell.register('HSliderThumb', HSliderThumb);
export default HSliderThumb;
