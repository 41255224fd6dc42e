// The sounds of all pages, as formulas. The build computes and encodes those that a page imports: the row
// `PRIZO/ding` serves `sound!PRIZO/ding.mp3` and `audio!PRIZO/ding`.
import { createMp3Encoder, createOggEncoder } from 'wasm-media-encoders';

export interface SoundRecipe {
  seconds: number;
  /** The wave at a time in seconds, on any scale. */
  sample(time: number): number;
}

const SAMPLE_RATE = 44100;

// For MP3, 0 is best and 9 worst; for Ogg, 10 and −1. Better ones double the size of applause, which is noise anyway.
const QUALITY: Record<string, number> = { mp3: 7, ogg: 0 };

// Of full scale. Larger: two sounds at once clip. Smaller: a phone's speaker is too quiet.
const PEAK = 0.5;

// Seconds over which every sound ends. Shorter: a click. Longer: short sounds lose their body.
const FADE_TIME = 0.04;

const SOUNDS: Record<string, SoundRecipe> = {
  // Two falling tones, G5 and C5.
  'TONSK/reset-all': { seconds: 0.55, sample: (t) => chime(t, 784, 0.06) + chime(t - 0.12, 523.25, 0.09) },

  // What a small room makes of a click.
  'TONSK/room': { seconds: 0.5, sample: (t) => noise(t * 12000, 0) * strike(t, 0.08) },

  'PRIZO/ding': { seconds: 0.9, sample: (t) => sine(880 * t) * strike(t, 0.2) },
  'PRIZO/boing': { seconds: 0.7, sample: boing },

  // C5, E5, G5.
  'PRIZO/trumpet': {
    seconds: 1.1,
    sample: (t) => brass(t, 523.25, 0.16) + brass(t - 0.18, 659.26, 0.16) + brass(t - 0.36, 784, 0.7),
  },
  'PRIZO/cheer': { seconds: 2.4, sample: (t) => applause(t, 16) * swell(t, 2.4, 0.2, 1.2) },

  'PUSHKA_BASICS/golf-clap': { seconds: 1.5, sample: (t) => applause(t, 6) * swell(t, 1.5, 0.1, 0.7) },

  // A loop: a hiss over a lower rustle.
  'GRINDLE/rub': { seconds: 2, sample: (t) => noise(t * 5000, 1) + 0.7 * noise(t * 1100, 2) },
};

/** Takes a name with its extension. Null for one that has no row, or a format that is not ours. */
export function makeSound(name: string): Promise<Buffer> | null {
  const [, stem, format] = /^(.+)\.(mp3|ogg)$/.exec(name) ?? [];
  return Object.hasOwn(SOUNDS, stem) ? encode(render(SOUNDS[stem]), format) : null;
}

function render({ seconds, sample }: SoundRecipe): Float32Array {
  const length = Math.round(seconds * SAMPLE_RATE);
  const fade = (index: number) => Math.min(1, (length - 1 - index) / (FADE_TIME * SAMPLE_RATE));
  const samples = Float32Array.from({ length }, (_, index) => sample(index / SAMPLE_RATE) * fade(index));
  const peak = samples.reduce((largest, value) => Math.max(largest, Math.abs(value)), 0);
  return samples.map((value) => (value * PEAK) / peak);
}

async function encode(samples: Float32Array, format: string): Promise<Buffer> {
  const encoder = await (format === 'mp3' ? createMp3Encoder() : createOggEncoder());

  // Without a serial number, an Ogg stream draws one, and no two builds are alike.
  const settings = { sampleRate: SAMPLE_RATE, channels: 1, vbrQuality: QUALITY[format], oggSerialNo: 1 } as const;
  encoder.configure(settings);

  // Each result is copied at once, as the encoder uses its buffer again.
  return Buffer.concat([Buffer.from(encoder.encode([samples])), Buffer.from(encoder.finalize())]);
}

// Voices. Each begins at time 0, and is silent before.

/** A struck bar: a tone, and an octave that dies sooner. */
function chime(time: number, pitch: number, decayTime: number): number {
  return sine(pitch * time) * strike(time, decayTime) + 0.25 * sine(2 * pitch * time) * strike(time, decayTime / 2);
}

/** A spring: the pitch falls from 440 toward 180 Hz, and wobbles 14 times a second. */
function boing(time: number): number {
  const cycles = 180 * time + 260 * 0.2 * (1 - Math.exp(-time / 0.2)) + 0.45 * sine(14 * time);
  return harmonics(cycles, 4) * strike(time, 0.22);
}

function brass(time: number, pitch: number, seconds: number): number {
  const vibrato = 0.6 * time * sine(5.5 * time);
  return harmonics(pitch * time + vibrato, 8) * swell(time, seconds, 0.025, seconds / 3);
}

/** Each person claps at a pace of their own, never quite evenly: bursts of noise in a band of their own. */
function applause(time: number, people: number): number {
  let sum = 0;
  for (let person = 1; person <= people; person++) {
    const pace = 4.5 + random(0, person);
    const claps = pace * time + random(1, person) + 0.2 * noise(2 * time, -person);
    const burst = strike((claps - Math.floor(claps)) / pace, 0.012, 0.0005);
    sum += burst * noise(time * 1800, person) * sine((1500 + 700 * random(2, person)) * time);
  }
  return sum;
}

// Waves and envelopes.

function sine(cycles: number): number {
  return Math.sin(2 * Math.PI * cycles);
}

/** The nth harmonic has 1/n of the strength of the first. */
function harmonics(cycles: number, count: number): number {
  let sum = 0;
  for (let n = 1; n <= count; n++) {
    sum += sine(n * cycles) / n;
  }
  return sum;
}

/** Goes straight from one random value to the next at whole steps, so it holds little above half their rate. */
function noise(steps: number, seed: number): number {
  const step = Math.floor(steps);
  return random(step, seed) + (random(step + 1, seed) - random(step, seed)) * (steps - step);
}

/** From -1 to 1, and always the same for the same two whole numbers. */
function random(index: number, seed: number): number {
  let bits = Math.imul(index, 0x9e3779b1) ^ Math.imul(seed + 0x51ed, 0x85ebca6b);
  bits = Math.imul(bits ^ (bits >>> 16), 0x7feb352d);
  bits = Math.imul(bits ^ (bits >>> 15), 0x846ca68b);
  return (bits ^ (bits >>> 16)) / 2 ** 31;
}

/** Rises fast, and falls to 1/e in each `decayTime`. */
function strike(time: number, decayTime: number, riseTime = 0.004): number {
  return time < 0 ? 0 : Math.min(1, time / riseTime) * Math.exp(-time / decayTime);
}

/** Rises, holds, and is back at 0 after `seconds`. */
function swell(time: number, seconds: number, riseTime: number, fallTime: number): number {
  return Math.max(0, Math.min(1, time / riseTime, (seconds - time) / fallTime));
}
