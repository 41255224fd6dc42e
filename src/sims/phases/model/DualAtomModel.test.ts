/*
 * Checks the motion of the movable atom against figures for distance, speed, energy and period. A
 * fresh model is given a pair and perhaps a starting distance, then driven frame by frame through
 * `step`, and the results are read from the model, its atom and its calculator. Most figures need
 * only agree to 0.1 %; exact equality is kept for what must not change at all.
 */
import { expect, test, vi } from 'vitest';
import atomPairs, { type AtomPair } from '#sims/phases/model/atomPairs';
import DualAtomModel from '#sims/phases/model/DualAtomModel';

function modelOf(pair: AtomPair, distance?: number): DualAtomModel {
  const model = new DualAtomModel();
  model.pairProperty.value = pair;
  // The pair has to be set first, since a new pair sends the atom to the bottom of its well. The
  // test is for `undefined` because 0 is a distance that is used below.
  if (distance !== undefined) {
    model.placeAtom(distance);
  }
  return model;
}

function run(model: DualAtomModel, seconds: number, frameRate = 60): void {
  for (let frame = 0; frame < seconds * frameRate; frame++) {
    model.step(1 / frameRate);
  }
}

/** Within 0.1 %. */
function expectNear(actual: number, expected: number): void {
  expect(Math.abs(actual / expected - 1), `${actual} is not ${expected}`).toBeLessThan(0.001);
}

test.each([
  ['argon', 422.05, -0.010324, 47.03],
  ['oxygen', 121.2, -5.213, 82_690],
] as const)('%s stays at the bottom of its well, where the forces cancel', (name, distance, energy, force) => {
  const model = modelOf(atomPairs[name]);
  const start = model.distanceProperty.value;
  run(model, 2);
  expect(model.distanceProperty.value).toBe(start);
  expectNear(start, distance);
  expectNear(model.ljPotentialCalculator.calculateLjPotential(start), energy);
  // At the bottom (σ/r)⁶ is ½, so the repulsion, 2·½ times the attraction, equals it, and the
  // energy is 4ε·½·(½ − 1) = −ε.
  expectNear(model.attractiveForce, force);
  expectNear(model.repulsiveForce, force);
});

test('neon that is let go at 450 pm swings as the energy integral says, and keeps its energy', () => {
  const model = modelOf(atomPairs.neon, 450);
  const { movableAtom: atom, ljPotentialCalculator: calculator } = model;
  const path: number[] = [];
  atom.positionProperty.lazyLink(({ x }) => path.push(x));
  run(model, 20);

  // Finds the inner turning points. Comparing with `undefined` is false, so neither end of the
  // path counts, and two equal lowest entries count once.
  const turns = path.flatMap((x, step) => (x < path[step - 1] && x <= path[step + 1] ? [step] : []));
  expectNear(path[turns[0]], 313.6);
  // The path gets 100 entries for each of 60 advances a second, hence 6000.
  expectNear((turns[1] - turns[0]) / 6000, 4.157);

  const kinetic = (0.5 * 20.1797 * 1.66054e-27 * (atom.getVx() * 1e-12) ** 2) / 1.602177e-19;
  const gain = kinetic + calculator.calculateLjPotential(atom.getX()) - calculator.calculateLjPotential(450);
  expect(Math.abs(gain)).toBeLessThan(0.002 * calculator.getWellDepth());
});

test('neon that is let go at 290 pm leaves at 259.9 m/s, and is not followed for ever', () => {
  const model = modelOf(atomPairs.neon, 290);
  // (308/290)⁶ is about 1.435, so the atom starts some 2.5 ε above zero and cannot be held by the
  // well.
  run(model, 30);
  expectNear(model.movableAtom.getVx() * 1e-12, 259.9);
  expectNear(model.distanceProperty.value, 5000);
});

test('the frame rate does not change the motion', () => {
  const ends = [30, 60, 120].map((frameRate) => {
    const model = modelOf(atomPairs.oxygen, 200);
    run(model, 1, frameRate);
    return model.distanceProperty.value;
  });
  expect(new Set(ends).size).toBe(1);
});

test('a held atom feels its force but stays, and the force is finite even at no distance', () => {
  const model = modelOf(atomPairs.argon, 0);
  model.motionPaused = true;
  run(model, 0.1);
  expect([model.movableAtom.getX(), model.movableAtom.getVx()]).toEqual([0, 0]);
  expect(model.movableAtom.getAx()).toBeGreaterThan(0);
  expect(model.repulsiveForce).toBe(model.ljPotentialCalculator.calculateRepulsiveLjForce(376 / 8));
});

test('an atom turns round where the energy is that of its start; from σ inward it escapes', () => {
  const model = modelOf(atomPairs.neon, 450);
  run(model, 1);
  expect(model.restDistanceProperty.value).toBe(450);
  // The search goes inward in steps of (450 − 308)/2000 = 0.071 pm and stops just past the true
  // 313.62.
  expectNear(model.approximateEquivalentPotentialDistance(450), 313.56);
  expectNear(model.ljPotentialCalculator.calculateOuterTurningDistance(313.62), 450);
  expect(model.ljPotentialCalculator.calculateOuterTurningDistance(300)).toBe(Infinity);

  const log = vi.spyOn(console, 'log').mockImplementation(() => {});
  expect(model.approximateEquivalentPotentialDistance(340)).toBe(0);
  expect(log).toHaveBeenCalledWith('- Error: Distance value out of range.');
  log.mockRestore();
});

test('the sliders shape only the adjustable pair, whenever they were set', () => {
  const model = modelOf(atomPairs.neon, 600);
  model.adjustableSigmaProperty.value = 450;
  model.adjustableEpsilonProperty.value = 240;
  model.setAdjustableAtomSigma(400);
  expect([model.ljPotentialCalculator.getSigma(), model.distanceProperty.value]).toEqual([308, 600]);

  model.pairProperty.value = atomPairs.adjustable;
  expectNear(model.ljPotentialCalculator.getEpsilon(), 240);
  model.placeAtom(600);
  // 451 is cut to 450, and the atom goes from 600 to 450 · 2^(1/6) = 505.11.
  model.setAdjustableAtomSigma(451);
  expectNear(model.movableAtom.getX(), 505.11);
  expect([model.fixedAtom.radius, model.movableAtom.radius]).toEqual([225, 225]);
});
