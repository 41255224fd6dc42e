// Water falls a meter from a faucet onto the paddles: P = ρ·Q·g·h, of which the wheel gets four fifths.
import flowString from 'string!MORPHEN/flow';
import Dimension2 from '#mox/Dimension2';
import Vector2 from '#mox/Vector2';
import type { ReadOnlyProperty } from '#pulvo/ReadOnlyProperty';
import Quantity from '#sims/common/Quantity';
import MRPHConstants from '#sims/morphen/common/MRPHConstants';
import EnergyType from '#sims/morphen/common/model/EnergyType';
import morphen from '#sims/morphen/morphen';
import type { Leg } from '#sims/morphen/systems/model/EnergySystemElement';
import scene from '#sims/morphen/systems/model/scene';
import WaterDrop from '#sims/morphen/systems/model/WaterDrop';
import WheelDriver from '#sims/morphen/systems/model/WheelDriver';

const { MECHANICAL } = EnergyType;
const { GRAVITY } = MRPHConstants;

/**
 * In meters, from the spout to where the water meets the paddles.
 */
const HEIGHT = 1;
const KILOGRAMS_PER_LITER = 1;
/**
 * In liters a second. At g = 9.8 this gives 122.5 W, of which 98 W reach the wheel.
 */
const MAX_FLOW = 12.5;

// From the spout to the water in the trough.
const TROUGH_DEPTH = (scene.floorY - 26 - scene.faucetSpout.y) / scene.unitsPerMeter;

/**
 * The side of a drop at the greatest flow.
 */
const LARGEST_DROP = 0.19;

// In m/s: the most by which the paddles throw a drop aside.
const SPLASH = 0.9;

class FallingWater extends WheelDriver {
  static readonly HEIGHT = HEIGHT;

  override readonly settingProperty = new Quantity(0, {
    label: flowString,
    unit: 'L/s',
    range: [0, MAX_FLOW],
    step: 0.5,
  });
  /** Their positions count from the spout. */
  readonly drops = new Set<WaterDrop>();

  override readonly turnDirection = -1;
  protected override readonly chunkOrigin = scene.faucetSpout;

  /**
   * Feeds the sine in moveDrop, so that successive drops are thrown aside differently without
   * random numbers.
   */
  private splashCount = 0;

  constructor(energyChunksVisibleProperty: ReadOnlyProperty<boolean>) {
    super({ takes: MECHANICAL, passesOn: MECHANICAL, efficiency: 0.8 }, energyChunksVisibleProperty);
  }

  /**
   * The drops go together with the chunks, so an element that is swapped out or reset leaves no
   * water behind.
   */
  override clearEnergyChunks(): void {
    super.clearEnergyChunks();
    this.drops.clear();
  }

  /**
   * Also moves the water, so it has to run once for each step of time, even with the faucet
   * closed: drops already in the air must finish their fall.
   */
  protected override drawPower(dt: number): number {
    const flow = this.settingProperty.value;
    for (const drop of this.drops) {
      this.moveDrop(drop, dt);
    }
    if (flow > 0) {
      // The root makes a drop's area proportional to the flow. At 2 L/s it is 0.19 × √0.16 =
      // 0.076.
      const size = LARGEST_DROP * Math.sqrt(flow / MAX_FLOW);
      // The position must be a new vector, since moveDrop changes it in place. The velocity may
      // start as the shared zero, because it is replaced and not changed.
      this.drops.add(new WaterDrop(new Vector2(0, 0), Vector2.ZERO, new Dimension2(size, size)));
    }
    return flow * KILOGRAMS_PER_LITER * GRAVITY * HEIGHT;
  }

  protected override getWayIn(): Leg[] {
    return [{ to: scene.faucetSpout.plusXY(0, HEIGHT * scene.unitsPerMeter), form: MECHANICAL }];
  }

  protected override getWayOn(): Leg[] {
    return [{ to: scene.hub, form: MECHANICAL }];
  }

  private moveDrop(drop: WaterDrop, dt: number): void {
    const { position, velocityProperty } = drop;
    // Noted before the move, so that the crossing is found even if one step carries the drop well
    // past the paddles. It happens once for each drop, which keeps falling afterward.
    const wasAbovePaddles = position.y < HEIGHT;
    // This makes a new vector, so the change at the paddles does not touch the one that the
    // property still holds.
    const velocity = velocityProperty.value.plusXY(0, GRAVITY * dt);
    position.addXY(velocity.x * dt, velocity.y * dt);
    if (wasAbovePaddles && position.y >= HEIGHT) {
      // For the first drop the sine is 0, which gives 0.45 × −0.5 = −0.225 m/s.
      const aside = 0.5 * SPLASH * (Math.sin(2.4 * this.splashCount++) - 0.5);
      // Kinetic energy goes with the square of the speed. Keeping √0.2, about 0.45 of it, leaves
      // the drop the fifth that the wheel did not take.
      velocity.setXY(aside, velocity.y * Math.sqrt(1 - this.conversion.efficiency));
    }
    velocityProperty.value = velocity;
    // Deleting from a set during a loop over it does not disturb the loop.
    if (position.y > TROUGH_DEPTH) {
      this.drops.delete(drop);
    }
  }
}

morphen.register('FallingWater', FallingWater);
export default FallingWater;
