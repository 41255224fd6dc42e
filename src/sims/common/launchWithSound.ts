// `launch` for a page that has sounds: the bar gets its speaker button, and every reset button its sound. It is a module
// of its own so that silent pages do not carry that clip.
import type Screen from '#garrow/Screen';
import launch, { type LaunchOptions } from '#sims/common/launch';
import SimScreenView from '#sims/common/SimScreenView';
import ResetAllSoundGenerator from '#tonsk/sound-generators/ResetAllSoundGenerator';
import soundManager from '#tonsk/soundManager';

export default function launchWithSound(createScreens: () => readonly Screen[], options: LaunchOptions = {}): void {
  launch(createScreens, {
    ...options,
    supportsSound: true,
    onStarted(sim) {
      for (const { view } of sim.screens) {
        // The page's address can turn sound off.
        if (sim.supportsSound && view instanceof SimScreenView) {
          soundManager.addSoundGenerator(new ResetAllSoundGenerator(view.resetButton.isFiringProperty));
        }
      }
      options.onStarted?.(sim);
    },
  });
}
