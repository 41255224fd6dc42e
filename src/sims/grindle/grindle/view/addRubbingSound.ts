// A rustle that grows louder and brighter with the power of the rubbing.
import rubSound from 'sound!GRINDLE/rub.mp3';
import type { ReadOnlyProperty } from '#pulvo/ReadOnlyProperty';
import SoundClip from '#tonsk/sound-generators/SoundClip';
import soundManager from '#tonsk/soundManager';

// Watts at which it is loudest: about what a quick thumb gives.
const FULL_POWER = 12;

export default function addRubbingSound(powerProperty: ReadOnlyProperty<number>): void {
  const clip = new SoundClip(rubSound, { loop: true, initialOutputLevel: 0 });
  soundManager.addSoundGenerator(clip);
  powerProperty.lazyLink((power) => {
    const strength = Math.sqrt(Math.min(1, power / FULL_POWER));
    clip.setOutputLevel(0.6 * strength);
    if (power === 0) {
      clip.stop();
      return;
    }
    clip.setPlaybackRate(0.7 + 0.6 * strength);
    if (!clip.isPlaying) {
      clip.play();
    }
  });
}
