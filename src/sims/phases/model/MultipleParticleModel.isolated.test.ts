// Isolated because `nextGaussian` keeps a spare number between calls, and these runs must repeat exactly.
import { describe, expect, test } from 'vitest';
import Random from '#mox/Random';
import MultipleParticleModel from '#sims/phases/model/MultipleParticleModel';
import PhaseState from '#sims/phases/model/PhaseState';
import SubstanceType from '#sims/phases/model/SubstanceType';

const { SOLID, LIQUID, GAS } = PhaseState;
const FRAME = 1 / 60;

function filled(substance: SubstanceType, phase: PhaseState = SOLID): MultipleParticleModel {
  // The seed is fixed for each case, so a failure can be repeated. The constructor and a change of
  // substance each fill the container with a solid already; the last call replaces that with the
  // wanted phase.
  const model = new MultipleParticleModel(new Random({ seed: `${substance} ${phase}` }));
  model.substanceProperty.value = substance;
  model.initializeParticles(phase);
  return model;
}

function run(model: MultipleParticleModel, seconds: number): void {
  for (let frame = 0; frame < seconds * 60; frame++) {
    model.step(FRAME);
  }
}

/** The mean of what is measured four times a second. */
function meanOver(model: MultipleParticleModel, seconds: number, measure: () => number): number {
  let sum = 0;
  for (let sample = 0; sample < 4 * seconds; sample++) {
    run(model, 0.25);
    sum += measure();
  }
  return sum / (4 * seconds);
}

/** Tells the phase as an eye does, over 5 s: are neighbors kept, is there one lump, is the upper half filled? */
function observePhase(model: MultipleParticleModel): PhaseState | string {
  // These arrays are read again after the model has run, so `distance` gives the positions of the
  // moment at which it is called, not those of the start.
  const { x, y, count } = model.moleculeDataSet;
  const all = Array.from({ length: count }, (_, index) => index);
  const distance = (i: number, j: number) => Math.sqrt((x[i] - x[j]) ** 2 + (y[i] - y[j]) ** 2);
  const neighborsOf = (i: number) => all.filter((j) => j !== i && distance(i, j) < 1.8);
  const largestCluster = () => {
    const seen = new Set<number>();
    // Counts a cluster by flooding through neighbors. `seen.add` returns the set, which is truthy,
    // so the sum goes on from 1 for the molecule itself. As `seen` is shared by all starting
    // points, a cluster is counted once, from its first member, and its other members give 0.
    const grow = (i: number): number =>
      seen.has(i) ? 0 : seen.add(i) && neighborsOf(i).reduce((n, j) => n + grow(j), 1);
    return Math.max(...all.map(grow));
  };

  // The neighbors are noted before the 5 s run and looked up after it. Each pair stands here
  // twice, which leaves the share unchanged. The limit of 2.2 afterwards is wider than the 1.8
  // here, so a neighbor that merely vibrates is not taken for lost.
  const pairs = all.flatMap((i) => neighborsOf(i).map((j) => [i, j]));
  let high = 0;
  const lump = meanOver(model, 5, () => {
    // 5 s give 4 · 5 = 20 samples, so dividing by 20 makes `high` a mean like `lump`.
    high += y.filter((height) => height > model.normalizedTotalContainerHeight / 2).length / count / 20;
    return largestCluster() / count;
  });
  const kept = pairs.filter(([i, j]) => distance(i, j) < 2.2).length / pairs.length;

  if (kept > 0.75 && lump > 0.95 && high < 0.02) {
    return SOLID;
  }
  if (kept < 0.7 && lump > 0.8 && high < 0.1) {
    return LIQUID;
  }
  // The limits leave gaps between the phases. What falls into one is returned as text, so that the
  // failed comparison shows the three measured numbers.
  return kept < 0.15 && lump < 0.3 && high > 0.25 ? GAS : `kept ${kept}, lump ${lump}, high ${high}`;
}

