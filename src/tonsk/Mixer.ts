// The audio graph between the sound generators and the speakers:
//
//   generator ── gain of its class, if it has one ─┬─ dryGainNode ────────────────┬─ masterGainNode ── compressor
//                                                  └─ convolver ── reverbGainNode ┘
//
// The convolver adds a trace of a room, which makes unlike sounds belong together. The compressor keeps many sounds at
// once from clipping.
import roomSound from 'sound!TONSK/room.mp3';
import rampTo from '#tonsk/rampTo';
import type SoundGenerator from '#tonsk/sound-generators/SoundGenerator';
import soundInfoDecoder from '#tonsk/soundInfoDecoder';
import tonsk from '#tonsk/tonsk';

class Mixer {
  readonly masterGainNode: GainNode;
  readonly convolver: ConvolverNode;
  readonly reverbGainNode: GainNode;
  readonly dryGainNode: GainNode;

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
    this.convolver = createRoom(context);
    this.convolver.connect(this.reverbGainNode);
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
    rampTo(this.reverbGainNode, level);
    rampTo(this.dryGainNode, 1 - level);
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

/** Silent until the room's echo is decoded. */
function createRoom(context: AudioContext): ConvolverNode {
  const convolver = context.createConvolver();
  const takeEcho = (echo: AudioBuffer) => {
    convolver.buffer = echo;
  };
  soundInfoDecoder.decode(roomSound, context, takeEcho, () => console.error('Error: Unable to decode audio data.'));
  return convolver;
}

tonsk.register('Mixer', Mixer);
export default Mixer;
