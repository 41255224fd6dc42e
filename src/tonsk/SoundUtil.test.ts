/*
 * Checks the loop bounds found in small handmade clips, given as sample indices.
 */
import { expect, test } from 'vitest';
import SoundUtil from '#tonsk/SoundUtil';

/**
 * The bounds are 2 and 8: the first sample after the negative one at index 1, and the first from
 * index 7 on that is no longer negative.
 */
const WAVE = [0, -0.01, 0.02, 0.1, 0.5, 0, -0.5, -0.2, -0.01, 0.01, 0];

test.each<[string, number[][], number, number]>([
  ['one swing between quiet ends', [WAVE], 2, 8],
  ['a swing that starts from exactly 0', [[0.01, 0, 0.1, 0.5, -0.5, -0.2, 0, 0]], 1, 5],
  ['nothing above the threshold', [[0, 0.04, 0.045, -0.04, -0.01]], 0, 4],
  ['sound from the first sample, and no last crossing', [[0.1, 0.5, -0.5, -0.2, -0.01]], 0, 3],
  ['two channels', [WAVE, [0, 0, 0, 0, 0.1, 0.5, 0, -0.5, -0.2, -0.1, 0]], 2, 9],
])('the loop of %s', (_, channels, start, end) => {
  const buffer = {
    sampleRate: 10,
    numberOfChannels: channels.length,
    getChannelData: (channel: number) => new Float32Array(channels[channel]),
  };
  // At 10 samples a second, indices 2 and 8 become 0.2 and 0.8 seconds.
  expect(SoundUtil.detectLoopBounds(buffer)).toEqual({ loopStart: start / 10, loopEnd: end / 10 });
});
