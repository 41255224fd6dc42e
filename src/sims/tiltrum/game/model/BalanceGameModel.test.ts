/*
 * Tests the game's problems and the way the model runs them, with seeded random numbers so that
 * each run draws the same ones. The first two tests draw many problems straight from the factory
 * and check their ratios, places and frequencies. The others bring a model to one kind of problem
 * with startAt, answer it wrongly, and compare the columns, the crate and the settled plank with
 * what the challenge says.
 */
import { expect, test } from 'vitest';
import Random from '#mox/Random';
import BalanceGameChallengeFactory from '#sims/tiltrum/game/model/BalanceGameChallengeFactory';
import BalanceGameModel from '#sims/tiltrum/game/model/BalanceGameModel';
import type Challenge from '#sims/tiltrum/game/model/Challenge';
import type MassEntryChallenge from '#sims/tiltrum/game/model/MassEntryChallenge';
import type TiltPredictionChallenge from '#sims/tiltrum/game/model/TiltPredictionChallenge';

const createFactory = () => new BalanceGameChallengeFactory(new Random({ seed: 1 }));

/**
 * Places are multiples of 0.25 m: −1.5 · 4 = −6 passes, 0.3 · 4 = 1.2 does not. The middle of the
 * plank is no place.
 */
const isPlace = (distance: number) => Number.isInteger(distance * 4) && distance !== 0 && Math.abs(distance) <= 1.75;
/**
 * Fixed over movable, which is the inverse of the ratio given to generateBalanceChallenge. The
 * lists for balance hold the inverse of each of their entries, so the expected sets stay the same.
 * For a crate it is crate over known mass. Predictions have no movable mass and must not be
 * passed.
 */
const ratioOf = ({ fixedMasses, movableMass }: Challenge) =>
  fixedMasses[0].mass.massValue / movableMass!.mass.massValue;

test.each([
  { level: 0, balance: [0.5, 1, 2], crate: [0.5, 1, 2], loads: 2 },
  { level: 1, balance: [1 / 4, 1 / 3, 2 / 3, 1.5, 3, 4], crate: [1.5, 3], loads: 2 },
  {
    level: 2,
    balance: [1 / 4, 1 / 3, 2 / 3, 1.5, 3, 4],
    crate: [25 / 30, 35 / 30, 1.25, 50 / 30, 1.75, 2.5],
    loads: 4,
  },
])('level $level: 1000 games have its ratios, a solution on the places, and no problem twice', (expected) => {
  const factory = createFactory();
  const games = Array.from({ length: 1000 }, () => factory.generateLevel(expected.level));
  // Two masses at one distance make the set smaller than the solution. A prediction has no movable
  // mass, so 1 lets it pass the last condition.
  const isSound = ({ solution, movableMass }: Challenge) =>
    solution.every(({ distance }) => isPlace(distance)) &&
    new Set(solution.map(({ distance }) => distance)).size === solution.length &&
    (movableMass?.distance ?? 1) > 0;

  // Unsound problems are compared as strings, so that a failure prints them.
  expect(
    games
      .flat()
      .filter((challenge) => !isSound(challenge))
      .map(String),
  ).toEqual([]);
  expect(games.every((game) => new Set(game.map(String)).size === 5)).toBe(true);
  // Problems 0 and 2 are for balancing, 1 is a prediction and 4 has the crate. Equal sets mean
  // that no other ratio occurs and that each expected one does.
  expect(new Set(games.flatMap((game) => [game[0], game[2]].map(ratioOf)))).toEqual(new Set(expected.balance));
  expect(new Set(games.map((game) => ratioOf(game[4])))).toEqual(new Set(expected.crate));
  expect(new Set(games.map((game) => game[1].solution.length))).toEqual(new Set([expected.loads]));
});

