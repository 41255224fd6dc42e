// Plays a clip, once or in a loop. Plays may overlap:
//
//   a source for each play ── localGainNode (fades them out at `stop`) ── masterGainNode
//
// A play that comes too early waits: for the context to run, and for the clip to be decoded.
import arrayRemove from '#qorv-core/arrayRemove';
import audioContextStateChangeMonitor from '#tonsk/audioContextStateChangeMonitor';
import rampTo from '#tonsk/rampTo';
import SoundUtil from '#tonsk/SoundUtil';
import SoundGenerator, { type SoundGeneratorOptions } from '#tonsk/sound-generators/SoundGenerator';
import soundConstants from '#tonsk/soundConstants';
import soundInfoDecoder, { type SoundInfo } from '#tonsk/soundInfoDecoder';
import tonsk from '#tonsk/tonsk';

export interface SoundClipOptions extends SoundGeneratorOptions {
  loop?: boolean;
  /** Leaves the silence at the clip's ends out of the loop. True by default. */
  trimSilence?: boolean;
  /** Whether `play` starts a disabled clip, unheard until it is enabled. True by default. */
  initiateWhenDisabled?: boolean;
}

// Milliseconds that a single play waits for the context. Longer: the sound comes after its cause is forgotten.
// Shorter: the gesture that starts the context is not heard.
const MAX_WAIT_FOR_CONTEXT = 200;

// Seconds from the context's start to a play that waited for it. Less: the device swallows the clip's beginning.
const DELAY_AFTER_CONTEXT_START = 0.05;

const { LINEAR_GAIN_CHANGE_TIME, DEFAULT_PARAM_CHANGE_TIME_CONSTANT } = soundConstants;

class SoundClip extends SoundGenerator {
  readonly loop: boolean;
  initiateWhenDisabled: boolean;

  /** Null until the clip is decoded, and for good if it cannot be. */
  audioBuffer: AudioBuffer | null = null;

  /** In seconds. */
  loopStart = 0;
  loopEnd: number | null = null;

  playbackRate = 1;

  readonly localGainNode: GainNode;
  readonly activeBufferSources: AudioBufferSourceNode[] = [];

  private loadCompleteAction: (() => void) | null = null;
  private timeOfDeferredPlayRequest = -Infinity;

  constructor(soundInfo: SoundInfo, options: SoundClipOptions = {}) {
    super(options);
    const { loop = false, trimSilence = true, initiateWhenDisabled = true } = options;
    this.loop = loop;
    this.initiateWhenDisabled = initiateWhenDisabled;
    this.localGainNode = this.audioContext.createGain();
    this.localGainNode.connect(this.masterGainNode);

    soundInfoDecoder.decode(
      soundInfo,
      this.audioContext,
      (buffer) => this.takeBuffer(buffer, trimSilence),
      () => console.error('unable to decode audio data, please check all encoded audio'),
    );

    // A loop runs on unheard, to be there when it is enabled again.
    this.fullyEnabledProperty.lazyLink((enabled) => {
      if (!enabled && !loop) {
        this.stop();
      }
    });
  }

  get isPlaying(): boolean {
    return this.activeBufferSources.length > 0;
  }

  /** `delay` is in seconds. Of the plays that have to wait, one is carried out, without its delay. */
  play(delay = 0): void {
    if (this.audioContext.state !== 'running') {
      this.waitForContext();
    } else if (this.initiateWhenDisabled || this.fullyEnabled) {
      if (this.audioBuffer) {
        this.startSource(delay);
      } else {
        this.loadCompleteAction = () => this.play();
      }
    }
  }

  /** Fades out all plays, and drops those that wait. */
  stop(): void {
    this.dropWaitingPlay();
    if (this.isPlaying) {
      rampTo(this.localGainNode, 0);
      for (const source of this.activeBufferSources.splice(0)) {
        source.stop(this.audioContext.currentTime + LINEAR_GAIN_CHANGE_TIME);
      }
    }
  }

  /** Changes speed and pitch together, also of what is playing. `timeConstant` is in seconds. */
  setPlaybackRate(rate: number, timeConstant: number = DEFAULT_PARAM_CHANGE_TIME_CONSTANT): void {
    this.playbackRate = rate;
    for (const source of this.activeBufferSources) {
      source.playbackRate.setTargetAtTime(rate, this.audioContext.currentTime, timeConstant);
    }
  }

  override dispose(): void {
    this.dropWaitingPlay();
    super.dispose();
  }

  private takeBuffer(buffer: AudioBuffer, trimSilence: boolean): void {
    this.audioBuffer = buffer;
    if (trimSilence) {
      ({ loopStart: this.loopStart, loopEnd: this.loopEnd } = SoundUtil.detectLoopBounds(buffer));
    }
    this.loadCompleteAction?.();
    this.loadCompleteAction = null;
  }

  private startSource(delay: number): void {
    const now = this.audioContext.currentTime;

    // The fade of a recent `stop` would take this play with it.
    const { gain } = this.localGainNode;
    gain.cancelScheduledValues(now);
    gain.value = 1;

    const source = this.audioContext.createBufferSource();
    source.buffer = this.audioBuffer;
    source.loop = this.loop;
    source.loopStart = this.loopStart;
    source.loopEnd = this.loopEnd ?? 0;
    source.playbackRate.value = this.playbackRate;
    source.onended = () => arrayRemove(this.activeBufferSources, source);
    source.connect(this.localGainNode);
    source.start(now + delay);
    this.activeBufferSources.push(source);
  }

  private waitForContext(): void {
    this.timeOfDeferredPlayRequest = Date.now();
    if (!audioContextStateChangeMonitor.hasListener(this.audioContext, this.audioContextStateChangeListener)) {
      audioContextStateChangeMonitor.addStateChangeListener(this.audioContext, this.audioContextStateChangeListener);
    }
  }

  private readonly audioContextStateChangeListener = (state: AudioContextState): void => {
    if (state === 'running') {
      audioContextStateChangeMonitor.removeStateChangeListener(this.audioContext, this.audioContextStateChangeListener);
      if (this.loop || Date.now() - this.timeOfDeferredPlayRequest < MAX_WAIT_FOR_CONTEXT) {
        this.play(DELAY_AFTER_CONTEXT_START);
      }
    }
  };

  private dropWaitingPlay(): void {
    this.loadCompleteAction = null;
    audioContextStateChangeMonitor.removeStateChangeListener(this.audioContext, this.audioContextStateChangeListener);
  }
}

tonsk.register('SoundClip', SoundClip);
export default SoundClip;