/** From the potentials, where the engine knows only their forces. */
function energies({ moleculeDataSet, normalizedContainerWidth: size }: MultipleParticleModel) {
  // The width also stands for the height below, which holds only while the lid is at full height.
  const { x, y, vx, vy, angle, spin, count, kind } = moleculeDataSet;
  const point = (i: number, length: number, turn = 0) => [
    x[i] + length * Math.cos(angle[i] + turn),
    y[i] + length * Math.sin(angle[i] + turn),
  ];
  const distances = (first: number[][], second: number[][]) =>
    first.flatMap(([ax, ay]) => second.map(([bx, by]) => Math.hypot(ax - bx, ay - by)));
  const sitesOf = (i: number) => kind.sites.map((site) => point(i, site));
  const tipsOf = (i: number) => kind.arms.map((turn) => point(i, 0.485, turn));
  const well = (r: number) => 4 * kind.depth * (r ** -8 - r ** -4);
  const nearness = (gap: number) => {
    // A smooth step: 1 up to a gap of 0.5, ½ at 1.5, and 0 from 2.5 on.
    const t = Math.min(1, Math.max(0, (2.5 - gap) / 2));
    return t * t * (3 - 2 * t);
  };

  let kinetic = 0;
  let potential = 0;
  for (let i = 0; i < count; i++) {
    kinetic += (vx[i] ** 2 + vy[i] ** 2 + kind.inertia * spin[i] ** 2) / 2;
    potential += 0.02 * y[i] - 1.3 * nearness(y[i]) - 0.6 * (nearness(x[i]) + nearness(size - x[i]));
    for (const gap of [x[i], y[i], size - x[i], size - y[i]]) {
      // A wall pushes like a spring from a gap of 0.5 inward: at 0.3 it stores 50 · 0.2² = 2.
      potential += 50 * Math.max(0, 0.5 - gap) ** 2;
    }
    for (let j = 0; j < i; j++) {
      for (const r of distances(sitesOf(i), sitesOf(j))) {
        // The potential is cut off at 3 and shifted to be 0 there, so a pair that crosses that
        // distance makes no jump in the energy.
        potential += well(Math.min(r, 3)) - well(3);
      }
      for (const d of distances(tipsOf(i), tipsOf(j))) {
        // Two tips bind with 2.8 where they coincide, with 1.575 at 0.125, and not at all from
        // 0.25 on.
        potential -= 2.8 * Math.max(0, 1 - (d / 0.25) ** 2) ** 2;
      }
    }
  }
  return { kinetic, total: kinetic + potential };
}

describe.each(SubstanceType.VALUES)('$name', (substance) => {
  test.each(PhaseState.VALUES)('is $name after that button', (phase) => {
    const model = filled(substance, phase);
    run(model, 2);
    expect(observePhase(model)).toBe(phase);
  });

  test('melts, freezes and condenses by the temperature alone', () => {
    const after = (model: MultipleParticleModel, seconds: number, multiple: number) => {
      model.setTemperature(multiple);
      run(model, seconds);
      return observePhase(model);
    };
    const block = filled(substance);
    // The array is evaluated from left to right on one block, so each phase starts from the one
    // before. The multiples lie just outside the stretch of 0.96 to 1.04 in which the model melts.
    expect([after(block, 20, 0.95), after(block, 15, 1.05), after(block, 10, 0.9)]).toEqual([SOLID, LIQUID, SOLID]);
    expect(after(filled(substance, GAS), 15, 1.05)).toBe(LIQUID);
  });

  test('stays where it stands, as a solid that nobody touches', () => {
    const model = filled(substance);
    const meanX = () => model.moleculeDataSet.x.reduce((sum, x) => sum + x, 0) / model.moleculeDataSet.count;
    const start = meanX();
    run(model, 30);
    expect(meanX()).toBeCloseTo(start, 1);
  });

  test('keeps its energy without the bath', () => {
    const model = filled(substance, LIQUID);
    run(model, 2);
    const start = energies(model);
    for (let frame = 0; frame < 600; frame++) {
      // Stepping the calculator directly leaves out the heat bath, which would add or remove
      // energy.
      model.moleculeForceAndMotionCalculator.step(FRAME);
    }
    // Measured against the kinetic energy, because the total includes negative potentials and
    // could lie near 0.
    const drift = Math.abs(energies(model).total - start.total) / start.kinetic;
    expect(drift).toBeLessThan(substance === SubstanceType.WATER ? 0.05 : 0.02);
  });

  test('as a gas presses about twice as hard in half the room, and bursts the lid in a quarter', () => {
    const model = filled(substance, GAS);
    const loadAt = (share: number) => {
      model.targetContainerHeightProperty.value = share * 9000;
      // The pressure is smoothed over 1 s, so these 5 s let the reading of the previous height
      // fade before the mean is taken.
      run(model, 5);
      return meanOver(model, 10, () => model.loadProperty.value);
    };
    const full = loadAt(1);
    expect(full).toBeGreaterThan(0.1);
    expect(full).toBeLessThan(0.3);
    const ratio = loadAt(0.5) / full;
    expect(ratio).toBeGreaterThan(1.6);
    expect(ratio).toBeLessThan(3.3);
    expect(model.isExplodedProperty.value).toBe(false);
    // Comes last, as a burst lid would spoil any further reading.
    loadAt(0.25);
    expect(model.isExplodedProperty.value).toBe(true);
  });
});

