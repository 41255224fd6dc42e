/*
 * Tests the light model through what can be read from it: the meter's percentages, the field and
 * outline of the waves, the samples of a moving wave sensor, and the trimming of a Series. Most
 * tests set up a model with `shine` and read its properties at once, as these are derived; only
 * the sensor has to be stepped through time.
 */
import { describe, expect, it, vi } from 'vitest';
import { toDegrees, toRadians } from '#mox/scalars';
import Vector2 from '#mox/Vector2';
import Property from '#pulvo/Property';
import Shape from '#quask/Shape';
import IntroModel from '#sims/lumbrel/model/IntroModel';
import MoreToolsModel from '#sims/lumbrel/model/MoreToolsModel';
import Reading from '#sims/lumbrel/model/Reading';
import Series, { type Sample } from '#sims/lumbrel/model/Series';
import substances from '#sims/lumbrel/model/substances';

type Name = keyof typeof substances;

/**
 * Takes the angle in degrees from the vertical and returns the model it was given, with its type,
 * so that a MoreToolsModel still has its waveSensor.
 */
function shine<Model extends IntroModel>(model: Model, top: Name, bottom: Name, angle: number): Model {
  model.topSubstanceProperty.value = substances[top];
  model.bottomSubstanceProperty.value = substances[bottom];
  model.laserAngleProperty.value = angle;
  return model;
}

function readAt({ intensityMeter }: IntroModel, point: Vector2): Reading {
  intensityMeter.probePositionProperty.value = point;
  return intensityMeter.readingProperty.value;
}

/**
 * Points 120 from the origin, at an angle from the vertical that is positive to the right:
 * above(-45) is about (-85, 85), on the incoming ray, and below(32.04) about (64, -102).
 */
const above = (angle: number) => Vector2.createPolar(120, toRadians(90 - angle));
const below = (angle: number) => Vector2.createPolar(120, toRadians(angle - 90));

describe('light at a boundary', () => {
  it.each([
    ['air', 'water', 45, 32.04, '5.30 %', '94.70 %'],
    ['glass', 'air', 41, 84.41, '71.09 %', '28.91 %'],
  ] as const)('goes from %s to %s at %d°', (top, bottom, angle, bent, reflected, passed) => {
    const model = shine(new IntroModel(), top, bottom, angle);
    // The rays come in the order incident, reflected, passed, so index 2 is the bent one.
    expect(toDegrees(model.raysProperty.value[2].angle)).toBeCloseTo(bent, 2);
    const readings = [above(-angle), above(angle), below(bent)].map((point) => readAt(model, point).getString());
    expect(readings).toEqual(['100.00 %', reflected, passed]);
  });

  it('is all reflected beyond the critical angle', () => {
    // Just past the critical angle, asin(1 / 1.517) ≈ 41.2°. The 41° in the table above is just
    // short of it and still lets light out.
    const model = shine(new IntroModel(), 'glass', 'air', 41.3);
    expect(model.raysProperty.value.map(({ kind }) => kind)).toEqual(['incident', 'reflected']);
    expect(readAt(model, above(41.3)).getString()).toBe('100.00 %');
  });

  it('goes straight on, without a reflection, into the same substance', () => {
    const model = shine(new IntroModel(), 'water', 'water', 30);
    expect(readAt(model, below(30)).getString()).toBe('100.00 %');
    expect(readAt(model, above(30))).toBe(Reading.MISS);
  });

  it('is caught by the meter near a ray or inside a wave, the stronger of two on one line', () => {
    const model = shine(new IntroModel(), 'air', 'glass', 0);
    // At 0° the reflected ray lies on the incoming one, so the two are equally near and the
    // stronger gives 100 %. A ray is caught up to 20 away, which takes in 19 but not 29; the wave
    // is wider and covers 29 but not 31.
    const readRow = () => [19, 29, 31].map((x) => readAt(model, new Vector2(x, 100)).getString());
    expect(readRow()).toEqual(['100.00 %', 'No beam', 'No beam']);
    model.lightViewProperty.value = 'wave';
    expect(readRow()).toEqual(['100.00 %', '100.00 %', 'No beam']);
    model.isLightOnProperty.value = false;
    expect(readAt(model, new Vector2(0, 100)).isHit()).toBe(false);
  });
});

