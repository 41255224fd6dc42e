import { describe, expect, it } from 'vitest';
import Bounds2 from '#mox/Bounds2';
import Random from '#mox/Random';
import Vector2 from '#mox/Vector2';
import ChargeTracker from '#sims/voxen/model/ChargeTracker';
import VoxenModel from '#sims/voxen/model/VoxenModel';

type Charge = [charge: number, x: number, y: number];

const at = (x: number, y: number) => new Vector2(x, y);
const pair = (right: number): Charge[] => [
  [1, -0.25, 0],
  [right, 0.25, 0],
];
const square = (sign: number): Charge[] => [
  [1, 0.25, 0.25],
  [sign, -0.25, 0.25],
  [1, -0.25, -0.25],
  [sign, 0.25, -0.25],
];

function arrange(charges: Charge[]): VoxenModel {
  const model = new VoxenModel();
  model.activeChargedParticles.clear();
  for (const [charge, x, y] of charges) {
    model.addCharge(charge, at(x, y));
  }
  return model;
}

function draw(model: VoxenModel, position: Vector2) {
  model.addElectricPotentialLine(position);
  const line = model.electricPotentialLines.getArray().at(-1)!;
  return { ...line, extent: line.points.reduce((bounds, point) => bounds.withPoint(point), Bounds2.NOTHING) };
}

describe('field and potential', () => {
  it.each<[string, Charge[], Vector2, number, Vector2]>([
    ['no charge', [], at(0.5, 0), 0, at(0, 0)],
    ['one charge', [[1, 0, 0]], at(0.3, 0.4), 17.975, at(21.57, 28.76)],
    ['like charges', pair(1), at(0, 0), 71.9, at(0, 0)],
    ['unlike charges', pair(-1), at(0, 0), 0, at(287.6, 0)],
  ])('follow Coulomb’s law for %s', (_, charges, point, volts, field) => {
    const model = arrange(charges);
    expect(model.getElectricPotential(point)).toBeCloseTo(volts, 2);
    expect(model.getElectricField(point).distance(field)).toBeLessThan(0.01);
  });

  it('gives a huge field on a charge, to which only later charges add', () => {
    const model = arrange(pair(1));
    expect(model.getElectricField(at(0.25, 0)).x).toBeCloseTo(8.98755e7, 2);
    expect(model.getElectricField(at(-0.25, 0)).x).toBeCloseTo(8.98755e7 - 35.95, 2);
  });

  it('keeps a sensor’s reading fresh, and blank on a charge', () => {
    const model = new VoxenModel();
    const { isActiveProperty, positionProperty, readingProperty } = model.electricPotentialSensor;
    isActiveProperty.value = true;
    positionProperty.value = at(0.029, 0);
    expect(readingProperty.value).toBeNull();
    model.activeChargedParticles.get(0).positionProperty.value = at(1.029, 0);
    expect(readingProperty.value).toBeCloseTo(8.98755);
  });
});

describe('a line of equal potential', () => {
  it('is a circle round one charge', () => {
    const { points, isClosed } = draw(new VoxenModel(), at(0.5, 0));
    const length = points.reduce((sum, point, index) => sum + point.distance(points.at(index - 1)!), 0);
    expect(isClosed).toBe(true);
    expect(Math.abs(length / Math.PI - 1)).toBeLessThan(0.001);
  });

  it('is a whole figure eight through the saddle between like charges', () => {
    const { isClosed, extent } = draw(arrange(pair(1)), at(0, 0));
    expect(isClosed).toBe(true);
    expect(extent.minX).toBeCloseTo(-0.4045, 3);
    expect(extent.maxX).toBeCloseTo(0.4045, 3);
  });

  it.each([
    ['unlike charges', pair(-1), at(0, 0)],
    ['a square of alternating charges', square(-1), at(0, 0.25)],
  ])('runs straight from bound to bound between %s', (_, charges, position) => {
    const { extent } = draw(arrange(charges), position);
    expect(extent.width).toBeLessThan(1e-4);
    expect([extent.minY < -2, extent.maxY > 5]).toEqual([true, true]);
  });

  it.each<[string, Charge[]]>([
    ['amid four equal charges', square(1)],
    ['where two charges cancel', [1, -1].map((charge) => [charge, 0.5, 0])],
  ])('has no points %s', (_, charges) => {
    expect(draw(arrange(charges), at(0, 0)).points).toEqual([]);
  });

  it('closes or leaves at both ends, and keeps its potential, in random arrangements', () => {
    const random = new Random({ seed: 1 });
    const spread = (size: number) => size * (2 * random.nextDouble() - 1);
    for (let round = 0; round < 200; round++) {
      const model = arrange(
        Array.from({ length: 1 + (round % 20) }, () => [Math.sign(spread(1)), spread(1), spread(1)]),
      );
      const position = at(spread(1), spread(1));
      if (model.canAddElectricPotentialLine(position)) {
        const { points, isClosed, electricPotential } = draw(model, position);
        const ends = [points[0], points.at(-1)!];
        expect(isClosed || !ends.some((end) => model.enlargedBounds.containsPoint(end))).toBe(true);
        const errors = points.map((point) => Math.abs(model.getElectricPotential(point) - electricPotential));
        expect(Math.max(...errors)).toBeLessThan(0.001);
      }
    }
  });

  it('is refused without a charge and on one', () => {
    for (const model of [arrange([]), arrange([[1, 0.029, 0]])]) {
      model.addElectricPotentialLine();
      expect(model.electricPotentialLines.length).toBe(0);
    }
  });

  it.each<[string, (model: VoxenModel) => void, number]>([
    ['a charge comes', (model) => model.addCharge(-1), 0],
    ['a charge leaves', (model) => model.activeChargedParticles.pop(), 0],
    ['a smaller window moves a charge', (model) => model.keepWithin(new Bounds2(0, -1, 1, 1)), 0],
    ['a smaller window moves nothing', (model) => model.keepWithin(new Bounds2(-1, -1, 1, 1)), 1],
  ])('lasts only as long as its field: %s', (_, change, linesLeft) => {
    const model = arrange(pair(1));
    draw(model, at(0, 0.5));
    change(model);
    expect(model.electricPotentialLines.length).toBe(linesLeft);
  });
});

it('tracks one change for each charge, from those that were there first until it is disposed', () => {
  const model = new VoxenModel();
  const particles = model.activeChargedParticles;
  const first = particles.get(0);
  const tracker = new ChargeTracker(particles);
  expect(tracker.takeChanges()).toEqual([{ charge: 1, from: null, to: at(0, 0) }]);

  first.positionProperty.value = at(1, 0);
  first.positionProperty.value = at(2, 0);
  particles.remove(model.addCharge(-1));
  expect(tracker.takeChanges()).toEqual([{ charge: 1, from: at(0, 0), to: at(2, 0) }]);

  tracker.dispose();
  first.positionProperty.value = at(3, 0);
  model.addCharge(1);
  expect(tracker.takeChanges()).toEqual([]);
});
