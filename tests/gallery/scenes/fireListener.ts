// Two pads that count their firings.
import FireListener from '#vellar/listeners/FireListener';
import { GREEN, VIOLET } from '../palette.ts';
import type { Scene } from '../Scene.ts';
import { Caption, Pad } from '../widgets.ts';

export default {
  title: 'FireListener',
  description: 'One fires at a release over it, the other at the press.',
  renderers: ['svg', 'canvas'],
  takesInput: true,
  // Builds both pads in one pass, with fireOnDown as the only setting in which their listeners
  // differ.
  create: () =>
    [false, true].flatMap((fireOnDown) => {
      const centerX = fireOnDown ? 176 : 64;
      const caption = new Caption('', centerX, 124);
      // The order counts: the caption supplies the fire callback, and the listener has to exist
      // before the options that hand it to the pad. Only then can the pad follow it.
      const listener = new FireListener({ fireOnDown, fire: caption.countAs('fired') });
      const options = { centerX, y: 32, inputListeners: [listener] };
      const pad = fireOnDown ? new Pad('On down', VIOLET, 100, options) : new Pad('On up', GREEN, 100, options);
      pad.follow(listener);
      return [pad, caption];
    }),
} satisfies Scene;
