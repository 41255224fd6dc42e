// The reset buttons at two sizes, and the sound button on and off.
import Property from '#pulvo/Property';
import ResetAllButton from '#vellar-qorv/buttons/ResetAllButton';
import ResetButton from '#vellar-qorv/buttons/ResetButton';
import SoundToggleButton from '#vellar-qorv/buttons/SoundToggleButton';
import type { Scene } from '../Scene.ts';

export default {
  title: 'Reset and sound buttons',
  description: 'The orange button resets a screen, the white one a part of it. The arrow grows with the button.',
  renderers: ['svg', 'canvas'],
  // Each sound button has a property of its own, because with a shared one both would show the
  // same state. They are centered under the two smaller reset buttons, at x = 146 and 204.
  create: () => [
    new ResetAllButton({ radius: 48, x: 62, y: 80 }),
    new ResetAllButton({ x: 146, y: 48 }),
    new ResetButton({ x: 204, y: 48 }),
    new SoundToggleButton(new Property(true), { centerX: 146, centerY: 112 }),
    new SoundToggleButton(new Property(false), { centerX: 204, centerY: 112 }),
  ],
} satisfies Scene;
