// A reset button with its sound, wired as the frame and a screen wire them, and the means to make other sounds.
import ding from 'sound!PRIZO/ding.mp3';
import Sound from '#audrel/Sound';
import GameAudioPlayer from '#prizo/GameAudioPlayer';
import Property from '#pulvo/Property';
import timer from '#qorv-core/timer';
import PlainPopupHost from '#tests/support/PlainPopupHost';
import qorvAudioContext from '#tonsk/qorvAudioContext';
import SoundLevelEnum from '#tonsk/SoundLevelEnum';
import ResetAllSoundGenerator from '#tonsk/sound-generators/ResetAllSoundGenerator';
import SoundClip, { type SoundClipOptions } from '#tonsk/sound-generators/SoundClip';
import SoundGenerator from '#tonsk/sound-generators/SoundGenerator';
import type { SoundInfo } from '#tonsk/soundInfoDecoder';
import soundManager, { type AddSoundGeneratorOptions } from '#tonsk/soundManager';
import popupHost from '#trell/popupHost';
import ResetAllButton from '#vellar-qorv/buttons/ResetAllButton';

class SoundPage {
  readonly soundManager = soundManager;
  readonly context = qorvAudioContext();
  readonly ding = ding;
  readonly kinds = { Sound, GameAudioPlayer, SoundLevelEnum };

  /**
   * Tests set these two to act out a hidden tab or an inactive simulation, without touching the
   * real tab.
   */
  readonly tabVisibleProperty = new Property(true);
  readonly simActiveProperty = new Property(true);

  resetCount = 0;
  /**
   * The count shows that the button works even where no sound can be heard.
   */
  readonly button = new ResetAllButton({ x: 100, y: 100, listener: () => this.resetCount++ });

  constructor() {
    const host = new PlainPopupHost();
    popupHost.current = host;
    host.resize(200, 200);
    host.view.addChild(this.button);
    document.body.append(host.display.domElement);
    host.display.initializeEvents();
    // Each animation frame tells the timer of 1/60 of a second, however long it really took.
    host.display.updateOnRequestAnimationFrame(() => timer.emit(1 / 60));

    soundManager.initialize(this.tabVisibleProperty, this.simActiveProperty);
    // The reset sound follows the firing state of the button, independently of the listener that
    // counts.
    soundManager.addSoundGenerator(new ResetAllSoundGenerator(this.button.isFiringProperty));
  }

  addClip(soundInfo: SoundInfo, options?: SoundClipOptions): SoundClip {
    // Returns before the sound is decoded: `audioBuffer` stays empty until then, and tests that
    // depend on it have to wait.
    const clip = new SoundClip(soundInfo, options);
    soundManager.addSoundGenerator(clip);
    return clip;
  }

  /** A sine that never ends, of loudness 0.1: too soft for the compressor to bend. */
  addTone(options?: AddSoundGeneratorOptions): SoundGenerator {
    // The loudness of a sine is its peak divided by the root of 2, so a peak of 0.141 gives 0.1.
    const generator = new SoundGenerator({ initialOutputLevel: 0.1 * Math.SQRT2 });
    const oscillator = this.context.createOscillator();
    oscillator.connect(generator.masterGainNode);
    oscillator.start();
    soundManager.addSoundGenerator(generator, options);
    return generator;
  }

  /** Resolves when the audio clock has gone on by that much. */
  async letPass(seconds: number): Promise<void> {
    // The audio clock stands still while the context is suspended, so this would wait forever
    // then. The timeout in the loop lets the browser do other work between two looks.
    const end = this.context.currentTime + seconds;
    while (this.context.currentTime < end) {
      await new Promise((resolve) => setTimeout(resolve));
    }
  }
}

/**
 * One instance for the page. The tests reach this same object from outside, with the sounds and
 * properties it holds.
 */
export default new SoundPage();
