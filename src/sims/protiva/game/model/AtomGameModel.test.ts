/*
 * Plays seeded levels from start to end and checks the drawn problems against the rules of their
 * level, then tests the pool and the written sums on their own. The first test never answers
 * through the game: it reveals and spoils each problem's entries directly. The fixed seeds make
 * every run draw the same atoms, so a failure can be repeated.
 */
import { expect, test } from 'vitest';
import Random from '#mox/Random';
import NumberAtom from '#nuklo/model/NumberAtom';
import AtomGameModel from '#sims/protiva/game/model/AtomGameModel';
import AtomValuePool from '#sims/protiva/game/model/AtomValuePool';
import type PRVGameProblem from '#sims/protiva/game/model/PRVGameProblem';
import problemKinds from '#sims/protiva/game/model/problemKinds';
import writeWorking from '#sims/protiva/game/model/writeWorking';
import describe from '#sims/protiva/model/describe';

function problemsOf(game: AtomGameModel, level: number): PRVGameProblem[] {
  const problems = [];
  for (game.startLevel(level); game.isPlaying; game.next()) {
    problems.push(game.problemProperty.value!);
  }
  return problems;
}

test('1000 levels keep their rules, and each problem takes its own answer alone', () => {
  const game = new AtomGameModel(new Random({ seed: 1 }));
  const seen = new Set<unknown>();
  for (let round = 0; round < 1000; round++) {
    // Levels count from 0 here, and each gets 250 of the rounds.
    const level = round % 4;
    const problems = problemsOf(game, level);
    const kindCount = [2, 4, 2, 3][level];
    // A level goes through all its kinds before one repeats, so its first few problems must all
    // differ in class.
    expect(new Set(problems.slice(0, kindCount).map(({ constructor: kind }) => kind)).size).toBe(kindCount);
    expect(new Set(problems.map(({ answerAtom }) => answerAtom)).size).toBe(5);
    // The second charge problem must be about an ion. In levels that never ask for a charge alone
    // the lookup gives undefined, which passes.
    expect(problems.filter(({ asked }) => asked === 'charge')[1]?.answerAtom.chargeProperty.value).not.toBe(0);

    for (const problem of problems) {
      seen.add(problem.constructor);
      expect(problem.answerAtom.protonCountProperty.value).toBeLessThanOrEqual(problem.shown === 'schematic' ? 6 : 10);
      expect(problem.askedNumbers).toHaveLength(level === 3 ? 3 : 1);
      problem.reveal();
      expect(problem.isAnswerRight()).toBe(true);
      for (const name of problem.askedNumbers) {
        const entry = problem.entries[`${name}Property`];
        // One step toward 0, or from 0 up to 1, is wrong but within the entry's range: 3 becomes
        // 2, −1 becomes 0. The reveal at the end mends it, so each number is tested as the only
        // wrong one.
        entry.value += entry.value > 0 ? -1 : 1;
        expect(problem.isAnswerRight()).toBe(false);
        problem.reveal();
      }
    }
  }
  expect(seen).toEqual(new Set(Object.values(problemKinds)));
});

test('the pool prefers fresh atoms, falls back on used ones, and fails without a change', () => {
  const pool = new AtomValuePool(new Random({ seed: 1 }));
  const pick = () => pool.getRandomAtomValue(7, 9, true);
  const namesOfPicks = () => [...new Set(Array.from({ length: 40 }, () => describe.name(pick())))].sort();
  // The maximum of 9 is excluded, which leaves the ions with 7 and 8 protons.
  expect(namesOfPicks()).toEqual(['Nitrogen-14', 'Oxygen-16']);
  pool.markAsUsed(pick());
  // One of the two is used up, so all 40 picks give the other. Once both are used, they come back
  // together.
  expect(namesOfPicks()).toHaveLength(1);
  pool.markAsUsed(pick());
  expect(namesOfPicks()).toEqual(['Nitrogen-14', 'Oxygen-16']);

  // The pool has neon only as neutral atoms. Below, a range from 3 to 3 is empty.
  expect(() => pool.getRandomAtomValue(10, 11, true)).toThrow(
    'Error: No atoms found that match the specified criteria',
  );
  expect(() => pool.getRandomAtomValue(3, 3, false)).toThrow('No atoms found');
  // The 29 values are 20 neutral atoms and 9 ions. Two were marked; picks and failures moved none.
  expect([pool.remainingAtomValues.length, pool.usedAtomValues.length]).toEqual([27, 2]);
});

test.each([
  ['CountsToChargeProblem', '8 protons − 10 electrons = −2', true],
  ['SchematicToMassNumberProblem', '8 protons + 9 neutrons = 17', false],
  ['SymbolToCountsProblem', '8 protons; 17 − 8 = 9 neutrons; 8 − (−2) = 10 electrons', false],
] as const)('%s is worked as "%s"', (kind, working, canBeCheckedAtOnce) => {
  const problem = new problemKinds[kind](new NumberAtom(8, 9, 10));
  // The sums are joined by an em space, which \s also matches. Nothing has been touched yet, so
  // only the charge problem can be checked.
  expect([writeWorking(problem).replace(/\s/g, ' '), problem.canBeChecked]).toEqual([working, canBeCheckedAtOnce]);
});
