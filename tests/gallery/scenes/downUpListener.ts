// A pad that tells how its press ended.
import DownUpListener from '#vellar/input/DownUpListener';
import { RED } from '../palette.ts';
import type { Scene } from '../Scene.ts';
import { Caption, Pad } from '../widgets.ts';

export default {
  title: 'DownUpListener',
  description: 'It follows a press to its end, and tells a release inside from one outside.',
  renderers: ['svg', 'canvas'],
  takesInput: true,
  create() {
    const pad = new Pad('Press', RED, 160, { x: 40, y: 32 });
    const caption = new Caption('not pressed yet', 120, 124);
    // Names listener before it is declared. That works because the returned function reads it only
    // when a press comes; calling a handler earlier would throw. Reading isDown at that moment
    // gives the pad the current state.
    const report = (text: string) => () => {
      caption.say(text);
      pad.show(false, listener.isDown);
    };
    const listener: DownUpListener = new DownUpListener({
      down: report('down'),
      upInside: report('released inside'),
      upOutside: report('released outside'),
    });
    // The pad itself goes into the list, as addInputListener hands it back.
    return [pad.addInputListener(listener), caption];
  },
} satisfies Scene;
