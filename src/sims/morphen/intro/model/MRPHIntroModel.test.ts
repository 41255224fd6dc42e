/*
 * Plays the whole model without a view, and checks heat, placing and chunks against fixed numbers.
 * Each test makes a model of its own from a seeded random source, moves things as a hand would,
 * and lets time pass in frames of 1/60 s. Where a heat test puts things somewhere, they land
 * before power or energy is set, so its times count from contact. The last test plays at random,
 * and checks what must hold whatever happens, then that a reset brings back the start.
 */
import { afterEach, describe, expect, it, vi } from 'vitest';
import Random from '#mox/Random';
import Vector2 from '#mox/Vector2';
import MRPHConstants from '#sims/morphen/common/MRPHConstants';
import HeatTransferConstants from '#sims/morphen/common/model/HeatTransferConstants';
import MRPHIntroModel from '#sims/morphen/intro/model/MRPHIntroModel';
import type Thing from '#sims/morphen/intro/model/RectangularThermalMovableModelElement';
import rectangles from '#sims/morphen/intro/model/rectangles';

const createModel = (seed = 1) => new MRPHIntroModel(new Random({ seed }));
const celsius = (thing: Thing) => thing.temperature - 273.15;

/**
 * Time comes in whole frames: 36.43 s are 2186 of them, and 0.14 s are 8.
 */
function pass(model: MRPHIntroModel, seconds: number): void {
  for (let frame = 0; frame < Math.round(60 * seconds); frame++) {
    model.step(1 / 60);
  }
}

/**
 * Leaves the thing in the hand. It falls only after the caller has set `userControlledProperty` to
 * false.
 */
function drag(model: MRPHIntroModel, thing: Thing, x: number, y: number): void {
  thing.userControlledProperty.value = true;
  model.moveThing(thing, model.constrainPosition(thing, new Vector2(x, y)));
}

/** Lifts it as high as it goes, and lets it fall from over x. */
function put(model: MRPHIntroModel, thing: Thing, x: number): void {
  // Straight up first, so that the way across starts above the neighbors. A height of 1 is far
  // over the air's 0.248, and `constrainPosition` cuts it down.
  drag(model, thing, thing.position.x, 1);
  drag(model, thing, x, 1);
  thing.userControlledProperty.value = false;
  pass(model, 1.5);
}

// The spy below sits on an object that all tests share. Left in place, it would cut off the air
// for the tests that follow.
afterEach(() => vi.restoreAllMocks());

describe('heat', () => {
  it('boils water on a full flame after 36.5 s, and keeps it at 100 °C', () => {
    const model = createModel();
    put(model, model.waterBeaker, 0.03);
    model.rightBurner.powerProperty.value = 3000;
    pass(model, 36.43);
    expect(model.waterBeaker.isBoilingProperty.value).toBe(false);
    pass(model, 0.14);
    expect(model.waterBeaker.isBoilingProperty.value).toBe(true);
    // The burner alone would heat its load up to 200 °C, so these 5 s show that the water is held
    // at its boiling point by something else.
    pass(model, 5);
    expect(celsius(model.waterBeaker)).toBeCloseTo(100, 9);
  });

  it('halves the excess of iron on the table in 69.3 s', () => {
    const model = createModel();
    // Iron has 450 J/K, so this is 200 °C. Half of the excess of 180 degrees leaves 110 °C. Three
    // sides of 0.05 m at 30 W/K for each meter pass 4.5 W/K, which gives a time constant of 450 /
    // 4.5 = 100 s, and ln 2 of that is 69.3 s.
    model.ironBlock.energy = 450 * 473.15;
    pass(model, 69.3);
    expect(celsius(model.ironBlock)).toBeCloseTo(110, 1);
  });

  // The end is the mean weighted by heat capacity: iron with 450 J/K at 100 °C and brick with
  // about 210 J/K at 20 °C meet at 74.55 °C. The time constant is their joint capacity, 143 J/K,
  // over the 50 W/K of a contact 0.05 m long.
  it.each([
    { other: 'brick', end: 74.55, timeConstant: 2.864 },
    { other: 'waterBeaker', end: 41.1, timeConstant: 1.656 },
  ] as const)('without air, brings hot iron and the $other to $end °C', ({ other, end, timeConstant }) => {
    vi.spyOn(HeatTransferConstants, 'getHeatTransferFactor').mockImplementation((_, to) => (to === 'air' ? 0 : 1000));
    const model = createModel();
    put(model, model.ironBlock, model[other].position.x + 0.01);
    // Heated only now, after the fall, so that the difference starts at 80 degrees with the two in
    // contact.
    model.ironBlock.energy = 450 * 373.15;
    pass(model, 3);
    expect(celsius(model.ironBlock) - celsius(model[other])).toBeCloseTo(80 * Math.exp(-3 / timeConstant), 1);
    pass(model, 40);
    expect(celsius(model[other])).toBeCloseTo(end, 1);
  });

  it.each([
    [3000, 200],
    [-3000, 0],
  ])('takes both loads of linked burners at %d W no further than %d °C', (power, limit) => {
    const model = createModel();
    put(model, model.oliveOilBeaker, 0.04);
    put(model, model.ironBlock, -0.07);
    model.linkedHeatersProperty.value = true;
    model.rightBurner.powerProperty.value = power;
    // Long enough to get there: 60 s at 3000 W offer 180 kJ, and iron takes 81 kJ from 20 to 200
    // °C.
    pass(model, 60);
    expect(celsius(model.ironBlock)).toBeCloseTo(limit, 1);
    expect(celsius(model.oliveOilBeaker)).toBeCloseTo(limit, 1);
  });
});

