/*
 * Checks the model from outside: each test case builds its own DepthraModel, sets its properties
 * or steps it, and reads the first gauge, the level or the faucets. No test asks a gauge to
 * measure, as the model does that whenever the gauge moves or the pool, level, density or gravity
 * changes.
 */
import { expect, it } from 'vitest';
import Vector2 from '#mox/Vector2';
import DepthraModel from '#sims/depthra/model/DepthraModel';
import Pool from '#sims/depthra/model/Pool';

const POOLS = { open: Pool.OPEN, cave: Pool.CAVE };

function read(model: DepthraModel, x: number, y: number) {
  const [gauge] = model.gauges;
  gauge.moveTo(new Vector2(x, y));
  const pressure = gauge.pressureProperty.value;
  // Math.round(null) would be 0, so the && hands null through and rock stays apart from a
  // pressure.
  return { pressure: pressure && Math.round(pressure), depth: gauge.depthProperty.value };
}

it.each([
  ['earth', 1000, 2, 120937],
  ['jupiter', 1420, 3, 207399],
  ['mars', 700, 3, 109116],
])(
  'on %s, %i kg/m³ standing %i m high press on the floor of either pool with %i Pa',
  (kind, density, level, pressure) => {
    for (const pool of Object.values(POOLS)) {
      const model = new DepthraModel();
      // The gauge is placed before the rest changes, so it has to measure again each time. On
      // Earth the air at y = −1 gives 101337 Pa and the water adds 1000 · 9.8 · 2 = 19600 Pa.
      model.gauges[0].moveTo(new Vector2(4, -3));
      model.poolProperty.value = pool;
      model.levelProperty.value = level;
      model.densityProperty.value = density;
      model.gravity.bodyProperty.value = model.bodies.find((body) => body.kind === kind)!;
      expect(model.gauges[0].pressureProperty.value).toBeCloseTo(pressure, 0);
    }
  },
);

it.each([
  ['high in the air', 2, 4, 152.4, 99490, null],
  ['in the shaft, over the water', 2, 1, -0.5, 101331, null],
  ['under the roof', 2, 4, -2, 111137, 1],
  ['under the roof, over the water', 0.5, 4, -2, 101349, null],
  ['on the dry floor', 0, 4, -3, 101361, null],
  ['pushed a little into the floor', 2, 4, -3.08, 120937, 2],
  ['beside the drain', 2, 7, -3, 101361, null],
  ['in the roof', 2, 4, -1.5, null, null],
  ['under the floor', 2, 4, -3.1, null, null],
])('a gauge at the cave, %s', (_place, level, x, y, pressure, depth) => {
  const model = new DepthraModel();
  model.poolProperty.value = Pool.CAVE;
  model.levelProperty.value = level;
  expect(read(model, x, y)).toEqual({ pressure, depth });
});

it.each([
  ['open', 7.5, 30],
  ['open', 7.5, 120],
  ['cave', 4.5, 60],
] as const)('the %s pool fills and drains in %f s at %i frames a second', (name, seconds, frameRate) => {
  const model = new DepthraModel();
  model.poolProperty.value = POOLS[name];
  model.levelProperty.value = 0;
  for (const [faucet, level] of [
    [model.inlet, 3],
    [model.drain, 0],
  ] as const) {
    faucet.flowRate = faucet.maxFlowRate;
    // It stops one step short of the end, where the faucet must still be enabled: 224 steps for
    // 7.5 s at 30 frames a second.
    for (let frame = 1; frame < seconds * frameRate; frame++) {
      model.step(1 / frameRate);
    }
    expect(faucet.enabled).toBe(true);
    // Slightly longer than a frame, so that rounding in the summed steps cannot leave the level
    // just short of its limit.
    model.step(1.001 / frameRate);
    expect([model.levelProperty.value, faucet.enabled, faucet.flowRate]).toEqual([level, false, 0]);
  }
  // Draining has enabled the inlet again, but not opened it.
  expect(model.inlet.getValues()).toEqual({ enabled: true, flowRate: 0 });
});

it('is as new after a reset while it drains', () => {
  const model = new DepthraModel();
  model.poolProperty.value = Pool.CAVE;
  model.gravity.bodyProperty.value = model.bodies[0];
  model.densityProperty.value = 700;
  model.drain.flowRate = 5000;
  model.step(1);
  model.reset();
  model.step(1);
  // This point is rock at the cave, but 0.5 m under the surface of the new model's open pool. A
  // flow rate that outlived the reset would show in the depth.
  expect(read(model, 4, -1.5)).toEqual(read(new DepthraModel(), 4, -1.5));
});
