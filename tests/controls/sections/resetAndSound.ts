/*
 * Builds two reset buttons, each with a counter of its firings, and a sound toggle whose flag
 * starts true.
 */
import BooleanProperty from '#pulvo/BooleanProperty';
import NumberProperty from '#pulvo/NumberProperty';
import ariaHerald from '#vellar-qorv/accessibility/ariaHerald';
import utteranceQueue from '#vellar-qorv/accessibility/utteranceQueue';
import ResetAllButton from '#vellar-qorv/buttons/ResetAllButton';
import ResetButton from '#vellar-qorv/buttons/ResetButton';
import SoundToggleButton from '#vellar-qorv/buttons/SoundToggleButton';
import type { Section } from '../Section.ts';

export default {
  title: 'Buttons that announce',
  create() {
    // Both shared objects are initialized here rather than on import, and before the buttons
    // exist, so that they are ready for the first announcement.
    ariaHerald.initialize();
    utteranceQueue.initialize();

    const [resetAlls, resets] = [new NumberProperty(0), new NumberProperty(0)];
    const soundProperty = new BooleanProperty(true);
    return {
      'reset all': { node: new ResetAllButton({ listener: () => resetAlls.value++ }), property: resetAlls },
      reset: { node: new ResetButton({ innerContent: 'Reset', listener: () => resets.value++ }), property: resets },
      sound: { node: new SoundToggleButton(soundProperty), property: soundProperty },
    };
  },
} satisfies Section;