it.each([
  [0, 20, 'air'],
  [100, 200, 'flame'],
  [3000, 200, 'flame'],
  [-100, 0, 'ice'],
  [-3000, 0, 'ice'],
])('at %d W a thermometer in the bowl reads %d °C, in the %s', (power, reading, material) => {
  const model = createModel();
  const [inside, above] = model.temperatureAndColorSensors;
  // At 100 W the cone has 0.42 of its size, and a height of 0.02 lies 0.28 of the way up in it. At
  // 3000 W a height of 0.08 is still over the tip, which ends at 0.072.
  for (const [sensor, y] of [
    [inside, 0.02],
    [above, 0.08],
  ] as const) {
    sensor.positionProperty.value = new Vector2(model.leftBurner.bounds.centerX, y);
    sensor.activeProperty.value = true;
  }
  model.leftBurner.powerProperty.value = power;
  // A step of no length brings the readings up to date, but lets no heat flow that would change
  // the air's 20 °C.
  model.step(0);
  expect([inside.readingProperty.value, inside.materialProperty.value]).toEqual([reading, material]);
  expect(above.materialProperty.value).toBe('air');
});

describe('placing', () => {
  it('stops a dragged block at a stand', () => {
    const model = createModel();
    // Below the top of the stand, which is at 0.07, so the brick meets its side.
    drag(model, model.brick, -0.07, 0.01);
    expect(model.brick.bounds.maxX).toBeCloseTo(model.leftBurner.bounds.minX, 9);
  });

  it('lets a beaker pass another on a burner, which it cannot be lifted over', () => {
    const model = createModel();
    put(model, model.waterBeaker, 0.04);
    drag(model, model.oliveOilBeaker, -0.07, 0.1);
    expect(model.oliveOilBeaker.position.distanceXY(-0.07, 0.1)).toBeLessThan(1e-9);
  });

  it('lands a block in the beaker that falls under it', () => {
    const model = createModel();
    const { ironBlock, waterBeaker } = model;
    drag(model, waterBeaker, -0.025, 0.1);
    // As high as a block gets: 0.248 for the top of the air, less its own 0.05.
    drag(model, ironBlock, -0.025, 0.198);
    waterBeaker.userControlledProperty.value = false;
    // Two frames of lead, so the block is let go over a beaker that is already falling.
    pass(model, 1 / 30);
    ironBlock.userControlledProperty.value = false;
    pass(model, 1.5);
    expect(ironBlock.isStackedUpon(waterBeaker)).toBe(true);
  });

  it('slides a beaker off another', () => {
    const model = createModel();
    put(model, model.oliveOilBeaker, 0.16);
    expect(model.oliveOilBeaker.position.y).toBeCloseTo(0, 9);
    expect(model.oliveOilBeaker.position.x).toBeCloseTo(0.229, 2);
  });

  it('raises the water around a block, and carries block and thermometer with the beaker', () => {
    const model = createModel();
    const [sensor] = model.temperatureAndColorSensors;
    put(model, model.ironBlock, 0.12);
    expect(model.waterBeaker.fluidHeightProperty.value).toBeCloseTo(0.085, 9);

    sensor.positionProperty.value = new Vector2(0.148, 0.075);
    sensor.activeProperty.value = true;
    put(model, model.waterBeaker, -0.06);
    // The beaker is let go at −0.06, yet its load ends at −0.07. The stand lifts all by 0.07,
    // which takes the thermometer from 0.075 to 0.145.
    expect(model.ironBlock.position.distanceXY(-0.07, 0.072)).toBeLessThan(1e-9);
    expect(sensor.positionProperty.value.distanceXY(-0.07, 0.145)).toBeLessThan(1e-9);
    expect(sensor.materialProperty.value).toBe('water');
  });
});

