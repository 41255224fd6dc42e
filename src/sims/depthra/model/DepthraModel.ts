// A fluid at rest in a pool, under air. In SI units, but volumes are in liters; y = 0 is the rim, and y points up.
//
//   in air:    p = p₀ − k·y·g/g₀,  with the Earth's p₀ and g₀, and k what the Earth's air loses with each meter
//   in fluid:  p = p(surface) + ρ·g·(surface − y)
//
// The fluid cannot be compressed, its flow changes no pressure, and the cave traps no air.
import densityString from 'string!DEPTHRA/density';
import earthString from 'string!DEPTHRA/earth';
import jupiterString from 'string!DEPTHRA/jupiter';
import marsString from 'string!DEPTHRA/mars';
import Bounds2 from '#mox/Bounds2';
import { clamp } from '#mox/scalars';
import Vector2 from '#mox/Vector2';
import NumberProperty from '#pulvo/NumberProperty';
import Property from '#pulvo/Property';
import GravityBody from '#sims/common/gravity/GravityBody';
import GravityChoice from '#sims/common/gravity/GravityChoice';
import Quantity from '#sims/common/Quantity';
import Gauge from '#sims/depthra/model/Gauge';
import Pool from '#sims/depthra/model/Pool';
import Constants from '#sims/hydrel/common/Constants';
import FaucetModel from '#sims/hydrel/common/FaucetModel';

const { EARTH_AIR_PRESSURE, EARTH_GRAVITY, MAX_FLOW_RATE, MAX_POOL_HEIGHT } = Constants;

const METERS_IN_500_FT = 152.4;
const AIR_PRESSURE_LOSS = (EARTH_AIR_PRESSURE - Constants.EARTH_AIR_PRESSURE_AT_500_FT) / METERS_IN_500_FT;

const FAUCET_SCALE = 0.4;

class DepthraModel {
  /** The room beside the pool in which the drain stands. It holds air. */
  static readonly CELLAR = new Bounds2(5.1, -3.98, 7.3, -2);

  readonly bodies = [
    new GravityBody('mars', marsString, Constants.MARS_GRAVITY),
    new GravityBody('earth', earthString, EARTH_GRAVITY),
    new GravityBody('jupiter', jupiterString, Constants.JUPITER_GRAVITY),
  ];
  readonly gravity = new GravityChoice(this.bodies);
  readonly densityProperty = new Quantity(Constants.WATER_DENSITY, {
    label: densityString,
    unit: 'kg/m³',
    range: [Constants.GASOLINE_DENSITY, Constants.HONEY_DENSITY],
    step: 10,
  });
  readonly poolProperty = new Property(Pool.OPEN);
  /** Over the floor. Another pool keeps it. */
  readonly levelProperty = new NumberProperty(2);

  readonly inlet = new FaucetModel(new Vector2(0.55, 0.35), MAX_FLOW_RATE, FAUCET_SCALE);
  readonly drain = new FaucetModel(new Vector2(6.05, -3.52), MAX_FLOW_RATE, FAUCET_SCALE);
  readonly gauges = [new Gauge(new Vector2(4.2, 0.2)), new Gauge(new Vector2(1.6, -2))];

  constructor() {
    this.levelProperty.link((level) => {
      this.inlet.enabled = level < MAX_POOL_HEIGHT;
      this.drain.enabled = level > 0;
    });

    const causes = [this.poolProperty, this.levelProperty, this.densityProperty, this.gravity.gravityProperty];
    for (const gauge of this.gauges) {
      const measure = () => {
        gauge.pressureProperty.value = this.pressureAt(gauge.positionProperty.value);
        gauge.depthProperty.value = this.depthAt(gauge.positionProperty.value);
      };
      gauge.positionProperty.link(measure);
      for (const cause of causes) {
        cause.lazyLink(measure);
      }
    }
  }

  /** The y of the fluid's surface. */
  get surface(): number {
    return Pool.FLOOR + this.levelProperty.value;
  }

  /** Null outside the fluid. */
  depthAt(point: Vector2): number | null {
    const isInFluid =
      this.levelProperty.value > 0 && point.y <= this.surface && this.poolProperty.value.contains(point);
    return isInFluid ? this.surface - point.y : null;
  }

  /** Null in rock. */
  pressureAt(point: Vector2): number | null {
    const g = this.gravity.gravityProperty.value;
    const airPressureAt = (y: number) => EARTH_AIR_PRESSURE - (AIR_PRESSURE_LOSS * y * g) / EARTH_GRAVITY;
    const depth = this.depthAt(point);
    if (depth !== null) {
      return airPressureAt(this.surface) + this.densityProperty.value * g * depth;
    }
    const isInAir = point.y >= 0 || this.poolProperty.value.contains(point) || DepthraModel.CELLAR.containsPoint(point);
    return isInAir ? airPressureAt(point.y) : null;
  }

  step(dt: number): void {
    const gain = (this.inlet.flowRate - this.drain.flowRate) * dt;
    if (gain !== 0) {
      const pool = this.poolProperty.value;
      const volume = clamp(pool.volumeAt(this.levelProperty.value) + gain, 0, pool.volumeAt(MAX_POOL_HEIGHT));
      this.levelProperty.value = pool.levelOf(volume);
    }
  }

  reset(): void {
    const { gravity, densityProperty, poolProperty, levelProperty, inlet, drain, gauges } = this;
    for (const part of [gravity, densityProperty, poolProperty, levelProperty, inlet, drain, ...gauges]) {
      part.reset();
    }
  }
}

export default DepthraModel;
