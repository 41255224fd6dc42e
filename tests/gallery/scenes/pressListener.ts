// A pad, and a lamp for each flag of its listener.
import PressListener from '#vellar/listeners/PressListener';
import Circle from '#vellar/nodes/Circle';
import { AMBER, BLUE, MIST } from '../palette.ts';
import type { Scene } from '../Scene.ts';
import { Caption, Pad } from '../widgets.ts';

export default {
  title: 'PressListener',
  description:
    'Hover, press, and leave while pressing. A pointer that was pressed elsewhere is over, but not hovering.',
  renderers: ['svg', 'canvas'],
  takesInput: true,
  create() {
    // One listener serves both sides: the pad feeds it input, and the lamps read its properties.
    const listener = new PressListener();
    const pad = new Pad('Press', BLUE, 160, { x: 40, y: 20, inputListeners: [listener] });
    pad.follow(listener);

    // The keys double as the captions, and their order is the order of the lamps from left to
    // right.
    const flags = {
      over: listener.isOverProperty,
      hovering: listener.isHoveringProperty,
      pressed: listener.isPressedProperty,
    };
    // Each flag yields a lamp and a caption, which flatMap joins into one list. The lamps stand at
    // x = 52, 120 and 188.
    const lamps = Object.entries(flags).flatMap(([name, flag], index) => {
      const lamp = new Circle(9, { x: 52 + 68 * index, y: 110 });
      // The lamp is made without a fill; linking calls back at once and so gives it its first
      // color.
      flag.link((isOn) => lamp.setFill(isOn ? AMBER : MIST));
      return [lamp, new Caption(name, lamp.x, 140)];
    });
    return [pad, ...lamps];
  },
} satisfies Scene;
