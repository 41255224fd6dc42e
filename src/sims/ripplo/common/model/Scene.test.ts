/*
 * Drives whole scenes step by step and compares their lattices with what wave theory gives:
 * wavelength, fading, interference and the course of a pulse. For steady waves, `measure` turns a
 * stretch of steps into an amplitude and a phase for each cell, from which `wavelengthOf` and
 * `spread` get the figures to check. Other tests look at a single moment through `axisOf`, or at
 * the scene's own state.
 */
import { describe, expect, it, vi } from 'vitest';
import { rangeInclusive } from '#mox/scalars';
import Scene from '#sims/ripplo/common/model/Scene';
import InterferenceModel from '#sims/ripplo/interference/InterferenceModel';
import WavesModel from '#sims/ripplo/waves/WavesModel';

type Cell = readonly [x: number, y: number];

/**
 * The row of a single source, and the line of symmetry between two.
 */
const MIDDLE = 80;

function run(scene: Scene, steps: number): void {
  for (let step = 0; step < steps; step++) {
    scene.advanceTime(Scene.STEP);
  }
}

/** Amplitude and phase of the steady wave in some cells, from a windowed Fourier sum at the source's frequency. */
function measure(scene: Scene, cells: readonly Cell[]): { amplitude: number; phase: number }[] {
  const steps = 240;
  const sums = cells.map(() => ({ re: 0, im: 0 }));
  // In 600 steps a wave goes 400 cells, far past the last cell, so what follows is steady.
  run(scene, 600);
  for (let step = 0; step < steps; step++) {
    run(scene, 1);
    // The window fades to zero at its ends, so the sum need not span whole periods. Its weights
    // add up to 2, which makes up for the half that a squared sine averages to.
    const weight = (4 / steps) * Math.sin((Math.PI * step) / steps) ** 2;
    const angle = 2 * Math.PI * scene.frequencyProperty.value * scene.timeProperty.value;
    for (const [index, [x, y]] of cells.entries()) {
      sums[index].re += weight * scene.lattice.getValue(x, y) * Math.cos(angle);
      sums[index].im += weight * scene.lattice.getValue(x, y) * Math.sin(angle);
    }
  }
  return sums.map(({ re, im }) => ({ amplitude: Math.hypot(re, im), phase: Math.atan2(im, re) }));
}

/** From the phases in a line of cells that lie `pitch` apart. */
function wavelengthOf(line: readonly { phase: number }[], pitch: number): number {
  // The phase grows with distance and falls back by 2π once a wavelength. Adding 1 and taking the
  // remainder undoes that: from 3.0 to −3.0 is −0.955 turns, which becomes 0.045. The cells must
  // lie less than a wavelength apart.
  const turns = line.slice(1).map(({ phase }, index) => ((phase - line[index].phase) / (2 * Math.PI) + 1) % 1);
  return (turns.length * pitch) / turns.reduce((sum, turn) => sum + turn);
}

const spread = (values: number[]) => Math.max(...values) / Math.min(...values) - 1;
const axisOf = (scene: Scene) => rangeInclusive(0, 160).map((x) => scene.lattice.getValue(x, MIDDLE));

describe('steady waves', () => {
  it.each([
    ['waterScene', 1, 0.2],
    ['waterScene', 2.5, 0.08],
    ['soundScene', 350, 0.98],
    ['soundScene', 850, 0.4035],
  ] as const)('of the %s at %f Hz are v/f long in every direction, and fade as 1/√r', (name, frequency, wavelength) => {
    const scene = new WavesModel()[name];
    scene.frequencyProperty.value = frequency;
    // Closer than about a wavelength, here up to 40 cells, a circular wave does not yet fade as
    // 1/√r.
    const axis = rangeInclusive(40, 160).map((x): Cell => [x, MIDDLE]);
    const diagonal = rangeInclusive(30, 80).map((x): Cell => [x, MIDDLE + x]);
    const waves = measure(scene, [...axis, ...diagonal]);
    const onAxis = waves.slice(0, axis.length);

    for (const [line, pitch] of [
      [onAxis, 1],
      [waves.slice(axis.length), Math.SQRT2],
    ] as const) {
      expect(wavelengthOf(line, pitch * scene.cellWidth) / wavelength).toBeCloseTo(1, 2);
    }
    expect(spread(onAxis.map(({ amplitude }, index) => amplitude * Math.sqrt(axis[index][0])))).toBeLessThan(0.002);
  });

  it.each([
    [430, 697.2],
    [745, 402.4],
  ])('of light at %d THz are %d nm long', (terahertz, nanometers) => {
    const scene = new WavesModel().lightScene;
    scene.frequencyProperty.value = terahertz * 1e12;
    const axis = rangeInclusive(40, 160).map((x): Cell => [x, MIDDLE]);
    expect(wavelengthOf(measure(scene, axis), scene.cellWidth * 1e9) / nanometers).toBeCloseTo(1, 2);
  });

  it('of the widened laser have its amplitude everywhere, and no mask', () => {
    const scene = new WavesModel().lightScene;
    const setAllowed = vi.spyOn(scene.lattice, 'setAllowed');
    const cells = [2, 47, 101, 160].flatMap((x) => [0, 33, 160].map((y): Cell => [x, y]));
    const amplitudes = measure(scene, cells).map(({ amplitude }) => amplitude);
    expect(spread(amplitudes)).toBeLessThan(0.005);
    expect(amplitudes[0]).toBeCloseTo(0.7, 1);
    expect(setAllowed).not.toHaveBeenCalled();
  });

  it('of two sources cancel and add where their paths differ by a half and a whole wavelength', () => {
    const edge = rangeInclusive(MIDDLE, 160).map((y): Cell => [160, y]);
    const amplitudes = measure(new InterferenceModel().waterScene, edge).map(({ amplitude }) => amplitude);
    // The sources are 60 cells apart and the waves 20 long. On the right edge the paths differ by
    // 10 cells at 27.5 rows from the middle, and by 20 at 57.4. A row is half a centimeter, hence
    // 13.75 and 28.7. The split at 45 keeps the second maximum out of the search for the minimum.
    const least = Math.min(...amplitudes.slice(0, 45));
    expect(Math.abs(amplitudes.indexOf(least) / 2 - 13.75)).toBeLessThanOrEqual(0.5);
    expect(Math.abs(amplitudes.indexOf(Math.max(...amplitudes.slice(45))) / 2 - 28.7)).toBeLessThanOrEqual(0.5);
    expect(least / amplitudes[0]).toBeLessThan(0.03);

    // This cell is 30 rows off the axis of a lone source, just as the middle is 30 rows from each
    // of the two. With equal paths and amplitudes, two waves make exactly double.
    const [alone] = measure(new WavesModel({ initialAmplitude: 1 }).waterScene, [[160, MIDDLE + 30]]);
    expect(Math.abs(amplitudes[0] / alone.amplitude - 2)).toBeLessThan(0.002);
  });
});

