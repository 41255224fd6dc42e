// A flame keeps the water boiling, and a tenth of its heat leaves as the motion of the steam.
import flameString from 'string!MORPHEN/flame';
import type { ReadOnlyProperty } from '#pulvo/ReadOnlyProperty';
import Quantity from '#sims/common/Quantity';
import EnergyType from '#sims/morphen/common/model/EnergyType';
import morphen from '#sims/morphen/morphen';
import type { Leg } from '#sims/morphen/systems/model/EnergySystemElement';
import scene from '#sims/morphen/systems/model/scene';
import WheelDriver from '#sims/morphen/systems/model/WheelDriver';

const { THERMAL, MECHANICAL } = EnergyType;

const WATER_WIDTH = 130;

class TeaKettle extends WheelDriver {
  override readonly settingProperty = new Quantity(0, { label: flameString, unit: 'W', range: [0, 1000], step: 50 });

  override readonly turnDirection = 1;
  /**
   * With y down, −40 is up: chunks begin at (190, 356), 40 above the floor under the kettle.
   */
  protected override readonly chunkOrigin = scene.stove.plusXY(0, -40);

  constructor(energyChunksVisibleProperty: ReadOnlyProperty<boolean>) {
    super({ takes: THERMAL, passesOn: MECHANICAL, efficiency: 0.1 }, energyChunksVisibleProperty);
  }

  /**
   * There is no store and no delay, so the tick's length does not matter. At 1000 W, WheelDriver
   * begins 20 chunks of 50 J a second.
   */
  protected override drawPower(): number {
    return this.settingProperty.value;
  }

  protected override getWayIn(spread: number): Leg[] {
    // The spread sets chunks apart across the water. One of 0.2 ends at x = 190 + 130 × 0.2 = 216,
    // and at y = 396 − 165 = 231.
    return [{ to: scene.stove.plusXY(WATER_WIDTH * spread, -165), form: THERMAL }];
  }

  protected override getWayOn(): Leg[] {
    // The first leg stays at the height where the way in ended, and gathers the chunks at x = 262.
    // They are still heat up to the spout, and count as motion on the leg from there to the
    // paddles.
    return [
      { to: scene.stove.plusXY(72, -165), form: THERMAL },
      { to: scene.kettleSpout, form: THERMAL },
      { to: scene.jetEnd, form: MECHANICAL },
    ];
  }
}

morphen.register('TeaKettle', TeaKettle);
export default TeaKettle;
