/*
 * Tests the balls, the histogram and the models of both screens, mostly without a view. Time
 * passes only through calls of `step`, and chance comes from a seeded generator or a fixed number,
 * so that a run can be repeated exactly. The first test compares many balls with the binomial
 * formula, the next two follow a single ball and its drawn path, and the rest pour whole hoppers
 * and look at the counts.
 */
import { describe, expect, test } from 'vitest';
import Random from '#mox/Random';
import Vector2 from '#mox/Vector2';
import ModelViewTransform2 from '#qorvcommon/ModelViewTransform2';
import Ball from '#sims/bincast/common/model/Ball';
import type BincastModel from '#sims/bincast/common/model/BincastModel';
import Board from '#sims/bincast/common/model/Board';
import Histogram from '#sims/bincast/common/model/Histogram';
import IntroModel from '#sims/bincast/intro/IntroModel';
import LabBall from '#sims/bincast/lab/model/LabBall';
import LabModel from '#sims/bincast/lab/model/LabModel';
import TrajectoryPath from '#sims/bincast/lab/view/TrajectoryPath';

/**
 * Each call starts the same sequence anew, so two models made with it get the same choices.
 */
const seeded = () => new Random({ seed: 1 });

/**
 * Leaves the pouring switched on, so a second call carries on from the first. At the frame rates
 * used here a frame is shorter than the model's LONGEST_FRAME, and no time is dropped.
 */
function pour(model: BincastModel, seconds: number, framesPerSecond = 60): void {
  model.isPouringProperty.value = true;
  // Rounded, since a product such as 4.1 · 30 may fall just beside the whole number 123.
  for (let frame = 0; frame < Math.round(seconds * framesPerSecond); frame++) {
    model.step(1 / framesPerSecond);
  }
}

const factorial = (n: number): number => (n < 2 ? 1 : n * factorial(n - 1));

// Rows, chance, mean and deviation. The mean is rows · chance and the deviation √(rows · chance ·
// (1 − chance)): for 16 and 0.3 that is 4.8 and √3.36 ≈ 1.833. At a chance of 0 or 1 all balls
// share one bin, and the deviation is 0.
test.each([
  [8, 0.5, 4, Math.SQRT2],
  [16, 0.3, 4.8, 1.833],
  [5, 0, 0, 0],
  [5, 1, 5, 0],
])('%i rows at a chance of %d give the binomial, as the lab expects', (rows, chance, mean, deviation) => {
  const random = seeded();
  const histogram = new Histogram();
  histogram.clear(rows + 1);
  for (let count = 0; count < 100000; count++) {
    histogram.add(new Ball(chance, rows, random).binIndex);
  }
  // `add` changes only the counts. The mean and deviation read below are still null until this
  // call.
  histogram.publish();
  const lab = new LabModel(random);
  lab.rowsProperty.value = rows;
  lab.chanceProperty.value = chance;

  histogram.counts.forEach((count, k) => {
    // Also right at a chance of 0 or 1, because 0 ** 0 is 1 in JavaScript.
    const share = (factorial(rows) / factorial(k) / factorial(rows - k)) * chance ** k * (1 - chance) ** (rows - k);
    // Within 0.005, as far as 100000 balls can tell. The lab's own shares are calculated, and so
    // are held to 12 decimals.
    expect(count / 100000).toBeCloseTo(share, 2);
    expect(lab.expectedSharesProperty.value[k]).toBeCloseTo(share, 12);
  });
  expect(Math.abs(histogram.meanProperty.value! - mean)).toBeLessThan(0.02);
  expect(Math.abs(histogram.deviationProperty.value! - deviation)).toBeLessThan(0.02);
  expect(lab.expectedMeanProperty.value).toBeCloseTo(mean, 3);
  expect(lab.expectedDeviationProperty.value).toBeCloseTo(deviation, 3);
});

