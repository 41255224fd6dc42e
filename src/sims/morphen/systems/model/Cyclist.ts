// She turns a quarter of her food's energy into work on the pedals, until none is left.
import pedalingString from 'string!MORPHEN/pedaling';
import NumberProperty from '#pulvo/NumberProperty';
import type { ReadOnlyProperty } from '#pulvo/ReadOnlyProperty';
import Quantity from '#sims/common/Quantity';
import EnergyType from '#sims/morphen/common/model/EnergyType';
import morphen from '#sims/morphen/morphen';
import type { Leg } from '#sims/morphen/systems/model/EnergySystemElement';
import scene from '#sims/morphen/systems/model/scene';
import WheelDriver from '#sims/morphen/systems/model/WheelDriver';

const { CHEMICAL, MECHANICAL } = EnergyType;

/**
 * In joules. At the highest setting of 100 W she draws 400 W, so this lasts for 60 s.
 */
const FULL_STORE = 24_000;

class Cyclist extends WheelDriver {
  static readonly FULL_STORE = FULL_STORE;

  /** The watts that she gives. */
  override readonly settingProperty = new Quantity(0, { label: pedalingString, unit: 'W', range: [0, 100], step: 5 });
  /** In joules. */
  readonly storeProperty = new NumberProperty(FULL_STORE);

  override readonly turnDirection = -1;
  protected override readonly chunkOrigin = scene.bicycle.plusXY(-2, -250);

  constructor(energyChunksVisibleProperty: ReadOnlyProperty<boolean>) {
    // With this efficiency one chunk in four goes on to the belt, and the others rise as heat.
    super({ takes: CHEMICAL, passesOn: MECHANICAL, efficiency: 0.25 }, energyChunksVisibleProperty);
  }

  /**
   * Fills the store up to its initial value, however much was left.
   */
  eat(): void {
    this.storeProperty.reset();
  }

  override reset(): void {
    super.reset();
    this.eat();
  }

  protected override drawPower(dt: number): number {
    const store = this.storeProperty.value;
    // The setting is what she gives, so what she draws is four times that: 60 W on the pedals take
    // 240 W of food. With an empty store it is 0, whatever the setting.
    const power = store > 0 ? this.settingProperty.value / this.conversion.efficiency : 0;
    // The limit keeps the last step from taking the store below 0, so the next one finds it empty
    // and draws nothing.
    this.storeProperty.value = Math.max(0, store - power * dt);
    return power;
  }

  /** To the muscles of the thigh. */
  protected override getWayIn(): Leg[] {
    return [{ to: scene.bicycle.plusXY(30, -186), form: CHEMICAL }];
  }

  /** Down the leg, along the chain and along the belt. */
  protected override getWayOn(): Leg[] {
    const { bicycle, rearHub, hub, rearPulleyRadius, pulleyRadius } = scene;
    // A unit vector at right angles to the line between the two hubs. Scaled by each radius, it
    // gives a point on the rim of each pulley, both on the same side, so the chunks follow one
    // stretch of the belt.
    const side = hub
      .minus(rearHub)
      .normalize()
      .rotate(Math.PI / 2);
    const belt = [rearHub.plus(side.times(rearPulleyRadius)), hub.plus(side.times(pulleyRadius))];
    // The order is the order of travel, as each leg starts where the one before it ended.
    return [bicycle.plusXY(-22, -142), bicycle.plusXY(0, -62), ...belt].map((to) => ({ to, form: MECHANICAL }));
  }
}

morphen.register('Cyclist', Cyclist);
export default Cyclist;