describe('a pulse', () => {
  function fire<T extends Scene>(scene: T): T {
    // This must come first: it lets the button up, so that the press below is a change and arms
    // the pulse.
    scene.disturbanceProperty.value = 'pulse';
    scene.isOnProperty.value = true;
    return scene;
  }

  it('fires until more than a period has passed, and then its button comes up', () => {
    const scene = fire(new WavesModel().waterScene);
    scene.frequencyProperty.value = 1;
    // The period is 1 s, and water runs in frame time. The fourth step only reaches 1 s; the
    // fifth, at 1.25 s, is past it.
    const states = rangeInclusive(1, 5).map(() => {
      scene.advanceTime(0.25);
      return scene.pulseFiringProperty.value;
    });
    expect(states).toEqual([true, true, true, true, false]);
    expect(scene.isOnProperty.value).toBe(false);
  });

  it('starts when its drop lands, leaves still water behind, and lets the scene rest', () => {
    const scene = fire(new WavesModel().waterScene);
    // The drop is let go in the first step and falls from the second on, so it goes under in the
    // 44th.
    run(scene, 43);
    expect([scene.waterDrops.length, scene.muted, scene.stepIndex]).toEqual([1, true, 0]);
    run(scene, 1);
    expect([scene.waterDrops.length, scene.muted]).toEqual([0, false]);

    // In 3 s its front has come 60 cm, which is 120 cells.
    run(scene, 180);
    // The pulse is 20 cells long, and the mask shows about 5 cells ahead of it and 20 behind. Only
    // cells from about 80 to 125 can differ from zero.
    const axis = axisOf(scene);
    expect(scene.runTimeProperty.value).toBeCloseTo(3);
    expect(Math.max(...axis.slice(100, 120))).toBeGreaterThan(0.1);
    expect([...axis.slice(0, 75), ...axis.slice(130)].every((value) => value === 0)).toBe(true);

    // The last emission is near step 30 and rest comes 360 steps later, so 400 steps are enough.
    // Listening starts afterwards, because coming to rest emits once itself.
    run(scene, 220);
    const changed = vi.fn();
    scene.lattice.changedEmitter.addListener(changed);
    run(scene, 10);
    expect(changed).not.toHaveBeenCalled();
  });
});

it('keeps showing the waves of a source that has moved', () => {
  const scene = new InterferenceModel().soundScene;
  scene.separationProperty.value = 0.5;
  run(scene, 60);
  // The rows go from 70 and 90 to 30 and 130. Timed from there, the old waves on the axis would
  // count as not yet arrived, and the mask would hide them.
  scene.separationProperty.value = 2.5;
  run(scene, 2);
  expect(Math.max(...axisOf(scene).slice(15, 35))).toBeGreaterThan(0.5);
});

it('clears the light at a new frequency, and starts it again', () => {
  const scene = new WavesModel().lightScene;
  run(scene, 100);
  scene.frequencyProperty.value = 430e12;
  run(scene, 30);
  expect(Math.max(...axisOf(scene).slice(0, 20))).toBeGreaterThan(0.5);
  // Values spread by at most one cell a step, so the new light cannot be here yet, and anything
  // but zero would be a leftover.
  expect(Math.max(...axisOf(scene).slice(35))).toBe(0);
});

it('gives the same waves after a reset as at first, at any frame rate', () => {
  const play = (model: WavesModel, rate: number) => {
    for (let frame = 0; frame < 2 * rate; frame++) {
      model.step(1 / rate);
    }
    return axisOf(model.waterScene);
  };
  const model = new InterferenceModel();
  const first = play(model, 30);
  // Moved sources and a second run leave traces that the reset has to remove, or the exact
  // comparison below fails.
  model.waterScene.separationProperty.value = 0.1;
  play(model, 60);
  model.reset();
  expect(play(model, 120)).toEqual(first);
});
