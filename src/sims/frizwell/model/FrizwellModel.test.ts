/*
 * Drives a real FrizwellModel without any view, to check the forces on the balloons and the
 * bookkeeping of electrons. Most cases place one balloon through setUp, then read a force at once
 * or let secondsUntil step the model to some state. Many expected numbers follow from the
 * constants in BalloonModel and the layout of the sweater's pairs.
 */
import { describe, expect, it } from 'vitest';
import Vector2 from '#mox/Vector2';
import type BalloonModel from '#sims/frizwell/model/BalloonModel';
import FrizwellModel from '#sims/frizwell/model/FrizwellModel';
import expectClose from '#tests/support/expectClose';
import seededRandom from '#tests/support/seededRandom';

/**
 * A location is that of the upper left corner, so half of the balloon's 120 by 150 comes off.
 */
const cornerAt = (x: number, y: number) => new Vector2(x - 60, y - 75);

/** The first balloon, with that many of the sweater's electrons and its center there. */
function setUp(electrons: number, x: number, y = 270) {
  const model = new FrizwellModel();
  const balloon = model.yellowBalloon;
  // Takers and charge are set together, or the charges would no longer sum to 0.
  for (const { takerProperty } of model.sweater.pairs.slice(0, electrons)) {
    takerProperty.value = balloon;
  }
  balloon.chargeProperty.value = -electrons;
  balloon.locationProperty.value = cornerAt(x, y);
  return { model, balloon };
}

/**
 * Steps at least once, since a balloon just placed is not flying yet and would pass for one at
 * rest. After 60 s it gives up and returns 60 rather than failing.
 */
function secondsUntil(model: FrizwellModel, isDone: () => boolean): number {
  let steps = 0;
  do {
    model.step(1 / 240);
  } while (++steps < 240 * 60 && !isDone());
  return steps / 240;
}

describe('rubbing', () => {
  it('takes the same electrons in one move as in a hundred', () => {
    const takenIn = (moves: number) => {
      const { model, balloon } = setUp(0, 512, 255);
      for (let move = 1; move <= moves; move++) {
        // The 440 units give 14 chances of an electron, one every 30, and the first six, down to x
        // = 332, are too far from the pairs. Moves of 4.4 reach a chance only because the way left
        // over is carried on.
        balloon.dragTo(cornerAt(512 - (440 * move) / moves, 255));
      }
      return model.sweater.pairs.map(({ takerProperty }) => takerProperty.value !== null);
    };
    expect(takenIn(100)).toEqual(takenIn(1));

    // At x = 302, 272 … 92.
    expect(takenIn(1).filter(Boolean)).toHaveLength(8);
  });

  it('conserves charge and keeps the balloons in the room, whatever is done', () => {
    const random = seededRandom(1);
    const model = new FrizwellModel();
    // Repeats weight the draw: 12 drags and 6 steps to one of each other action. Squaring favors
    // the sweater's side.
    const actions: ((balloon: BalloonModel) => void)[] = [
      ...Array(12).fill((balloon: BalloonModel) =>
        balloon.dragTo(cornerAt(1200 * random.number() ** 2, random.number(0, 600))),
      ),
      ...Array(6).fill(() => model.step(0.1)),
      (balloon) => balloon.isVisibleProperty.toggle(),
      (balloon) => balloon.reset(true),
      () => model.wall.isVisibleProperty.toggle(),
    ];
    for (let count = 0; count < 2000; count++) {
      random.pick(actions)(random.pick(model.balloons));
      expect(
        model.balloons.reduce((sum, each) => sum + each.chargeProperty.value, model.sweater.chargeProperty.value),
      ).toBe(0);
      const right = model.wall.isVisibleProperty.value ? 844 : 964;
      expect(model.balloons.every(({ center: { x, y } }) => x >= 60 && x <= right && y >= 75 && y <= 465)).toBe(true);
    }
  });
});

