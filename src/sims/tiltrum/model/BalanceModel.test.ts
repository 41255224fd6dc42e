/*
 * Checks the balance model without any view. Small helpers load a plank, step it frame by frame
 * and carry masses as a hand would; the tests then compare tilts, places and torques with worked
 * values. Distances left of the pivot are negative, while a tilt with the left end down is
 * positive.
 */
import { describe, expect, test } from 'vitest';
import Vector2 from '#mox/Vector2';
import TLTIntroModel from '#sims/tiltrum/intro/TLTIntroModel';
import BalanceLabModel from '#sims/tiltrum/lab/BalanceLabModel';
import BalanceModel from '#sims/tiltrum/model/BalanceModel';
import Boy from '#sims/tiltrum/model/Boy';
import BrickStack from '#sims/tiltrum/model/BrickStack';
import Man from '#sims/tiltrum/model/Man';
import type Mass from '#sims/tiltrum/model/Mass';
import Woman from '#sims/tiltrum/model/Woman';

/**
 * On the ground, 1 m beyond the end of the plank, so that x = 3 shows a mass has gone home.
 */
const HOME = new Vector2(3, 0);

const degreesOf = ({ plank }: BalanceModel) => (plank.tiltAngle * 180) / Math.PI;

function load(...masses: [mass: Mass, distance: number][]): BalanceModel {
  const model = new BalanceModel();
  for (const [mass, distance] of masses) {
    model.addMass(mass, HOME);
    // Puts the mass straight on its place, without passing through the hand.
    model.place(mass, distance);
  }
  return model;
}

/** The tilt in degrees after each frame. */
function run(model: BalanceModel, seconds: number, rate = 240): number[] {
  // Entry i is the tilt after i + 1 frames, which matters where an index is turned into a time.
  return Array.from({ length: Math.round(seconds * rate) }, () => {
    model.step(1 / rate);
    return degreesOf(model);
  });
}

function carry(mass: Mass, x: number, y: number): void {
  // Setting the flag makes the model pick the mass up, off the plank or out of its flight home. It
  // stays in hand until the test sets the flag to false.
  mass.userControlled = true;
  mass.position = new Vector2(x, y);
}

describe('the plank', () => {
  // One brick at 0.75 m pulls three times as hard as at 0.25 m. Four at 0.25 m pull harder still,
  // but stop at full tilt, where the end 2 m out is 0.6 m down: the sine is 0.3, the angle 17.46°.
  test.each([
    { bricks: 1, distance: 0.25, degrees: -5.95 },
    { bricks: 1, distance: -0.75, degrees: 17.35 },
    { bricks: 4, distance: -0.25, degrees: 17.46 },
  ])('rests at $degrees° under $bricks bricks at $distance m', ({ bricks, distance, degrees }) => {
    const model = load([new BrickStack(bricks), distance]);
    run(model, 15);
    // Exactly 0: the swing has to end, not just become small.
    expect(degreesOf(model)).toBeCloseTo(degrees, 2);
    expect(model.plank.angularVelocity).toBe(0);
  });

  test('levels from full tilt under a balanced load, once its column is gone', () => {
    // The man gives 80 × 0.75 = 60 kg·m on the left, which the woman matches at 1 m on the right.
    const model = load([new Man(), -0.75], [new Woman(), 1]);
    model.columnStateProperty.value = 'singleColumn';
    expect(run(model, 1).pop()).toBeCloseTo(17.46, 2);

    model.columnStateProperty.value = 'noColumns';
    const tilts = run(model, 9);
    // The time of the last frame that was still more than 1° off level.
    const lastOff = tilts.map((tilt) => Math.abs(tilt) > 1).lastIndexOf(true) / 240;
    expect(Math.abs(lastOff - 3.1)).toBeLessThan(0.1);
    expect(tilts.pop()).toBe(0);
  });

  test('is down 0.471 s after the boy sits at 1 m, takes him along, and is leveled by two columns', () => {
    const boy = new Boy();
    const model = load([boy, 1]);
    // Once down, the plank repeats the very same number, so the first entry equal to the final
    // tilt marks the landing, near frame 113.
    const downAfter = (run(model, 1).indexOf(degreesOf(model)) + 1) / 240;
    expect(Math.abs(downAfter - 0.471)).toBeLessThan(0.005);
    // The end, 2 m out, has come down by 0.6 m.
    expect(boy.position.y).toBeCloseTo(0.7 - 0.3, 9);
    expect(model.plank.forceVectors.get(0).forceVectorProperty.value.origin).toEqual(boy.position);

    model.columnStateProperty.value = 'doubleColumns';
    expect(run(model, 1).pop()).toBe(0);
    expect(boy.position.y).toBeCloseTo(0.7, 9);
  });

  test('moves alike at any frame rate', () => {
    const tilts = [30, 60, 120].map((rate) => run(load([new BrickStack(1), 0.5]), 1, rate).pop());
    // A set of one means equality to the last bit, not mere closeness.
    expect(new Set(tilts).size).toBe(1);
  });
});

