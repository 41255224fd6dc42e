// Sliders in each state and orientation.
import Dimension2 from '#mox/Dimension2';
import Range from '#mox/Range';
import Property from '#pulvo/Property';
import Slider from '#trell/Slider';
import VSlider from '#trell/VSlider';
import Text from '#vellar/nodes/Text';
import { INK } from '../palette.ts';
import type { Scene } from '../Scene.ts';

/**
 * The sliders and the loop over the ticks share this range, so the ticks end where the tracks do.
 */
const RANGE = new Range(0, 10);

function withTicks(slider: Slider): Slider {
  // Both ends are included, which gives 11 ticks: labeled major ones at 0, 5 and 10, and minor
  // ones at the other eight values.
  for (let value = RANGE.min; value <= RANGE.max; value++) {
    if (value % 5 === 0) {
      slider.addMajorTick(value, new Text(String(value), { fontSize: 12, fill: INK }));
    } else {
      slider.addMinorTick(value);
    }
  }
  // Handing back the same slider lets the call stand directly in the list of nodes.
  return slider;
}

export default {
  title: 'Sliders',
  description: 'With ticks, limited to a part of its range, disabled, and upright.',
  renderers: ['svg', 'canvas'],
  create() {
    const trackSize = new Dimension2(120, 5);
    // Upright sliders take these options too.
    const placed = (x: number, y: number) => ({ trackSize, majorTickLength: 20, x, y });
    return [
      withTicks(new Slider(new Property(3), RANGE, placed(20, 48))),
      new Slider(new Property(6), RANGE, { ...placed(20, 90), enabledRangeProperty: new Property(new Range(2, 8)) }),
      new Slider(new Property(3), RANGE, placed(20, 132)).setEnabled(false),
      withTicks(new VSlider(new Property(7), RANGE, placed(208, 140))),
    ];
  },
} satisfies Scene;
