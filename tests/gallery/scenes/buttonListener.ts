// A pad that names its state and counts its firings.
import ButtonListener, { type ButtonState } from '#vellar/input/ButtonListener';
import { BLUE } from '../palette.ts';
import type { Scene } from '../Scene.ts';
import { Caption, Pad } from '../widgets.ts';

export default {
  title: 'ButtonListener',
  description: 'Its states are up, over, down and out. A press that ends over the pad fires it.',
  renderers: ['svg', 'canvas'],
  takesInput: true,
  create() {
    const pad = new Pad('Click', BLUE, 160, { x: 40, y: 32 });
    // Starts with the text that the up handler writes, since no handler has run yet.
    const stateCaption = new Caption('state: up', 80, 124);
    const firedCaption = new Caption('', 166, 124);
    // Takes a state and returns the handler for it, so one function serves all four. The first
    // flag to the pad is true for over, down and out, the second for down alone.
    const show = (state: ButtonState) => () => {
      stateCaption.say(`state: ${state}`);
      pad.show(state !== 'up', state === 'down');
    };
    // Firing is counted apart from the states, so a press that ends outside the pad changes the
    // state caption but not the count.
    const listener = new ButtonListener({
      up: show('up'),
      over: show('over'),
      down: show('down'),
      out: show('out'),
      fire: firedCaption.countAs('fired'),
    });
    return [pad.addInputListener(listener), stateCaption, firedCaption];
  },
} satisfies Scene;
