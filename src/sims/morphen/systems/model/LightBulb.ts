// A bulb in its lamp. One with a filament gives 5 % of its power as light and gets hot there; one without gives 25 %,
// and gets warm in its base.

import Vector2 from '#mox/Vector2';
import type { ReadOnlyProperty } from '#pulvo/ReadOnlyProperty';
import EnergyType from '#sims/morphen/common/model/EnergyType';
import morphen from '#sims/morphen/morphen';
import type { Leg } from '#sims/morphen/systems/model/EnergySystemElement';
import EnergyUser from '#sims/morphen/systems/model/EnergyUser';
import scene from '#sims/morphen/systems/model/scene';
import type Node from '#vellar/nodes/Node';

const { ELECTRICAL, LIGHT } = EnergyType;

const LIGHT_REACH = 150;
// In radians, around the way up.
const LIGHT_FAN = 4;

abstract class LightBulb extends EnergyUser {
  abstract readonly a11yName: string;
  readonly iconImage: Node;
  readonly hasFilament: boolean;

  constructor(iconImage: Node, hasFilament: boolean, energyChunksVisibleProperty: ReadOnlyProperty<boolean>) {
    super({ takes: ELECTRICAL, passesOn: LIGHT, efficiency: hasFilament ? 0.05 : 0.25 }, energyChunksVisibleProperty);
    this.iconImage = iconImage;
    this.hasFilament = hasFilament;
  }

  protected override getWayIn(): Leg[] {
    const { lamp, plug, bulbCenter, bulbBase } = scene;
    return [new Vector2(lamp.x, plug.y), this.hasFilament ? bulbCenter : bulbBase].map((to) => ({
      to,
      form: ELECTRICAL,
    }));
  }

  protected override getWayOn(spread: number): Leg[] {
    const ray = new Vector2(0, -LIGHT_REACH).rotate(LIGHT_FAN * spread);
    return [
      { to: scene.bulbCenter, form: ELECTRICAL },
      { to: scene.bulbCenter.plus(ray), form: LIGHT, fades: true },
    ];
  }
}

morphen.register('LightBulb', LightBulb);
export default LightBulb;