test('a ball never jumps, cuts no peg, and rests in its bin', () => {
  const ball = new LabBall(0.5, 8, seeded());
  const board = new Board(8);
  // All 36 pegs of the board, not only the 8 on the ball's way: row 0 has one, row 7 has eight.
  const pegs = ball.pegHistory.flatMap((_, row) =>
    Array.from({ length: row + 1 }, (_, column) => new Vector2(board.getX(row, column), board.getY(row))),
  );
  let [longestMove, nearest] = [0, Infinity];
  while (!ball.isAtRest) {
    // A copy, because `step` moves the ball's own vector.
    const before = ball.position.copy();
    ball.step(0.001);
    longestMove = Math.max(longestMove, ball.position.distance(before));
    nearest = Math.min(nearest, ...pegs.map((peg) => peg.distance(ball.position)));
  }
  // A step of 0.001 s is 0.005 hops. At the end of its first fall a ball covers about 1.6
  // separations a hop, so some 0.008 in a step; a jump between two hops would show.
  expect(longestMove / board.separation).toBeLessThan(0.012);
  // The radii of peg and ball together, 0.08 + 0.11, less a little for rounding.
  expect(nearest / board.separation).toBeGreaterThan(0.19 - 1e-9);
  // With 8 rows there are 9 bins, each 1/9 wide, and bin 4 is in the middle.
  expect(ball.position.x).toBeCloseTo((ball.binIndex - 4) / 9, 12);
  expect(ball.position.y).toBeCloseTo(-0.0733, 4);
});

test('the path over one peg is one segment', () => {
  const ball = { pegSeparation: 0.1, pegHistory: [{ positionX: 0, positionY: 1 }] };
  const { subpaths } = new TrajectoryPath(ball, ModelViewTransform2.createIdentity()).shape!;
  // From one separation above the peg, 1 + 0.1, to half a separation above it.
  expect(
    subpaths.flatMap(({ segments }) => segments.map(({ start, end }) => [start.x, start.y, end.x, end.y])),
  ).toEqual([[0, 1.1, 0, 1.05]]);
});

describe('intro', () => {
  test('pours the same at any frame rate', () => {
    const [slow, quick] = [30, 120].map((framesPerSecond) => {
      const model = new IntroModel(seeded());
      pour(model, 4.1, framesPerSecond);
      return model;
    });
    // The model tells `release` how long ago a ball left the hopper, so its place does not depend
    // on when the frame came.
    expect(slow.ballsLeftProperty.value).toBe(100 - 21);
    expect(slow.histogram.counts).toEqual(quick.histogram.counts);
    expect(slow.fallingBalls[0].position.distance(quick.fallingBalls[0].position)).toBeLessThan(1e-9);
  });

  test('a bin stacks 52 balls, each in a place of its own, and counts on', () => {
    // With 0.9 at every peg each ball hops to the left, and all 100 end in bin 0.
    const model = new IntroModel({ nextDouble: () => 0.9 });
    pour(model, 25);
    // The hopper is empty by now, so this must change nothing.
    model.dropBall();
    expect([model.histogram.counts[0], model.ballsLeftProperty.value, model.isPouringProperty.value]).toEqual([
      100,
      0,
      false,
    ]);
    // Compared as text, since a Set would count two equal vectors as different.
    expect(new Set(model.stackedBalls.map(({ position }) => `${position}`)).size).toBe(52);
    expect(Math.max(...model.stackedBalls.map((ball) => ball.position.y + ball.ballRadius))).toBeLessThan(0);
  });
});

describe('lab', () => {
  test('is out of balls only when the last one has landed', () => {
    const model = new LabModel(seeded());
    model.displayProperty.value = 'paths';
    pour(model, 29.9);
    model.displayProperty.value = 'balls';
    pour(model, 1);
    expect([model.ballsLeftProperty.value, model.isOutOfBallsProperty.value]).toEqual([0, false]);
    // Pouring is switched on again here, but with no balls left the model switches it off in its
    // first step. The time only lets the last balls land.
    pour(model, 4);
    expect([model.histogram.totalProperty.value, model.isOutOfBallsProperty.value]).toEqual([3000, true]);
  });

  test.each([
    ['rowsProperty', 3, 4],
    ['chanceProperty', 0.2, 13],
  ] as const)('a change of %s erases, also the balls on their way', (key, value, bins) => {
    const model = new LabModel(seeded());
    pour(model, 5);
    model[key].value = value;
    expect(model.histogram.counts).toEqual(new Array(bins).fill(0));
    expect([model.fallingBalls, model.ballsLeftProperty.value, model.histogram.meanProperty.value]).toEqual([
      [],
      3000,
      null,
    ]);
  });
});