test('at 100 K the attraction alone decides the phase of the adjustable atom', () => {
  const model = filled(SubstanceType.ADJUSTABLE_ATOM);
  model.temperatureSetPointProperty.value = 100;
  // The adjustable atom melts at 0.7 ε and is critical at 1.26 ε. For 120 that is 84 and 151 K, so
  // 100 K gives a liquid; for 200 it melts only at 140 K; for 40 even the critical point, 50 K, is
  // passed.
  const observed = [120, 200, 40].map((epsilon) => {
    model.adjustableEpsilonProperty.value = epsilon;
    run(model, 15);
    expect(model.getEpsilon()).toBeCloseTo(epsilon);
    return observePhase(model);
  });
  expect(observed).toEqual([LIQUID, SOLID, GAS]);
});

test('four minutes of wild play leave every molecule in the container, or above an open one', () => {
  const model = filled(SubstanceType.NEON);
  const random = new Random({ seed: 1 });
  // Takes either end of the range as often as a value between them, since the extremes strain the
  // engine most.
  const anyOf = ({ min, max }: { min: number; max: number }) =>
    random.sample([min, max, min + random.nextDouble() * (max - min)])!;
  const { temperatureSetPointProperty, targetContainerHeightProperty, adjustableEpsilonProperty } = model;
  const actions = [
    ...[temperatureSetPointProperty, targetContainerHeightProperty, adjustableEpsilonProperty].map(
      (property) => () => property.set(anyOf(property.range!)),
    ),
    () => model.initializeParticles(random.sample(PhaseState.VALUES)!),
    () => model.returnLid(),
  ];

  let worst = 0;
  for (let frame = 0; frame < 240 * 60; frame++) {
    if (frame % (48 * 60) === 0) {
      model.substanceProperty.value = SubstanceType.VALUES[frame / (48 * 60)];
    } else if (frame % 40 === 0) {
      random.sample(actions)!();
    }
    model.step(FRAME);
    const lid = model.isExplodedProperty.value ? Infinity : model.normalizedContainerHeight;
    for (const { x, y } of model.moleculeDataSet.getMoleculeCenterOfMassPositions()) {
      // Written as a negation so that a `NaN` height is not skipped: it makes `worst` `NaN`, which
      // fails the comparison at the end. With the lid off, `y - lid` is −Infinity and drops out.
      if (!(y > model.escapeHeight)) {
        worst = Math.max(worst, -x, -y, x - model.normalizedContainerWidth, y - lid);
      }
    }
  }
  expect(worst).toBeLessThanOrEqual(0.5);
});

describe('the returned lid', () => {
  /** Ten molecules of oxygen in a burst container, of which the first stand at these shares of its size. */
  function burst(...places: [x: number, y: number][]): MultipleParticleModel {
    const model = filled(SubstanceType.DIATOMIC_OXYGEN);
    const molecules = model.moleculeDataSet;
    while (molecules.count > 10) {
      // Removing index 10 until ten are left keeps the first ten, whose places are set next.
      molecules.removeMolecule(10);
    }
    places.forEach(([x, y], index) => {
      molecules.x[index] = x * model.normalizedContainerWidth;
      molecules.y[index] = y * model.normalizedContainerWidth;
    });
    model.setContainerExploded(true);
    return model;
  }
  const stateOf = (model: MultipleParticleModel) => [
    model.moleculeDataSet.getNumberOfMolecules(),
    model.particles.length,
    Math.round(model.temperatureSetPointProperty.value),
    model.isExplodedProperty.value,
  ];

  test('drops what is outside and makes gas of the rest; what is on the edge stays', () => {
    // The first, second and fourth are outside and go; the third, exactly on the edge, stays. That
    // leaves 7 molecules of two atoms.
    const model = burst([-0.1, 0.5], [0.5, 1.1], [1, 0.5], [1.1, 2]);
    model.returnLid();
    expect(stateOf(model)).toEqual([7, 14, 232, false]);
  });

  test('leaves the phase alone when nothing has escaped', () => {
    const model = burst([0, 0.5]);
    model.returnLid();
    expect(stateOf(model)).toEqual([10, 20, 33, false]);
  });

  test('can close an empty container, which a phase button fills again', () => {
    const model = burst(...Array.from({ length: 10 }, (): [number, number] => [0.5, 2]));
    run(model, 0.1);
    model.returnLid();
    // Steps the engine with no molecules at all; the pressure must come out as 0, not `NaN`.
    run(model, 0.1);
    expect([model.particles.length, model.getModelPressure()]).toEqual([0, 0]);
    model.initializeParticles(LIQUID);
    expect(stateOf(model)).toEqual([90, 180, 57, false]);
  });
});

test('a substance that is not in the table is refused', () => {
  const model = filled(SubstanceType.NEON);
  // The right name is not enough: the value must be one of the listed substances itself. The
  // property has already taken it when the listener throws, so `getSigma` is refused as well.
  expect(() => model.substanceProperty.set({ name: 'NEON' })).toThrow('unsupported substance');
  expect(() => model.getSigma()).toThrow('unsupported substance');
});