describe('chunks', () => {
  it('lie in slices that fill the round glass', () => {
    const { waterBeaker } = createModel();
    const measures = [0, 5].map((index) => {
      const { bounds, zPosition } = waterBeaker.slices[index];
      return [bounds.width, bounds.minY, zPosition].map((length) => length.toFixed(5));
    });
    // Both lie 0.02857 from the middle depth of −0.04, one before it and one behind, so they are
    // equally wide. A quarter of that distance, 0.00714, is their shift down or up.
    expect(measures).toEqual([
      ['0.03918', '-0.00714', '-0.01143'],
      ['0.03918', '0.00714', '-0.06857'],
    ]);
  });

  it.each([1, 2, 3])('can be counted, since none hides the middle of another, from seed %d', (seed) => {
    for (const thing of createModel(seed).things) {
      const drawn = thing.slices
        .flatMap(({ energyChunkList }) => energyChunkList.getArray())
        .map((chunk) => chunk.position.plusXY(0, thing.getDrawnRise(chunk)));
      const distances = drawn.flatMap((point, index) => drawn.slice(0, index).map((other) => other.distance(point)));
      // Nearer than half its size, a chunk would cover the middle of another.
      expect(Math.min(...distances)).toBeGreaterThan(MRPHConstants.CHUNK_SIZE / 2);
    }
  });

  it('leave a block by their drawn distance, all but the last', () => {
    const { brick } = createModel();
    const [atPoint, drawnAtPoint] = brick.slices[0].energyChunkList.getArray();
    const point = new Vector2(1, 1);
    atPoint.positionProperty.value = point;
    // Shifted by a quarter of its depth, which drawing takes back. So this chunk is seen at the
    // point, while the other one only has its position there.
    drawnAtPoint.positionProperty.value = point.plusXY(0, 0.25 * drawnAtPoint.zPositionProperty.value);
    expect(brick.extractEnergyChunkClosestToPoint(point)).toBe(drawnAtPoint);

    const rest = Array.from({ length: 7 }, () => brick.extractEnergyChunkClosestToPoint(point));
    // Of 8 chunks one is gone already. Six more come out, and the seventh call gets null, as the
    // last chunk stays.
    expect(rest.indexOf(null)).toBe(6);
    expect(brick.getNumEnergyChunks()).toBe(1);
  });
});

it.each([1, 2, 3, 4, 8])('keeps energy, counts and clearances through random play from seed %d, and resets', (seed) => {
  const random = new Random({ seed });
  const model = createModel(seed);
  const { things } = model;
  const total = () => things.reduce((sum, { energy }) => sum + energy, model.air.energy);
  const solidsOf = ({ relativePositionTestingBoundsList: solids, position }: Thing) =>
    solids.map((solid) => solid.shifted(position.x, position.y));
  const firstTotal = total();

  for (let turn = 0; turn < 100; turn++) {
    random.sample(model.burners)!.powerProperty.value = random.sample([-3000, 0, 3000, 3000])!;
    // Both picks may be the same thing, and then the set holds just one.
    const hands = new Set([random.sample(things)!, random.sample(things)!]);
    for (const thing of hands) {
      // The range goes a little beyond the air's bounds, so the limits at the edges are tried too.
      drag(model, thing, 0.6 * random.nextDouble() - 0.3, 0.25 * random.nextDouble());
    }
    for (const thing of hands) {
      thing.userControlledProperty.value = false;
      pass(model, 0.1 * random.nextDouble());
    }
    pass(model, 1.5);
    for (const thing of things) {
      const others = things.filter((other) => other !== thing).flatMap(solidsOf);
      others.push(...model.burners.map(({ bounds }) => bounds));
      expect(solidsOf(thing).some((solid) => others.some((other) => rectangles.overlap(solid, other)))).toBe(false);
      expect(thing.supportProperty.value).not.toBeNull();
    }
  }
  // `total` includes the air, so only what came from outside may change it. As a ratio, the
  // tolerance grows with the total.
  expect((total() - model.energyFromOutside) / firstTotal).toBeCloseTo(1, 9);

  // Held apart, high in the air.
  for (const thing of things) {
    thing.userControlledProperty.value = true;
  }
  things.forEach((thing, index) => {
    model.moveThing(thing, new Vector2(0.1 * index - 0.2, 0.1));
  });
  pass(model, 3);
  for (const thing of things) {
    // One chunk stands for 8000 J. A balance of up to 0.6 of a chunk moves none, so the count may
    // be off by one.
    expect(Math.abs(thing.getNumEnergyChunksInElement() - Math.round(thing.energy / 8000))).toBeLessThanOrEqual(1);
  }

  model.reset();
  pass(model, 3);
  // At 20 °C iron holds 450 · 293.15 J, or 16.49 chunks, which rounds to 16.
  expect(things.map((thing) => thing.getNumEnergyChunks())).toEqual([16, 8, 46, 20]);
  expect(things.map(({ position }) => position)).toEqual(createModel().things.map(({ position }) => position));
  expect(total()).toBeCloseTo(firstTotal, 6);
});
