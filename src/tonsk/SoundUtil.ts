// Finds where the sound in a clip begins and ends. Encoders pad a clip with silence, which would be a gap in a loop.
import tonsk from '#tonsk/tonsk';

// Of full scale. Larger: a soft beginning is cut off. Smaller: the encoder's noise counts as sound.
const THRESHOLD = 0.05;

type Samples = Pick<AudioBuffer, 'numberOfChannels' | 'sampleRate' | 'getChannelData'>;

const SoundUtil = {
  /** In seconds. Both bounds lie where the wave rises through zero, so that they join without a click. */
  detectLoopBounds(buffer: Samples): { loopStart: number; loopEnd: number } {
    const isLogging = qorv.brolt.queryParameters?.logLoopAnalysisInfo;
    if (isLogging) {
      console.log('------------- entered detectLoopBounds --------------------');
    }
    let start = Infinity;
    let end = 0;
    for (let channel = 0; channel < buffer.numberOfChannels; channel++) {
      const samples = buffer.getChannelData(channel);
      const bounds = { ...findStart(samples), ...findEnd(samples) };
      start = Math.min(start, bounds.soundStartIndex);
      end = Math.max(end, bounds.soundEndIndex);
      if (isLogging) {
        logAnalysis(samples, bounds);
      }
    }
    return { loopStart: start / buffer.sampleRate, loopEnd: end / buffer.sampleRate };
  },
};

/** The first rise above the threshold, and the zero crossing before it. */
function findStart(samples: Float32Array) {
  const rise = samples.findIndex((sample, index) => sample > THRESHOLD && samples[index + 1] > sample);
  const startThresholdIndex = Math.max(rise, 0);
  let index = startThresholdIndex;
  while (index > 0 && samples[index] > 0) {
    index--;
  }
  return { startThresholdIndex, soundStartIndex: index > 0 && samples[index] < 0 ? index + 1 : index };
}

/** The last rise below the negative threshold, and the zero crossing after it. */
function findEnd(samples: Float32Array) {
  const last = samples.length - 1;
  let rise = last;
  while (rise > 0 && !(samples[rise] <= -THRESHOLD && samples[rise - 1] < samples[rise])) {
    rise--;
  }
  const endThresholdIndex = rise > 0 ? rise : last;
  const stepsToCrossing = samples.subarray(endThresholdIndex + 1).findIndex((sample) => sample >= 0);
  return { endThresholdIndex, soundEndIndex: endThresholdIndex + Math.max(stepsToCrossing, 0) };
}

/** The peaks tell how much sound is cut off. */
function logAnalysis(samples: Float32Array, bounds: ReturnType<typeof findStart> & ReturnType<typeof findEnd>): void {
  const { startThresholdIndex, soundStartIndex, endThresholdIndex, soundEndIndex } = bounds;
  const before = samples.subarray(0, soundStartIndex);
  const after = samples.subarray(soundEndIndex);
  const peak = (part: Float32Array, pick: typeof Math.max) => part.reduce((best, sample) => pick(best, sample), 0);
  const findings = {
    startThresholdIndex,
    soundStartIndex,
    maxPreStartPeak: peak(before, Math.max),
    minPreStartPeak: peak(before, Math.min),
    endThresholdIndex,
    soundEndIndex,
    maxPostEndPeak: peak(after, Math.max),
    minPostEndPeak: peak(after, Math.min),
  };
  for (const [name, value] of Object.entries(findings)) {
    console.log(`${name} = ${value}`);
  }
}

tonsk.register('SoundUtil', SoundUtil);
export default SoundUtil;