test('easy predictions have equal stacks from 0.5 to 1.5 m, and 36 % of them balance', () => {
  const factory = createFactory();
  const challenges = Array.from({ length: 4000 }, () => factory.generateEasyTiltPredictionChallenge());
  const stacks = challenges.map(({ solution }) => solution.map(({ mass }) => mass.massValue).join());
  const distances = challenges.flatMap(({ solution }) => solution.map(({ distance }) => Math.abs(distance)));
  expect(new Set(stacks)).toEqual(new Set(['5,5', '10,10', '15,15', '20,20']));
  expect(new Set(distances)).toEqual(new Set([0.5, 0.75, 1, 1.25, 1.5]));
  // A fifth is mirrored, and of the rest one in five draws the same of the five distances: 0.2 +
  // 0.8 · 0.2 = 0.36.
  expect(Math.abs(challenges.filter(({ answer }) => answer === 'level').length / 4000 - 0.36)).toBeLessThan(0.025);
});

/**
 * Plays the third level, as levels count from 0, and skips to the problem without answering those
 * before it.
 */
function startAt(problemIndex: number): BalanceGameModel {
  const game = new BalanceGameModel(new Random({ seed: 2 }));
  game.startLevel(2);
  while (game.problemIndex < problemIndex) {
    game.next();
  }
  return game;
}

/** The columns after each step of two wrong tries. */
function failTwice(game: BalanceGameModel): string[] {
  // The model does not judge inside submit; the caller passes the verdict, as here.
  const check = () => game.submit(game.isAnswerRight());
  // The first step does nothing, so the list begins with the columns before any check.
  return [() => {}, check, () => game.tryAgain(), check, () => game.showAnswer()].map((step) => {
    step();
    return game.balance.columnStateProperty.value.replace(/Columns?/, '');
  });
}

/**
 * 1200 frames of 1/60 s are 20 s, time for the swinging to die down.
 */
function settle(game: BalanceGameModel): number {
  for (let frame = 0; frame < 1200; frame++) {
    game.step(1 / 60);
  }
  return game.plank.tiltAngle;
}

test('a balance problem can be checked once the mass is on the right, and each check takes the column away', () => {
  const game = startAt(0);
  const { mass, distance } = game.getCurrentChallenge()!.movableMass!;
  game.balance.place(mass, game.plank.freePlaces()[0]);
  expect(game.hasAnswer()).toBe(false);
  // A wrong place on the right, whatever the solution is.
  game.balance.place(mass, distance === 1 ? 1.25 : 1);
  expect(game.hasAnswer()).toBe(true);
  expect(failTwice(game)).toEqual(['single', 'no', 'single', 'no', 'no']);
  expect([game.isAnswerRight(), settle(game)]).toEqual([true, 0]);
});

test('a prediction keeps its columns until the last try is over, and then the plank does as the answer says', () => {
  const game = startAt(1);
  const { answer } = game.getCurrentChallenge() as TiltPredictionChallenge;
  expect(game.hasAnswer()).toBe(false);
  // Wrong for each of the three answers: "level" is met with "left".
  game.tiltPredictionProperty.value = answer === 'left' ? 'right' : 'left';
  expect(game.hasAnswer()).toBe(true);
  expect(failTwice(game)).toEqual(['double', 'double', 'double', 'no', 'no']);
  // A positive angle means that the left end is down.
  expect(Math.sign(settle(game))).toBe({ left: 1, level: 0, right: -1 }[answer]);
});

test('a crate keeps its secret until the answer is shown', () => {
  const game = startAt(4);
  const { crate } = game.getCurrentChallenge() as MassEntryChallenge;
  expect(game.hasAnswer()).toBe(false);
  // Five more than the truth is wrong, yet a value that the steps of 5 can reach.
  game.massValueProperty.value = crate.massValue + 5;
  game.submit(game.isAnswerRight());
  expect([game.gameState, crate.isMystery]).toEqual(['wrong', true]);
  game.showAnswer();
  expect([game.isAnswerRight(), crate.isMystery, settle(game)]).toEqual([true, false, 0]);
});
