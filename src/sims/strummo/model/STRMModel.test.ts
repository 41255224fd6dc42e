/*
 * Runs the whole model frame by frame and compares the string with results worked out from wave
 * theory. `create` makes a model, `pass` lets time go by, `shake` brings it into a steady motion
 * and `greatest` measures the swing.
 */
import { describe, expect, it } from 'vitest';
import STRMModel from '#sims/strummo/model/STRMModel';
import type { FarEnd } from '#sims/strummo/model/TautString';

function create(farEnd: FarEnd = 'clamp'): STRMModel {
  const model = new STRMModel({ width: 768, height: 504 });
  model.farEndProperty.value = farEnd;
  return model;
}

function pass(model: STRMModel, seconds: number, rate = 60, afterFrame = () => {}): void {
  // Rounded, as a product such as 7.3 · 60 need not be whole in floating point.
  for (let frame = 0; frame < Math.round(seconds * rate); frame++) {
    model.step(1 / rate);
    afterFrame();
  }
}

function shake(frequency: number, seconds: number): STRMModel {
  const model = create();
  model.frequencyProperty.value = frequency;
  model.isShakingProperty.value = true;
  pass(model, seconds);
  return model;
}

/** The most that `read` gives in five seconds. */
function greatest(model: STRMModel, read: () => number): number {
  let most = 0;
  pass(model, 5, 120, () => {
    // Troughs count like crests. Five seconds hold three full periods at 0.6 Hz.
    most = Math.max(most, Math.abs(read()));
  });
  return most;
}

describe('a pulse', () => {
  // The height in cm after a way in meters: 4 · e^(-0.125) ≈ 3.53 after 3 m, and about 2.75 after
  // 9 m.
  const heightAfter = (meters: number) => 4 * Math.exp((-0.1 * meters) / 2.4);

  it.each([30, 60, 120])('travels at 2.4 m/s and fades by the drag, at %i frames a second', (rate) => {
    const model = create();
    model.sendPulse();
    // The crest leaves the wrench after 0.25 s and needs 3 / 2.4 = 1.25 s to reach 3 m.
    pass(model, 1.5, rate);
    expect(model.string.heightAt(3)).toBe(model.string.reach);
    expect(Math.abs(model.string.heightAt(3) / heightAfter(3) - 1)).toBeLessThan(0.002);
    expect(model.timeProperty.value).toBeCloseTo(1.5);
  });

  it.each([
    ['clamp', -heightAfter(9), 0.014],
    ['ring', heightAfter(9), 0.014],
    ['damper', 0, 0.06],
  ] as const)('comes back from the %s %f cm high', (farEnd, height, tolerance) => {
    const model = create(farEnd);
    model.sendPulse();
    // To the far end at 6 m and back to 3 m is 9 m: 3.75 s, and 0.25 s for the crest to leave. A
    // clamp turns the pulse over, a ring does not.
    pass(model, 4);
    expect(Math.abs(model.string.heightAt(3) - height)).toBeLessThan(tolerance);
  });
});

describe('shaking', () => {
  it('makes a standing wave at resonance, and stays small between two', () => {
    // At 2.4 m/s, 0.6 Hz makes waves of 4 m, so three half waves fit the 6 m: the middle swings
    // most, and 2 m and 4 m lie near nodes. Two minutes let the start die away.
    const resonant = shake(0.6, 120);
    for (const [x, swing, tolerance] of [
      [3, 15.96, 0.001],
      [2, 2.65, 0.01],
      [4, 1.32, 0.01],
    ]) {
      expect(Math.abs(greatest(resonant, () => resonant.string.heightAt(x)) / swing - 1)).toBeLessThan(tolerance);
    }
    // Resonances lie 2.4 / 12 = 0.2 Hz apart, so this is midway between 0.6 and 0.8.
    const between = shake(0.7, 120);
    expect(greatest(between, () => between.string.reach)).toBeLessThan(4.01);
  });

  it.each<[string, (model: STRMModel) => void]>([
    ['a new frequency', (model) => model.frequencyProperty.set(0.2)],
    ['a grab', (model) => model.grabWrench()],
  ])('makes no jump at %s', (_, change) => {
    // After 1.25 periods the wrench is at its crest of 4 cm, where a jump would show clearly.
    const model = shake(1, 1.25);
    change(model);
    model.clock.stepOnce();
    expect(model.string.heightAt(0)).toBeCloseTo(4, 1);
  });

  it('starts over exactly as it began after a restart', () => {
    const model = shake(0.6, 7.3);
    model.manualRestart();
    expect([model.string.reach, model.reachProperty.value, model.timeProperty.value]).toEqual([0, 0, 0]);
    // The restart leaves the shaking on, so the same two seconds run again from phase 0.
    pass(model, 2);
    expect(model.string.heights).toEqual(shake(0.6, 2).string.heights);
  });
});

// A clamp holds its end at 0, so the string slopes from 8 and has 4 in the middle. The other ends
// are free to rise to 8.
it.each([
  ['clamp', 4],
  ['ring', 8],
  ['damper', 8],
] as const)('held at 8 cm, the string with a %s comes to rest at %i cm in the middle', (farEnd, height) => {
  const model = create(farEnd);
  model.handProperty.value = 8;
  pass(model, 150);
  expect(model.isAtRest).toBe(true);
  expect(model.string.heightAt(3)).toBeCloseTo(height, 1);

  model.sendPulse();
  pass(model, 1);
  // Time counts from when the string leaves its rest, so the 150 s before are not included.
  expect(model.timeProperty.value).toBeCloseTo(1);
});
