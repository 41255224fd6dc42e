/*
 * Plays whole levels through the public methods of the model, as a page would, and checks the
 * states, points and best times that result.
 */
import { expect, test } from 'vitest';
import GameModel from '#sims/common/game/GameModel';

/**
 * Letter and level make up each problem, so "b1" in a log is the second problem of level 1.
 */
const createGame = () => new GameModel(2, (level) => [...'abcde'].map((letter) => letter + level));

/** Gives each problem so many wrong answers before the right one. */
function playLevel(game: GameModel<string>, level: number, mistakes: number[], seconds = 0): void {
  game.startLevel(level);
  // Time must pass between the start and the last answer, as the clock stands still outside a
  // level.
  game.step(seconds);
  for (const count of mistakes) {
    if (count > 0) {
      game.submit(false);
      game.tryAgain();
    }
    // With a count of 2 this is the second wrong answer, which uses up the tries.
    game.submit(count < 2);
    if (count === 2) {
      game.showAnswer();
    }
    game.next();
  }
}

test('a problem earns 2 points at the first try, 1 at the second, and none once its answer is shown', () => {
  const game = createGame();
  const log: string[] = [];
  // Problem and score are read inside the listener, so the log also proves that both are set
  // before the state changes.
  game.gameStateProperty.lazyLink((state) => log.push(`${game.problemProperty.value} ${state} ${game.score}`));
  playLevel(game, 1, [2, 1, 0, 0, 0]);
  expect(log.slice(0, 11)).toEqual([
    ...['a1 answering 0', 'a1 wrong 0', 'a1 answering 0', 'a1 outOfTries 0', 'a1 showingAnswer 0'],
    ...['b1 answering 0', 'b1 wrong 0', 'b1 answering 0', 'b1 right 1'],
    ...['c1 answering 1', 'c1 right 3'],
  ]);
  // 0 + 1 + 2 + 2 + 2 = 7.
  expect([game.gameState, game.score, game.problemProperty.value]).toEqual(['levelCompleted', 7, null]);
});

test('a best time needs the timer, a full score, and less time than the one before', () => {
  const game = createGame();
  // Times count in whole seconds: 30.7 is kept as 30, and 30.2 also becomes 30, which is not less.
  const rounds = [
    { timer: false, mistakes: 0, seconds: 5, best: null, isNew: false },
    { timer: true, mistakes: 1, seconds: 5, best: null, isNew: false },
    { timer: true, mistakes: 0, seconds: 30.7, best: 30, isNew: true },
    { timer: true, mistakes: 0, seconds: 30.2, best: 30, isNew: false },
    { timer: true, mistakes: 0, seconds: 20, best: 20, isNew: true },
  ];
  for (const { timer, mistakes, seconds, best, isNew } of rounds) {
    game.timerEnabled = timer;
    playLevel(game, 1, [mistakes, 0, 0, 0, 0], seconds);
    expect([game.bestTimes, game.newBestTime]).toEqual([[null, best], isNew]);
  }
  // The level is over, so these seconds are not added.
  game.step(9);
  expect(game.elapsedTime).toBe(20);

  // Resets in the middle of a level, with points scored and the timer on.
  game.startLevel(0);
  game.submit(true);
  game.reset();
  game.step(9);
  expect([game.getValues(), game.bestTimes]).toEqual([createGame().getValues(), [null, null]]);
});
