/*
 * Builds the exhibits for sliders, number controls and a number display. `slider` and
 * `numberControl` create a property and the node around it, with options that set the variants
 * apart. The display has no state of its own here: it reads the property of the volume slider.
 */
import Range from '#mox/Range';
import Property from '#pulvo/Property';
import Slider, { type SliderOptions } from '#trell/Slider';
import NumberControl, { type NumberControlOptions } from '#vellar-qorv/NumberControl';
import NumberDisplay from '#vellar-qorv/NumberDisplay';
import type { Exhibit, Section } from '../Section.ts';

const PERCENT = new Range(0, 100);

/**
 * The start of 50 lies within 0 to 100 and also within the 20 to 60 of the limited slider; keep it
 * so if either range moves.
 */
function slider(accessibleName: string, options?: SliderOptions): Exhibit {
  const property = new Property(50);
  const allOptions = { accessibleName, accessibleValuePattern: '{{value}} percent', ...options };
  return { node: new Slider(property, PERCENT, allOptions), property };
}

function numberControl(title: string, options?: NumberControlOptions): Exhibit {
  const property = new Property(2);
  return { node: NumberControl.withMinMaxTicks(title, property, new Range(0, 5), options), property };
}

export default {
  title: 'Sliders',
  create() {
    // Made before the record because two entries use it. The display's exhibit carries no
    // property, so no value appears below its caption.
    const volume = slider('Volume');
    return {
      slider: volume,
      'its display': {
        node: new NumberDisplay(volume.property as Property<number>, PERCENT, { valuePattern: '{0} %' }),
      },
      'limited slider': slider('Brightness', { enabledRangeProperty: new Property(new Range(20, 60)) }),
      'disabled slider': slider('Contrast', { enabledProperty: new Property(false) }),
      'vertical slider': slider('Height', { orientation: 'vertical' }),
      'number control': numberControl('Mass', { valuePattern: '{0} kg', minorTickSpacing: 1 }),
      'fine number control': numberControl('Length', {
        delta: 0.1,
        decimalPlaces: 1,
        valuePattern: '{0} m',
        layoutFunction: NumberControl.createLayoutFunction3(),
      }),
      'disabled number control': numberControl('Charge', {
        enabledProperty: new Property(false),
        layoutFunction: NumberControl.createLayoutFunction4(),
      }),
    };
  },
} satisfies Section;
