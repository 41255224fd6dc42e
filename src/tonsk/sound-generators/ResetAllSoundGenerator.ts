// The sound of a reset: `soundManager.addSoundGenerator(new ResetAllSoundGenerator(resetAllButton.isFiringProperty))`.
import resetSound from 'sound!TONSK/reset-all.mp3';
import Cleanup from '#pulvo/Cleanup';
import type { ReadOnlyProperty } from '#pulvo/ReadOnlyProperty';
import SoundClip, { type SoundClipOptions } from '#tonsk/sound-generators/SoundClip';
import tonsk from '#tonsk/tonsk';

class ResetAllSoundGenerator extends SoundClip {
  /**
   * Built after the parent constructor returns, so it exists by the time the link below needs it.
   */
  private readonly cleanup = new Cleanup();

  constructor(resetInProgressProperty: ReadOnlyProperty<boolean>, options?: SoundClipOptions) {
    super(resetSound, options);
    // The link also reports the present value, so a property that is already true plays at once.
    // Turning false does nothing: the clip rings out.
    this.cleanup.link(resetInProgressProperty, (isResetting) => {
      if (isResetting) {
        this.play();
      }
    });
  }

  /**
   * Unlinks first, so that no new play can be asked for once the clip has dropped its waiting
   * ones.
   */
  override dispose(): void {
    this.cleanup.dispose();
    super.dispose();
  }
}

tonsk.register('ResetAllSoundGenerator', ResetAllSoundGenerator);
export default ResetAllSoundGenerator;
