// The texts that only screen readers get.
import morphen from '#sims/morphen/morphen';

/**
 * Keeps each text under `value`, either whole or as a pattern whose names in double braces are to
 * be filled in. The short lowercase entries are pieces for such gaps: `between` as the place in
 * `overTablePattern` gives "is over the table, between the burners." A piece therefore has to fit
 * the grammar of the sentence around it. The names in braces are part of the contract with the
 * code that fills them, so a translation or a rewording must keep them as they are.
 */
const MRPHA11yStrings = {
  introSummary: {
    value:
      'An iron block, a brick and beakers of water and olive oil stand on a table with two burners. Lift them onto a burner, onto each other or into a beaker, heat or cool them, and follow their temperatures with four thermometers.',
  },
  leftBurner: { value: 'Left burner' },
  rightBurner: { value: 'Right burner' },
  thermometerPattern: { value: 'Thermometer {{number}}' },
  readingPattern: { value: '{{name}} reads {{temperature}} in the {{material}}.' },
  air: { value: 'air' },
  flame: { value: 'flame' },
  ice: { value: 'ice' },
  thingPattern: { value: '{{name}}, {{place}}, holds {{count}} energy chunks.' },
  onPattern: { value: 'on the {{name}}' },
  inPattern: { value: 'in the {{name}}' },
  overPattern: { value: '{{name}} is over the {{support}}.' },
  overTablePattern: { value: '{{name}} is over the table, {{place}} the burners.' },
  leftOf: { value: 'left of' },
  between: { value: 'between' },
  rightOf: { value: 'right of' },
  table: { value: 'table' },

  systemsSummary: {
    value:
      'A source of energy turns the wheel of a generator, which lights a bulb. Choose the source and the bulb, turn the source up, and compare the power that each takes, passes on and loses as heat.',
  },
  source: { value: 'Source' },
  generator: { value: 'Generator' },
  bulb: { value: 'Bulb' },
  fluorescentLightBulb: { value: 'Fluorescent bulb' },
  incandescentLightBulb: { value: 'Incandescent bulb' },
} as const;

morphen.register('MRPHA11yStrings', MRPHA11yStrings);
export default MRPHA11yStrings;
