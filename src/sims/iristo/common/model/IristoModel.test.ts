/*
 * Runs the two screens' models through simulated time and checks the color at the eye, its name,
 * the delay before a change is seen, and what a filter passes. Each test builds its own models,
 * changes their properties and steps them until the light has crossed, because a new setting shows
 * at the eye only after its slices arrive. The random source has a fixed seed, so the photon
 * counts are the same in every run.
 */
import { describe, expect, test } from 'vitest';
import Random from '#mox/Random';
import type IristoModel from '#sims/iristo/common/model/IristoModel';
import nameColor from '#sims/iristo/common/model/nameColor';
import RGBModel from '#sims/iristo/rgb/model/RGBModel';
import SingleBulbModel from '#sims/iristo/singlebulb/model/SingleBulbModel';
import type Color from '#vellar/util/Color';
import VisibleColor from '#vellar-qorv/VisibleColor';

const seeded = () => new Random({ seed: 1 });
const bytesOf = ({ red, green, blue }: Color) => [red, green, blue];
const seen = (model: IristoModel) => bytesOf(model.seenColorProperty.value);

/**
 * One frame is two of the beam's steps of 1/120 s.
 */
function run(model: IristoModel, seconds: number): void {
  for (let frame = 0; frame < 60 * seconds; frame++) {
    model.step(1 / 60);
  }
}

/** Seconds from a change until another color is seen. */
function delayOf(model: IristoModel, change: () => void): number {
  // Compared as text, because each call of seen makes a new array. The cap of 1000 steps ends the
  // loop if the color never changes, and the result is then about 8.3 seconds.
  const before = String(seen(model));
  change();
  let steps = 0;
  for (; String(seen(model)) === before && steps < 1000; steps++) {
    model.step(1 / 120);
  }
  return steps / 120;
}

function shineThroughFilter(light: number | 'white', filter = 530): SingleBulbModel {
  const model = new SingleBulbModel(seeded());
  model.isOnProperty.value = true;
  model.hasFilterProperty.value = true;
  model.filterWavelengthProperty.value = filter;
  if (light !== 'white') {
    model.isOneColorProperty.value = true;
    model.wavelengthProperty.value = light;
  }
  // Longer than the 1.5 seconds from flashlight to eye, so the whole beam has settled.
  run(model, 2);
  return model;
}

// Amounts of light go in and sRGB bytes come out: 0.5 becomes 1.055 * 0.5 ** (1 / 2.4) - 0.055, or
// 0.735, which is byte 188.
test.each([
  [[1, 1, 0], [255, 255, 0], 'Yellow'],
  [[0.5, 0.5, 0.5], [188, 188, 188], 'Gray'],
  [[0, 0, 0], [0, 0, 0], 'Black'],
  [[1, 1, 1], [255, 255, 255], 'White'],
  [[1, 0, 1], [255, 0, 255], 'Magenta'],
  [[1, 0.25, 0], [255, 137, 0], 'Orange'],
  [[0.2, 0.05, 0], [124, 63, 0], 'Brown'],
  [[1, 0.4, 0.4], [255, 170, 170], 'Pink'],
])('red, green and blue at %j are seen as %j, %s', (strengths, color, name) => {
  const model = new RGBModel(seeded());
  strengths.forEach((strength, index) => {
    model.strengthProperties[index].value = strength;
  });
  run(model, 1);
  expect([seen(model), nameColor(model.seenColorProperty.value)]).toEqual([color, name]);
});

test('a change is seen when its light arrives', () => {
  const rgb = new RGBModel(seeded());
  const single = new SingleBulbModel(seeded());
  expect(delayOf(rgb, () => rgb.strengthProperties[2].set(1))).toBe(1);
  expect(delayOf(single, () => single.isOnProperty.set(true))).toBe(1.5);
  // The lamp must already be shining here. Only the stretch from filter to eye has to change,
  // which is half the way.
  expect(delayOf(single, () => single.hasFilterProperty.set(true))).toBe(0.75);
});

test('reset leaves no light on its way but the red beam', () => {
  const model = new RGBModel(seeded());
  model.strengthProperties[0].value = 0;
  model.strengthProperties[1].value = 1;
  run(model, 1.5);
  model.reset();
  expect(seen(model)).toEqual([255, 0, 0]);
  // Any leftover green would arrive within a second. With none, the count runs to its cap.
  expect(delayOf(model, () => {})).toBeGreaterThan(2);
});

// The share falls evenly from 1 at the filter's wavelength to 0 at 40 nm away. Over white's 300 nm
// that adds up to 40 / 300, or to half of it at 400, where white has nothing below.
describe('a filter', () => {
  test.each([
    [530, 530, 1],
    [530, 550, 0.5],
    [530, 570, 0],
    [530, 690, 0],
    [530, 'white', 40 / 300],
    [400, 'white', 20 / 300],
  ] as const)('at %i nm passes of %s the share %d, of the light and of its photons', (filter, light, share) => {
    const model = shineThroughFilter(light, filter);
    expect(model.shareProperty.value).toBeCloseTo(share, 6);

    let photons = 0;
    for (let step = 0; step < 120 * 20; step++) {
      model.step(1 / 120);
      const [atEye] = model.beam.slices.slice(-1);
      photons += atEye.photons.filter(({ kind }) => kind !== null).length;
    }
    // 20 seconds are 2400 steps with two photon places each, hence 240 * 20.
    expect(Math.abs(photons / (240 * 20) - share)).toBeLessThan(0.02);
  });

  test('says what it passes of the light that has reached it, and nothing in the dark', () => {
    const model = shineThroughFilter('white');
    const { shareProperty, isOneColorProperty, isOnProperty } = model;
    isOneColorProperty.value = true;
    // Light needs 0.75 seconds to the filter, so 0.7 still finds the old light there and 0.1 more
    // the new.
    run(model, 0.7);
    expect(shareProperty.value).toBeCloseTo(40 / 300, 6);
    run(model, 0.1);
    expect(shareProperty.value).toBe(0);
    isOnProperty.value = false;
    run(model, 0.7);
    expect(shareProperty.value).toBe(0);
    run(model, 0.1);
    // Null means that no light reaches the filter; 0 means that some does and none passes.
    expect(shareProperty.value).toBe(null);
  });

  test('dims one wavelength as light, not as bytes, and gives white its own color', () => {
    const [, green] = seen(shineThroughFilter(530, 550));
    // Half of full green light. Halving the byte would give 128.
    expect(green).toBe(188);
    expect(seen(shineThroughFilter(570))).toEqual([0, 0, 0]);
    expect(seen(shineThroughFilter('white'))).toEqual(bytesOf(VisibleColor.wavelengthToColor(530)));
  });
});