describe('a mass', () => {
  test('that is a person sits facing the pivot, and stands up without leaving a weight behind', () => {
    const man = new Man().createCopy();
    const model = load([man, 1]);
    const { plank } = model;
    carry(man, -1.1, 0);
    man.userControlled = false;
    // Dropped at -1.1 he takes the place at -1. Left of the pivot his picture is mirrored, and his
    // offset of 0.1 changes sign with it.
    expect([man.position.x, man.centerOfMassXOffset, man.reverseImage, man.height]).toEqual([-1, -0.1, true, 0.9]);
    // 80 kg × 9.8 × 1 m; the offset of the picture does not enter.
    expect(plank.currentNetTorque).toBeCloseTo(784, 9);
    expect(plank.forceVectors.get(0).forceVectorProperty.value.vector).toEqual(new Vector2(0, -784));

    man.userControlled = true;
    expect([man.centerOfMassXOffset, man.reverseImage, man.height]).toEqual([0, false, 1.8]);
    // Math.abs turns a possible -0 into 0, since toEqual tells the two apart.
    expect([plank.forceVectors.length, Math.abs(plank.currentNetTorque)]).toEqual([0, 0]);
  });

  test.each([
    { what: 'near a place', x: 0.6, y: 1.5, place: 0.5 },
    { what: 'over the pivot', x: -0.02, y: 1, place: -0.25 },
    { what: 'over a taken place', x: 1.02, y: 1, place: 1.25 },
    { what: 'beyond the end', x: 2.06, y: 1, place: undefined },
    { what: 'under the plank', x: 0.5, y: 0.2, place: undefined },
  ])('held $what lights the place that it then takes, or goes home', ({ x, y, place }) => {
    const model = load([new Boy(), 1]);
    const { plank } = model;
    const brick = new BrickStack(1);
    // Keeps the boy from tilting the plank, so that the places stay at their level positions.
    model.columnStateProperty.value = 'doubleColumns';
    model.addMass(brick, HOME);
    carry(brick, x, y);
    run(model, 0.1);
    // No place lies at 0, over the pivot, so a plain truth test is enough here.
    expect(plank.activeDropLocations.getArray().map((point) => point.x)).toEqual(place ? [place] : []);

    brick.userControlled = false;
    run(model, 1);
    expect([plank.distanceOf(brick), brick.position.x, plank.activeDropLocations.length]).toEqual([
      place,
      place ?? 3,
      0,
    ]);
  });

  test('goes by keys from free place to free place, and stays at the ends', () => {
    const model = load([new Boy(), 1.5]);
    const brick = new BrickStack(1);
    model.addMass(brick, HOME);
    const places = (['right', 'right', 'left', 'left', 'right', 'right'] as const).map((side) => {
      model.placeNext(brick, side);
      return model.plank.distanceOf(brick);
    });
    // It gets on at 1.75 and stays, as nothing is free beyond. Going left it skips 1.5, where the
    // boy sits, and on the way back it skips him again.
    expect(places).toEqual([1.75, 1.75, 1.25, 1, 1.25, 1.75]);
  });

  test('of the lab is gone once it is home, unless it is caught on the way', () => {
    const model = new BalanceLabModel();
    const [lost, caught] = [new Boy(), new Boy()];
    for (const boy of [lost, caught]) {
      model.addMass(boy, HOME);
      carry(boy, -3, 0);
      boy.userControlled = false;
    }
    // The way from -3 to 3 takes 6 / 9 = 0.67 s, so within the second only the boy who is not
    // caught arrives and is removed.
    caught.userControlled = true;
    run(model, 1);
    expect(model.masses.getArray()).toEqual([caught]);
  });
});

test('a reset in the middle of a swing and a drag gives a fresh screen', () => {
  const stateOf = ({ masses, plank }: BalanceModel) => [
    masses.getArray().map((mass) => mass.getValues()),
    [plank.tiltAngle, plank.angularVelocity, plank.forceVectors.length, plank.activeDropLocations.length],
  ];
  const model = new TLTIntroModel();
  model.place(model.masses.get(0), -1);
  carry(model.masses.get(1), 1, 1);
  run(model, 0.2);
  model.reset();
  // Stepping on would bring out a leftover speed or a mass still under way; the fresh model it is
  // compared with is not stepped at all.
  run(model, 0.2);
  expect(stateOf(model)).toEqual(stateOf(new TLTIntroModel()));
});
