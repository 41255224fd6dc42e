/*
 * Checks the models of the atom from the single trajectory up to the whole gun. Trajectories are
 * compared with known results of scattering, the gun by counting what it fires over simulated
 * time. The helpers build on each other: a factory makes a fresh model with a fixed seed,
 * `switchedOn` starts its gun, and `run` steps it frame by frame and returns it for chaining.
 */
import { describe, expect, test } from 'vitest';
import Random from '#mox/Random';
import Vector2 from '#mox/Vector2';
import AlphaParticle from '#sims/deflexa/common/model/AlphaParticle';
import type { Trajectory } from '#sims/deflexa/common/model/AtomSpace';
import type DFXBaseModel from '#sims/deflexa/common/model/DFXBaseModel';
import NuclearAtomModel from '#sims/deflexa/nuclearatom/model/NuclearAtomModel';
import PlumPuddingAtomModel from '#sims/deflexa/plumpuddingatom/model/PlumPuddingAtomModel';

const R = 140_000;
/**
 * `closestApproach` for gold: 2 × 79 × 1.44 / 5 = 45.504 fm.
 */
const GOLD_APPROACH = 45.504;

const pudding = () => new PlumPuddingAtomModel(new Random({ seed: 1 }));
const atom = () => new NuclearAtomModel(300_000, new Random({ seed: 1 }));
const near = () => new NuclearAtomModel(300, new Random({ seed: 1 }));

const fire = (model: DFXBaseModel, offset: number) => model.atomSpaces[0].createTrajectory(offset);
const at = (trajectory: Trajectory, s: number) => trajectory.findPosition(s, new Vector2());
const degrees = (radians: number) => (radians * 180) / Math.PI;

function run(model: DFXBaseModel, seconds: number, frameRate = 60): DFXBaseModel {
  for (let frame = 0; frame < seconds * frameRate; frame++) {
    model.step(1 / frameRate);
  }
  return model;
}

function switchedOn(model: DFXBaseModel): DFXBaseModel {
  model.isGunOnProperty.value = true;
  return model;
}

// For a point charge, tan(angle / 2) = 45.504 / (2 × offset): an offset of 100 gives 2 ×
// atan(0.2275) = 25.64°, in the small window and in the large one. For the pudding, 0.00931° is
// 45.504 / (2 × 140,000) radians, and from its edge outward nothing turns.
describe('a way past gold', () => {
  test.each([
    { create: near, offset: 0, angle: 180 },
    { create: near, offset: 22.75, angle: 90 },
    { create: near, offset: -100, angle: 25.64 },
    { create: atom, offset: 100, angle: 25.64 },
    { create: pudding, offset: R / Math.SQRT2, angle: 0.00931 },
    { create: pudding, offset: -R, angle: 0 },
    { create: pudding, offset: 145_000, angle: 0 },
  ])('at $offset fm starts on the lower edge and turns outward by $angle°', ({ create, offset, angle }) => {
    const model = create();
    const trajectory = fire(model, offset);
    expect(at(trajectory, -1e8).x).toBeCloseTo(offset, 3);
    expect(at(trajectory, trajectory.start).y).toBeCloseTo(model.bounds.minY, 3);

    // Two late points give the final direction. It is measured from the y axis, along which the
    // particles come, and mirrored for negative offsets, so that outward counts as positive.
    const { x, y } = at(trajectory, 2e8).minus(at(trajectory, 1e8));
    for (const found of [trajectory.deflection, Math.atan2(offset < 0 ? -x : x, y)]) {
      // The tolerance shrinks with the angle, so an angle of 0 must be met exactly.
      expect(Math.abs(degrees(found) - angle)).toBeLessThanOrEqual(angle / 1000);
    }
  });

  test.each([
    { offset: 0, nearest: 45.5 },
    { offset: 22.75, nearest: 54.93 },
  ])('at $offset fm comes as near as $nearest fm, and keeps its energy', ({ offset, nearest }) => {
    const trajectory = fire(near(), offset);
    expect(at(trajectory, 0).magnitude()).toBeCloseTo(nearest, 2);
    for (let s = -200; s <= 200; s += 10) {
      // In units of the speed far away, the square of the speed and 45.504 / r add up to 1.
      // Head-on at s = 0 the speed is 0 and r is 45.504.
      const speed = at(trajectory, s + 0.001).distance(at(trajectory, s - 0.001)) / 0.002;
      expect(speed ** 2 + GOLD_APPROACH / at(trajectory, s).magnitude()).toBeCloseTo(1, 6);
    }
  });

  test('has its corner at the nucleus, though that falls between two steps', () => {
    const particle = new AlphaParticle(fire(atom(), 22.75));
    // The first step ends before s = 0 and the second passes it, so only the extra stop in
    // `advance` can put the nearest point into the trace.
    particle.advance(100_000);
    particle.advance(100_000);
    expect(particle.trace.at(-1)!.magnitude()).toBeCloseTo(54.93, 2);
  });
});

describe('the gun', () => {
  // The shares follow from offsets spread evenly over the window: over 90° needs an offset below
  // 22.75 of 150 fm, which is 0.152.
  test.each([
    { create: near, angle: 90, share: 0.152, tolerance: 0.015 },
    { create: atom, angle: 1, share: 0.0174, tolerance: 0.005 },
  ])('has $share of its particles turned by over $angle°', ({ create, angle, share, tolerance }) => {
    const model = switchedOn(create());
    // A trace may still be fading at the next look a second later; the set counts its particle
    // once.
    const seen = new Set<AlphaParticle>();
    for (let second = 0; second < 300; second++) {
      for (const particle of run(model, 1).fadingParticles) {
        seen.add(particle);
      }
    }
    const angles = [...seen].map(({ trajectory }) => degrees(trajectory.deflection));
    // 300 seconds at 20 particles each, with those still in the window included.
    expect(seen.size + model.particles.size).toBe(6000);
    expect(Math.abs(angles.filter((found) => found > angle).length / seen.size - share)).toBeLessThan(tolerance);
    expect(degrees(model.mostDeflectedProperty.value!.trajectory.deflection)).toBe(Math.max(...angles));
  });

  // The same seed gives both runs the same offsets, so any difference would come from the length
  // of the steps.
  test('fires alike at every frame rate', () => {
    const positionsAt = (rate: number) => [...run(switchedOn(near()), 2, rate).particles].map((p) => p.position);
    expect(positionsAt(30)).toEqual(positionsAt(120));
  });

  test('leaves only the most deflected trace when it is off', () => {
    const model = run(switchedOn(pudding()), 2);
    model.isGunOnProperty.value = false;
    run(model, 4.6);
    expect(model.particles.size + model.fadingParticles.size).toBe(0);
    expect(model.mostDeflectedProperty.value).not.toBeNull();
  });
});

test('another atom clears particles, traces and the record; the end of an interaction does not', () => {
  const model = run(switchedOn(pudding()), 2);
  // No step follows before the check, so the change itself must clear everything.
  model.protonCountProperty.value = 47;
  expect([model.particles.size, model.fadingParticles.size, model.mostDeflectedProperty.value]).toEqual([0, 0, null]);
  expect(model.userInteractionProperty.value).toBe(false);

  model.userInteractionProperty.value = true;
  run(model, 1).userInteractionProperty.value = false;
  // One second's worth of particles; clearing at the end of the interaction would leave 0.
  expect(model.particles.size).toBe(20);
});
