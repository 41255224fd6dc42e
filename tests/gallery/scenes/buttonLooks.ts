// The views alone, each held in one state.
import Property from '#pulvo/Property';
import ButtonInteractionState from '#trell/buttons/ButtonInteractionState';
import ButtonModel from '#trell/buttons/ButtonModel';
import RectangularButtonView from '#trell/buttons/RectangularButtonView';
import RoundButtonView from '#trell/buttons/RoundButtonView';
import FontAwesomeNode from '#trell/FontAwesomeNode';
import { AMBER, INK } from '../palette.ts';
import type { Scene } from '../Scene.ts';

/**
 * Called anew for every view, because each icon sits inside a button of its own.
 */
const icon = () => new FontAwesomeNode('refresh', { fill: INK, scale: 0.4 });

export default {
  title: 'Button looks',
  description: 'Idle, over, pressed, disabled, and disabled while pressed: raised and flat, rectangular and round.',
  renderers: ['svg', 'canvas'],
  // Each interaction state makes one column, in the order in which the object lists its values. A
  // state added there would add a column without any change here.
  create: () =>
    Object.values(ButtonInteractionState).flatMap((state, column) => {
      // The four views of a column share this Property, and nothing here sets it again. The state
      // is handed to the views directly, so a column can look pressed although its new ButtonModel
      // has had no press.
      const stateProperty = new Property(state);
      // The fifth column is centered at 28 + 46 * 4 = 212.
      const centerX = 28 + 46 * column;
      // A width of 40 in steps of 46 leaves 6 between neighboring buttons.
      const box = { minWidth: 40, minHeight: 28, centerX };
      const disc = { radius: 18, baseColor: AMBER, centerX };
      // From top to bottom: raised and flat rectangular, then raised and flat round. Naming no
      // strategy gives the raised look.
      return [
        new RectangularButtonView(new ButtonModel(), stateProperty, { ...box, content: icon(), centerY: 21 }),
        new RectangularButtonView(new ButtonModel(), stateProperty, {
          ...box,
          content: icon(),
          buttonAppearanceStrategy: RectangularButtonView.FlatAppearanceStrategy,
          centerY: 55,
        }),
        new RoundButtonView(new ButtonModel(), stateProperty, { ...disc, content: icon(), centerY: 93 }),
        new RoundButtonView(new ButtonModel(), stateProperty, {
          ...disc,
          content: icon(),
          buttonAppearanceStrategy: RoundButtonView.FlatAppearanceStrategy,
          centerY: 135,
        }),
      ];
    }),
} satisfies Scene;
