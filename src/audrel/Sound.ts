// A clip that is simply played: the sound manager does not see it, and a play that comes before it is decoded is lost.
// Without web audio, an audio element plays it.
import audrel from '#audrel/audrel';
import { clamp } from '#mox/scalars';
import Property from '#pulvo/Property';
import qorvAudioContext from '#tonsk/qorvAudioContext';
import soundInfoDecoder, { type SoundInfo } from '#tonsk/soundInfoDecoder';

/** All clips play through it. */
let volumeNode: GainNode | undefined;

class Sound {
  /** While it is false, no clip starts. */
  static readonly audioEnabledProperty = new Property(true);

  private buffer: AudioBuffer | null = null;
  private latestSource: AudioBufferSourceNode | null = null;

  /** Only without web audio. */
  private element: HTMLAudioElement | null = null;

  /** Takes the clip in one or several formats, as `audio!` gives it, and uses the first that the browser knows. */
  constructor(soundInfos: SoundInfo | readonly SoundInfo[]) {
    const formats = [soundInfos].flat();
    if (!formats.every((format) => format?.base64 || format?.url)) {
      throw new Error('Error with soundInfo object: Does not contain a necessary value.');
    }
    const format = formats.find(soundInfoDecoder.canDecode);
    if (!format) {
      console.warn('Warning: No supported audio formats found, sound will not be played.');
    } else if (qorvAudioContext().isStubbed) {
      this.loadElement(format);
    } else {
      this.decode(format);
    }
  }

  /** From the start. An earlier play goes on. */
  play(): void {
    if (!Sound.audioEnabledProperty.value) {
      return;
    }
    if (this.buffer) {
      volumeNode ??= createVolumeNode();
      this.latestSource = qorvAudioContext().createBufferSource();
      this.latestSource.buffer = this.buffer;
      this.latestSource.connect(volumeNode);
      this.latestSource.start();
    }

    // The element refuses before the user's first gesture, and when `stop` follows at once.
    this.element?.play().catch(() => {});
  }

  /** Of overlapping plays, only the latest stops. */
  stop(): void {
    this.latestSource?.stop();
    if (this.element) {
      this.element.pause();
      this.element.currentTime = 0;
    }
  }

  private decode(format: SoundInfo): void {
    const failure = format.url
      ? `Error loading and decoding sound, sound name: ${format.url}`
      : 'Error: Unable to decode audio data.';
    soundInfoDecoder.decode(
      format,
      qorvAudioContext(),
      (buffer) => {
        this.buffer = buffer;
      },
      () => console.error(failure),
      () => console.error('Error occurred on attempt to load sound data.'),
    );
  }

  private loadElement({ base64, url }: SoundInfo): void {
    this.element = document.createElement('audio');
    this.element.src = base64 || url!;
    this.element.load();
  }
}

function createVolumeNode(): GainNode {
  const context = qorvAudioContext();
  const node = context.createGain();
  node.gain.value = clamp(qorv.brolt.queryParameters?.audioVolume ?? 1, 0, 1);
  node.connect(context.destination);
  return node;
}

audrel.register('Sound', Sound);
export default Sound;