describe('forces', () => {
  it('pulls a fully charged balloon to the sweater, where it sticks', () => {
    const { model, balloon } = setUp(40, 512);
    expectClose(balloon.getTotalForce(), new Vector2(-0.005049, 0), 6);
    const toSweater = secondsUntil(model, () => balloon.center.x < 320);
    expect(Math.abs(toSweater - 0.7)).toBeLessThan(0.02);
    expect(toSweater + secondsUntil(model, () => balloon.isSticking())).toBeLessThan(1.2);
  });

  it('caps the force', () => {
    expectClose(setUp(40, 330).balloon.getTotalForce(), new Vector2(-0.01, 0));
  });

  it('has two charged balloons repel, unless one is hidden', () => {
    const { balloon } = setUp(20, 480);
    balloon.other.chargeProperty.value = -20;
    expect(balloon.getOtherBalloonForce().magnitude()).toBe(0);
    balloon.other.isVisibleProperty.value = true;
    // At 200 apart: 0.4·20·20·200 / (200² + 60²)^1.5 ≈ 0.003515.
    expectClose([balloon.getOtherBalloonForce().x, balloon.other.getOtherBalloonForce().x], [-0.003515, 0.003515], 6);
  });

  // Six electrons shorten the wall's reach to 40 − 6/8 = 39.25, that gap included, and are pulled
  // with 6·0.00015 = 0.0009. Five are too few even at a gap of 0.
  it.each([
    [6, 39.25, true, true],
    [6, 39.3, true, false],
    [5, 0, true, false],
    [6, 0, false, false],
  ])('with %d electrons, a gap of %d and wall %s: pulled by it %s', (electrons, gap, hasWall, isPulled) => {
    const { model, balloon } = setUp(electrons, 844 - gap);
    model.wall.isVisibleProperty.value = hasWall;
    expectClose(balloon.getTotalForce(), isPulled ? new Vector2(0.0009, 0) : balloon.getSweaterForce(model.sweater));
  });

  it('holds a balloon on the wall, whose electrons give way, until the wall goes', () => {
    const { model, balloon } = setUp(20, 814);
    expect(secondsUntil(model, () => balloon.isSticking())).toBeLessThan(0.4);
    expectClose(model.wall.getElectronShift(new Vector2(944, 270), model.balloons), new Vector2(12, 0));
    expectClose(model.wall.getElectronShift(new Vector2(904, 270), model.balloons), new Vector2(16, 0));
    expect(balloon.inducingChargeProperty.value).toBe(true);

    // Lets the model settle, after which it skips flight steps. Hiding the wall must then wake it,
    // or the balloon would hang where it was.
    model.step(0.1);
    model.wall.isVisibleProperty.value = false;
    secondsUntil(model, () => balloon.isSticking());
    expect(balloon.center.x).toBeLessThan(320);
  });

  it('brings a weakly charged balloon to rest within seconds', () => {
    for (let electrons = 1; electrons <= 12; electrons++) {
      const { model, balloon } = setUp(electrons, 450, 200);
      expect(secondsUntil(model, () => !balloon.isFlying())).toBeLessThan(20);
    }
  });

  it('flies the same way at any frame rate', () => {
    const [slow, fast] = [30, 120].map((rate) => {
      const { model, balloon } = setUp(30, 600, 400);
      for (let frame = 0; frame < rate; frame++) {
        model.step(1 / rate);
      }
      return balloon.center;
    });
    // Both runs make one second of flight steps of 1/240 s, 8 or 2 to a frame, so the ends match
    // exactly.
    expect(slow).toEqual(fast);
  });
});

it("measures a pointer's speed, but keeps that of the keys", () => {
  const { model, balloon } = setUp(0, 512);
  // Starting the drag notes the center from which speed is measured. Then 5 units in 1/60 s make
  // 0.3 a millisecond.
  balloon.isDraggedProperty.value = true;
  for (let frame = 1; frame <= 6; frame++) {
    balloon.dragTo(cornerAt(512 + 5 * frame, 270));
    model.step(1 / 60);
  }
  expectClose(balloon.dragVelocityProperty.value, new Vector2(0.3, 0));
  balloon.setKeyVelocity(new Vector2(0, -0.05));
  // The balloon stays put during this step, so measuring would change the velocity that the keys
  // gave.
  model.step(0.1);
  expect([balloon.dragVelocityProperty.value.y, balloon.directionProperty.value]).toEqual([-0.05, 'UP']);
});
