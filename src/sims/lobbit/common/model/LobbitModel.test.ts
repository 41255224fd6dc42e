/*
 * Flies shots in the three screens' models, without a view, and compares the readings with the
 * parabola, with fixed numbers, and with the closed form for a vertical shot in air. The last two
 * tests cover what surrounds a flight: its independence from later settings and frame rate, and
 * the list of shots with its reset. A test sets up a model, fires it and steps it through frames,
 * then takes the readings, which belong to the newest shot.
 */
import { describe, expect, it } from 'vitest';
import Vector2 from '#mox/Vector2';
import type LobbitModel from '#sims/lobbit/common/model/LobbitModel';
import DragModel from '#sims/lobbit/drag/DragModel';
import IntroModel from '#sims/lobbit/intro/IntroModel';
import VectorsModel from '#sims/lobbit/vectors/VectorsModel';

const G = 9.81;

/**
 * Takes whole frames of equal length, so 10 seconds at 60 a second are 600 calls of step.
 */
function run(model: LobbitModel, seconds: number, frameRate = 60): void {
  for (let frame = 0; frame < seconds * frameRate; frame++) {
    model.step(1 / frameRate);
  }
}

function readings(model: LobbitModel) {
  return {
    range: model.rangeProperty.value!,
    time: model.flightTimeProperty.value!,
    top: model.greatestHeightProperty.value!,
  };
}

/**
 * Ten seconds outlast every flight that is shot here. The longest, straight up from 12 m at 20
 * m/s, takes about 4.6 s.
 */
function shoot(model: LobbitModel) {
  model.fire();
  run(model, 10);
  return readings(model);
}

function aim(model: LobbitModel, height: number, angle: number, speed: number): void {
  model.heightProperty.value = height;
  model.angleProperty.value = angle;
  model.launchSpeedProperty.value = speed;
}

describe('without air', () => {
  it('all nine objects fly alike', () => {
    // The numbers fit a level shot at 15 m/s from 10 m: √(2 · 10 / 9.81) = 1.428 s, and 15 times
    // that is 21.42 m. It never rises, so the top is exactly 10.
    const model = new IntroModel();
    expect(model.objectTypes).toHaveLength(9);
    for (const type of model.objectTypes) {
      model.objectTypeProperty.value = type;
      expect(shoot(model)).toEqual({ range: expect.closeTo(21.42, 2), time: expect.closeTo(1.428, 3), top: 10 });
    }
  });

  it.each([
    [0, 50, 18],
    [12, 38, 20],
    [12, 90, 20],
    [5, 30, 0],
    // Apex and landing within the first step.
    [0, 1, 1],
    // These land at once.
    [0, 0, 20],
    [0, 45, 0],
  ])('a shot from %f m at %i° and %i m/s is the parabola', (height, angle, speed) => {
    const model = new DragModel();
    model.hasAirProperty.value = false;
    aim(model, height, angle, speed);
    const { x: vx, y: vy } = Vector2.createPolar(speed, (angle * Math.PI) / 180);
    // The later root of height + vy·t − G·t²/2 = 0. From 5 m at no speed it is √(98.1) / 9.81,
    // about 1.01 s.
    const time = (vy + Math.sqrt(vy ** 2 + 2 * G * height)) / G;
    expect(shoot(model)).toEqual({
      range: expect.closeTo(vx * time, 8),
      time: expect.closeTo(time, 8),
      top: expect.closeTo(height + vy ** 2 / (2 * G), 8),
    });
  });
});

describe('with air', () => {
  it('the pumpkin and the large ball fall short', () => {
    const intro = new IntroModel();
    intro.hasAirProperty.value = true;
    expect(shoot(intro).range).toBeCloseTo(20.45, 2);
    for (const model of [new DragModel(), new VectorsModel()]) {
      expect(shoot(model)).toEqual({
        range: expect.closeTo(19.33, 2),
        time: expect.closeTo(2.398, 3),
        top: expect.closeTo(7.095, 3),
      });
    }
  });

  it.each([
    [5, 0.8, 0.47],
    [1, 1.2, 1.2],
    [10, 0.1, 0.05],
  ])('%f kg, %f m and C = %f go straight up and down by the closed form', (mass, diameter, coefficient) => {
    const model = new DragModel();
    aim(model, 0, 90, 18);
    model.massProperty.value = mass;
    model.diameterProperty.value = diameter;
    model.dragCoefficientProperty.value = coefficient;
    // The speed at which the drag equals the weight. The 1.2 is the density of the air, and the
    // last factors are the front of the ball.
    const terminal = Math.sqrt((2 * mass * G) / (1.2 * coefficient * Math.PI * (diameter / 2) ** 2));
    const top = (terminal ** 2 / (2 * G)) * Math.log(1 + (18 / terminal) ** 2);
    // The arctangent is the time of the rise, the other term that of the fall from the top.
    const time = (terminal / G) * (Math.atan(18 / terminal) + Math.acosh(Math.hypot(1, 18 / terminal)));
    expect(shoot(model)).toEqual({
      range: expect.closeTo(0, 8),
      time: expect.closeTo(time, 4),
      top: expect.closeTo(top, 4),
    });
  });
});

it('a shot keeps its values, and is the same at any frame rate and in slow motion', () => {
  const flights = [
    [30, 1],
    [120, 1],
    [60, 0.25],
  ].map(([frameRate, speed], index) => {
    const model = new DragModel();
    model.clock.paceProperty.value = speed;
    model.fire();
    // Changed after firing, and differently for each model, so the flights agree only if a shot
    // holds on to its launch values.
    model.massProperty.value = 1 + index;
    model.hasAirProperty.value = index > 0;
    // At a quarter of the pace it takes four seconds of frames to fly for one.
    run(model, 1 / speed, frameRate);
    return readings(model);
  });
  expect(flights[0].time).toBeCloseTo(1, 9);
  // Compared without tolerance: all three must have gone through the very same steps.
  expect(flights).toEqual([flights[0], flights[0], flights[0]]);
});

it('keeps the last five shots, until a reset in mid-flight', () => {
  const model = new IntroModel();
  for (const speed of [1, 2, 3, 4, 5, 6]) {
    model.launchSpeedProperty.value = speed;
    model.fire();
  }
  expect(model.shots.getArray().map(({ launch }) => launch.speed)).toEqual([2, 3, 4, 5, 6]);

  run(model, 0.5);
  model.measuringTape.tipPositionProperty.value = new Vector2(7, 7);
  model.reset();
  // Goes on stepping after the reset, to show that no erased shot still feeds the readings.
  run(model, 0.5);
  expect(readings(model)).toEqual({ range: null, time: null, top: null });
  expect(model.measuringTape.tipPositionProperty.value).toEqual(new Vector2(1, 0));
  expect(shoot(model)).toEqual(shoot(new IntroModel()));
});
