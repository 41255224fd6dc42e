/*
 * Runs the model without a view, in frames of 1/60 s, and checks what comes out at the far end of
 * the chain. Powers are compared with worked figures, and chunks are counted by the form in which
 * they leave the bulb, so that the two accounts of the same energy have to agree. Other cases
 * cover the cyclist's store, the change of source, chunks handed over twice and the shape of a
 * drop. Each test builds what it needs afresh, so none depends on another.
 */
import { expect, it } from 'vitest';
import Dimension2 from '#mox/Dimension2';
import Vector2 from '#mox/Vector2';
import EnergyChunk from '#sims/morphen/common/model/EnergyChunk';
import SystemsModel from '#sims/morphen/systems/model/SystemsModel';
import WaterDrop from '#sims/morphen/systems/model/WaterDrop';

/**
 * Rounds to whole frames: 0.52 s becomes 31 of them, just over half a second.
 */
function pass(model: SystemsModel, seconds: number): void {
  for (let frame = 0; frame < Math.round(60 * seconds); frame++) {
    model.step(1 / 60);
  }
}

// The kettle's row shows the chain: 1000 W of heat give the wheel 100 W, the generator passes on
// 90 W, and 5 % of that is 4.5 W of light.
it.each([
  { source: 'cyclist', setting: 100, bulb: 'incandescentBulb', taken: 400, light: 4.5 },
  { source: 'cyclist', setting: 100, bulb: 'fluorescentBulb', taken: 400, light: 22.5 },
  { source: 'teaKettle', setting: 1000, bulb: 'incandescentBulb', taken: 1000, light: 4.5 },
  { source: 'fallingWater', setting: 12.5, bulb: 'fluorescentBulb', taken: 122.5, light: 22.05 },
] as const)(
  'makes $light W of light from the $source, in watts and in chunks',
  ({ setting, taken, light, ...names }) => {
    const model = new SystemsModel();
    const source = model[names.source];
    const bulb = model[names.bulb];
    const lastForms: string[] = [];
    // A chunk's form on removal tells how it ended, as light or as something else. The listener
    // has to be there before any time passes.
    bulb.energyChunkList.addItemRemovedListener((chunk) => lastForms.push(chunk.energyType));
    model.sources.chosenProperty.value = source;
    model.bulbs.chosenProperty.value = bulb;
    source.settingProperty.value = setting;

    pass(model, 50);
    expect(source.powerProperty.value).toBeCloseTo(taken, 9);
    expect(bulb.usefulPower).toBeCloseTo(light, 9);

    source.settingProperty.value = 0;
    // With the setting at 0 no new chunks begin, and 8 s let those on their way reach their end.
    pass(model, 8);
    // 50 s of chunks of 50 J: one for each watt.
    expect(Math.abs(lastForms.filter((form) => form === 'LIGHT').length - light)).toBeLessThanOrEqual(1);
    expect([source, model.generator, bulb].map(({ energyChunkList }) => energyChunkList.length)).toEqual([0, 0, 0]);
  },
);

it('gets the very first chunk through to the light', () => {
  const model = new SystemsModel();
  model.cyclist.settingProperty.value = 5;
  // WheelDriver's countdown starts at 0, so the first tick with any power already sends a chunk
  // off.
  pass(model, 4.5);
  expect(model.incandescentBulb.energyChunkList.get(0).energyType).toBe('LIGHT');
});

it('stops the cyclist after 60 s at 100 W, until she eats', () => {
  const model = new SystemsModel();
  const powerAfter = (seconds: number) => {
    pass(model, seconds);
    return model.generator.powerProperty.value;
  };
  model.cyclist.settingProperty.value = 100;
  // The calls run in order on one model, so the samples are at 59.95 s and 60.05 s, on either side
  // of the limit.
  expect([powerAfter(59.95), powerAfter(0.1)]).toEqual([100, 0]);
  model.cyclist.eat();
  // The setting is still 100, so the meal alone has to bring the power back.
  expect(powerAfter(0.1)).toBe(100);
});

it('clears the source that is put away, and fades it in half a second', () => {
  const model = new SystemsModel();
  const { cyclist, teaKettle } = model;
  cyclist.settingProperty.value = 100;
  pass(model, 2);
  model.sources.chosenProperty.value = teaKettle;
  // Read after the choice but before time passes, to show that a source put away uses up nothing
  // more.
  const store = cyclist.storeProperty.value;
  pass(model, 0.52);
  expect([cyclist.energyChunkList.length, cyclist.storeProperty.value]).toEqual([0, store]);
  expect([cyclist.opacityProperty.value, teaKettle.opacityProperty.value]).toEqual([0, 1]);
  expect(model.belt.isVisibleProperty.value).toBe(false);
});

it('lists a chunk that a bulb is handed only once', () => {
  const { incandescentBulb: bulb, energyChunksVisibleProperty } = new SystemsModel();
  const [a, b] = [1, 2].map((x) => new EnergyChunk('ELECTRICAL', new Vector2(x, 0), energyChunksVisibleProperty));
  bulb.injectEnergyChunks([b]);
  // `b` is waiting already and `a` comes twice, yet each is listed once, in the order of first
  // arrival.
  bulb.injectEnergyChunks([a, b, a]);
  expect(bulb.incomingEnergyChunks.map(({ position }) => position.x)).toEqual([2, 1]);
});

it('stretches a drop from its size at rest, however often it gets a speed', () => {
  const drop = new WaterDrop(new Vector2(0, 0), new Vector2(0, 20), new Dimension2(2, 2));
  // The same speed again: 20 m/s stretch by 1 + 0.05 × 20 = 2. Starting from the stretched size
  // would give 0.5 by 8.
  drop.velocityProperty.value = new Vector2(20, 0);
  expect([drop.size.width, drop.size.height]).toEqual([1, 4]);
});