describe('the wave', () => {
  const cases: [Name, Name, number][] = [
    ['air', 'water', 0],
    ['air', 'diamond', 60],
    ['air', 'glass', 85],
    ['glass', 'air', 41],
  ];

  it.each(cases)('has the same field on both sides of the boundary: %s to %s at %d°', (top, bottom, angle) => {
    const model = shine(new IntroModel(), top, bottom, angle);
    for (const x of [-25, 3, 17]) {
      // The points are a billionth apart, so any difference is a jump at the boundary and not the
      // wave's own change over the distance.
      expect(model.getField(new Vector2(x, -1e-9), 0.4)).toBeCloseTo(model.getField(new Vector2(x, 0), 0.4), 6);
    }
  });

  it.each(cases)('is drawn where the probes find it: %s to %s at %d°', (top, bottom, angle) => {
    for (const ray of shine(new IntroModel(), top, bottom, angle).raysProperty.value) {
      const outline = Shape.polygon(ray.outline);
      // Forty columns by forty rows, from (-390, -180) to about (363, 175), on both sides of the
      // boundary.
      const grid = Array.from(
        { length: 1600 },
        (_, i) => new Vector2((i % 40) * 19.3 - 390, Math.floor(i / 40) * 9.1 - 180),
      );
      // Keeps the points on which the two disagree, so a failure lists them.
      expect(grid.filter((point) => outline.containsPoint(point) !== ray.covers(point))).toEqual([]);
    }
  });

  it('is shifted by total reflection as the textbook says: tan(δ/2) = √(sin²θ − n²) / cos θ', () => {
    const [, reflected] = shine(new IntroModel(), 'glass', 'air', 60).raysProperty.value;
    // Here sin²θ is 0.75, cos θ is 0.5 and n is 1 / 1.517, which gives about -1.687 radians. The
    // model counts the shift as negative.
    expect(reflected.getPhase(0)).toBeCloseTo(-2 * Math.atan(Math.sqrt(0.75 - 1.517 ** -2) / 0.5), 9);
  });

  it.each([30, 60, 120])('is recorded in glass with its amplitude and period, at %d frames a second', (rate) => {
    const model = shine(new MoreToolsModel(), 'air', 'glass', 0);
    const [{ positionProperty, series }] = model.waveSensor.probes;
    const crestSpacing = 395.6 / 15;
    // A whole crest spacing below the boundary, the wave is one full turn behind, so the samples
    // follow a plain cosine without a phase.
    positionProperty.value = new Vector2(0, -crestSpacing);
    model.waveSensor.isOutProperty.value = true;
    // Four seconds at each rate. The last sample is then at 12, so the sensor's time runs at three
    // units a second.
    for (let frame = 0; frame < 4 * rate; frame++) {
      model.step(1 / rate);
    }

    const samples = series.seriesProperty.value;
    expect(samples[0].time).toBeCloseTo(3.025, 1);
    expect(samples.at(-1)!.time).toBeCloseTo(12, 9);
    for (const { time, value } of samples) {
      // The amplitude is that of light entering glass head on, 2 / (1 + 1.517) ≈ 0.795.
      expect(value).toBeCloseTo(0.795 * Math.cos((2 * Math.PI * time) / 2.0014), 2);
    }

    model.reset();
    expect([series.seriesProperty.value, model.lightViewProperty.value]).toEqual([[], 'ray']);
  });
});

describe('a series', () => {
  it('forgets the samples before a time, and says nothing when it has none', () => {
    const series = new Series(new Property<readonly Sample[]>([1, 2, 3].map((time) => ({ time, value: 0 }))), 'red');
    const lengths = vi.fn();
    series.seriesProperty.lazyLink((samples) => lengths(samples.length));
    for (const time of [0, 2, 4, 5]) {
      series.keepLastSamples(time);
    }
    // Time 0 drops nothing but still reports 3, time 2 keeps the samples at 2 and 3, and time 4
    // leaves none. Time 5 finds the series empty and stays silent, so four calls make three
    // reports.
    expect(lengths.mock.calls.flat()).toEqual([3, 2, 0]);
  });
});
