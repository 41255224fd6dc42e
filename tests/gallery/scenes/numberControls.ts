// The four layouts of a number control, and displays by themselves.
import Dimension2 from '#mox/Dimension2';
import Range from '#mox/Range';
import Property from '#pulvo/Property';
import HBox from '#vellar/nodes/HBox';
import NumberControl from '#vellar-qorv/NumberControl';
import NumberDisplay from '#vellar-qorv/NumberDisplay';
import QorvFont from '#vellar-qorv/QorvFont';
import type { Scene } from '../Scene.ts';

/**
 * The values 0 and 10 in CONTROLS are its two ends, so this range and those values have to change
 * together.
 */
const RANGE = new Range(0, 10);

/**
 * Here x and y are the centers of the controls, not their corners. The layout functions are made
 * once and serve each picture, while the properties are made in create.
 */
const CONTROLS = [
  { value: 4, layoutFunction: NumberControl.createLayoutFunction1({ arrowButtonsXSpacing: 5 }), x: 62, y: 26 },
  { value: 0, layoutFunction: NumberControl.createLayoutFunction2(), x: 180, y: 28 },
  { value: 10, layoutFunction: NumberControl.createLayoutFunction3(), x: 62, y: 90 },
  { value: 4, layoutFunction: NumberControl.createLayoutFunction4(), x: 180, y: 90, enabled: false },
];

export default {
  title: 'Number controls',
  description: 'The four layouts: within the range, at each of its ends, and disabled. Below, displays by themselves.',
  renderers: ['svg', 'canvas'],
  create() {
    // An entry without the enabled flag counts as enabled, so only the last control is disabled.
    // The result of setEnabled is what map collects, so it has to be the control itself.
    const controls = CONTROLS.map(({ value, layoutFunction, x, y, enabled = true }) =>
      new NumberControl('Mass', new Property(value), RANGE, {
        layoutFunction,
        valuePattern: '{0} kg',
        trackSize: new Dimension2(80, 3),
        scale: 0.66,
        centerX: x,
        centerY: y,
      }).setEnabled(enabled),
    );
    // A range up to 1000 asks for room for longer numbers than 5, so that the three alignments
    // differ. The pattern holds a superscript, which is why rich text is switched on.
    const displays = (['left', 'center', 'right'] as const).map(
      (align) =>
        new NumberDisplay(new Property(5), new Range(0, 1000), {
          align,
          font: new QorvFont(12),
          valuePattern: '{0} m<sup>2</sup>',
          useRichText: true,
          cornerRadius: 3,
        }),
    );
    return [...controls, new HBox({ spacing: 10, children: displays, centerX: 120, centerY: 142 })];
  },
} satisfies Scene;
