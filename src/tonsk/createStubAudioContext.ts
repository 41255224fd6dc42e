// An audio context for a page without web audio. It takes the calls that sound generators make, and never finishes
// decoding a clip, so that no other code has to ask whether there is sound.
import tonsk from '#tonsk/tonsk';

const PARAMETERS_BY_NODE = {
  createBiquadFilter: ['frequency', 'Q'],
  createBufferSource: ['playbackRate'],
  createConvolver: [],
  createDynamicsCompressor: ['attack', 'knee', 'ratio', 'release', 'threshold'],
  createGain: ['gain'],
  createOscillator: ['frequency'],
};

const NODE_METHODS = ['connect', 'disconnect', 'start', 'stop'];
const PARAMETER_METHODS = ['cancelScheduledValues', 'linearRampToValueAtTime', 'setTargetAtTime', 'setValueAtTime'];

function createStubAudioContext(): AudioContext {
  const context: Record<string, unknown> = {
    isStubbed: true,
    state: 'running',
    currentTime: 0,
    destination: null,
    createBuffer: () => ({ getChannelData: () => ({}) }),
    ...idleMethods(['decodeAudioData', 'resume']),
  };
  for (const [creator, parameters] of Object.entries(PARAMETERS_BY_NODE)) {
    context[creator] = () => ({
      context,
      ...idleMethods(NODE_METHODS),
      ...Object.fromEntries(parameters.map((name) => [name, { value: 1, ...idleMethods(PARAMETER_METHODS) }])),
    });
  }
  return context as unknown as AudioContext;
}

function idleMethods(names: string[]): Record<string, () => void> {
  return Object.fromEntries(names.map((name) => [name, () => {}]));
}

tonsk.register('createStubAudioContext', createStubAudioContext);
export default createStubAudioContext;
