// The wheel, and the generator that it turns. Its load brakes in proportion to the speed, so that goes with √P.

import Vector2 from '#mox/Vector2';
import NumberProperty from '#pulvo/NumberProperty';
import type { ReadOnlyProperty } from '#pulvo/ReadOnlyProperty';
import type EnergyChunk from '#sims/morphen/common/model/EnergyChunk';
import EnergyType from '#sims/morphen/common/model/EnergyType';
import morphen from '#sims/morphen/morphen';
import EnergySource from '#sims/morphen/systems/model/EnergySource';
import type { Leg } from '#sims/morphen/systems/model/EnergySystemElement';
import scene from '#sims/morphen/systems/model/scene';

const { MECHANICAL, HIDDEN, ELECTRICAL } = EnergyType;

// In rad/s, at 1 W. Much faster, and at full power the paddles seem to run backward.
const SPEED_AT_ONE_WATT = 0.6;

class Generator extends EnergySource {
  /** In radians, clockwise. */
  readonly angleProperty = new NumberProperty(0);

  constructor(energyChunksVisibleProperty: ReadOnlyProperty<boolean>) {
    super({ takes: MECHANICAL, passesOn: ELECTRICAL, efficiency: 0.9 }, energyChunksVisibleProperty);
  }

  injectEnergyChunks(chunks: readonly EnergyChunk[]): void {
    for (const chunk of chunks) {
      this.admit(chunk);
    }
  }

  step(dt: number, power: number, turnDirection: number): void {
    this.powerProperty.value = power;
    this.angleProperty.value += turnDirection * SPEED_AT_ONE_WATT * Math.sqrt(power) * dt;
    this.moveEnergyChunks(dt);
  }

  override reset(): void {
    super.reset();
    this.angleProperty.reset();
  }

  protected override getWayIn(): Leg[] {
    const { hub, rotor } = scene;
    return [
      { to: hub, form: MECHANICAL },
      { to: new Vector2(hub.x, rotor.y), form: HIDDEN },
      { to: rotor, form: HIDDEN },
    ];
  }

  protected override getWayOn(): Leg[] {
    return [scene.plug.plusXY(-60, 0), scene.plug].map((to) => ({ to, form: ELECTRICAL }));
  }
}

morphen.register('Generator', Generator);
export default Generator;
