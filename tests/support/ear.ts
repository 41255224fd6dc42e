// Hears what a page sends to the speakers. The audio clock runs in a headless browser too, without a device.
//
//   const { page } = await openPage(main, { prepare: addEar });
//   await expect.poll(() => loudestSoFar(page)).toMatchObject({ pitch: expect.closeTo(880, -2) });
import type { Page } from 'playwright';

export interface Heard {
  /** The root mean square: 0.71 of a sine's amplitude. */
  loudness: number;
  /** The strongest frequency in hertz, to within 6. */
  pitch: number;
}

interface Ear {
  now(): Heard;
  loudest: Heard;
}

declare const ear: Ear;

export async function addEar(page: Page): Promise<void> {
  await page.addInitScript(() => {
    const silence = { loudness: 0, pitch: 0 };
    let analyser: AnalyserNode | undefined;

    const ear: Ear = {
      loudest: silence,
      now() {
        if (!analyser) {
          return silence;
        }
        const wave = new Float32Array(analyser.fftSize);
        const spectrum = new Float32Array(analyser.frequencyBinCount);
        analyser.getFloatTimeDomainData(wave);
        analyser.getFloatFrequencyData(spectrum);
        return {
          loudness: Math.hypot(...wave) / Math.sqrt(wave.length),
          pitch: (spectrum.indexOf(Math.max(...spectrum)) * analyser.context.sampleRate) / analyser.fftSize,
        };
      },
    };
    Object.assign(window, { ear });

    // Listening from inside the page misses no short sound, however slowly the test asks.
    setInterval(() => {
      const heard = ear.now();
      ear.loudest = heard.loudness > ear.loudest.loudness ? heard : ear.loudest;
    }, 20);

    const { connect } = AudioNode.prototype;
    AudioNode.prototype.connect = function (this: AudioNode, ...targets: unknown[]) {
      if (targets[0] === this.context.destination) {
        analyser ??= new AnalyserNode(this.context, { fftSize: 8192, smoothingTimeConstant: 0 });
        Reflect.apply(connect, this, [analyser]);
      }
      return Reflect.apply(connect, this, targets);
    };
  });
}

/** The last fifth of a second. */
export function heardNow(page: Page): Promise<Heard> {
  return page.evaluate(() => ear.now());
}

export function loudestSoFar(page: Page): Promise<Heard> {
  return page.evaluate(() => ear.loudest);
}
