// The audio graph between the sound generators and the speakers:
//
//   generator ── gain of its class, if it has one ─┬─ dryGainNode ────────────────┬─ masterGainNode ── compressor
//                                                  └─ convolver ── reverbGainNode ┘
//
// The convolver adds a trace of a room, which makes unlike sounds belong together. The compressor keeps many sounds at
// once from clipping.
import roomSound from 'sound!TONSK/room.mp3';
import timer from '#qorv-core/timer';
import rampTo from '#tonsk/rampTo';
import type SoundGenerator from '#tonsk/sound-generators/SoundGenerator';
import soundInfoDecoder from '#tonsk/soundInfoDecoder';
import tonsk from '#tonsk/tonsk';

// Milliseconds of frames before the room gets its echo. Less: the first picture waits for the browser to prepare it.
// More: the first sounds lack it.
const ECHO_DELAY = 300;

class Mixer {
  readonly masterGainNode: GainNode;
  readonly convolver: ConvolverNode;
  readonly reverbGainNode: GainNode;
  readonly dryGainNode: GainNode;

  private reverbLevel = 0;
  private readonly classGainNodes = new Map<string, GainNode>();

  constructor(context: AudioContext, classNames: readonly string[], masterLevel: number, reverbLevel: number) {
    const createGain = (level: number, ...outputs: AudioNode[]) => {
      const node = context.createGain();
      node.gain.value = level;
      for (const output of outputs) {
        node.connect(output);
      }
      return node;
    };

    this.masterGainNode = createGain(masterLevel, createCompressor(context));
    this.dryGainNode = createGain(1 - reverbLevel, this.masterGainNode);
    this.reverbGainNode = createGain(reverbLevel, this.masterGainNode);
    this.reverbLevel = reverbLevel;
    this.convolver = context.createConvolver();
    this.convolver.connect(this.reverbGainNode);
    timer.setTimeout(() => this.addEcho(context), ECHO_DELAY);
    for (const name of classNames) {
      this.classGainNodes.set(name, createGain(1, ...this.inputsFor(null)));
    }
  }

  /** Where a generator of a class, or of none, connects. */
  inputsFor(className: string | null): AudioNode[] {
    return className === null ? [this.convolver, this.dryGainNode] : [this.gainNodeOf(className)];
  }

  disconnect(generator: SoundGenerator): void {
    for (const input of [...this.inputsFor(null), ...this.classGainNodes.values()]) {
      if (generator.isConnectedTo(input)) {
        generator.disconnect(input);
      }
    }
  }

  gainNodeOf(className: string): GainNode {
    const node = this.classGainNodes.get(className);
    if (!node) {
      throw new Error(
        `there is no sound class "${className}": use one of ${[...this.classGainNodes.keys()].join(', ')}`,
      );
    }
    return node;
  }

  setReverbLevel(level: number): void {
    this.reverbLevel = level;
    rampTo(this.reverbGainNode, level);
    rampTo(this.dryGainNode, 1 - level);
  }

  /** Until then the convolver is silent. The echo fades in, since something may be sounding. */
  private addEcho(context: AudioContext): void {
    const takeEcho = (echo: AudioBuffer) => {
      this.convolver.buffer = echo;
      this.reverbGainNode.gain.value = 0;
      rampTo(this.reverbGainNode, this.reverbLevel);
    };
    soundInfoDecoder.decode(roomSound, context, takeEcho, () => console.error('Error: Unable to decode audio data.'));
  }
}

function createCompressor(context: AudioContext): DynamicsCompressorNode {
  const compressor = context.createDynamicsCompressor();
  compressor.threshold.value = -6;
  compressor.knee.value = 5;
  compressor.ratio.value = 12;
  compressor.attack.value = 0;
  compressor.release.value = 0.25;
  compressor.connect(context.destination);
  return compressor;
}

tonsk.register('Mixer', Mixer);
export default Mixer;
