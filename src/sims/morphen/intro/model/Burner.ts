// A flame or a heap of ice under a stand. It works on what stands there, or else on the air.
import burnerString from 'string!MORPHEN/burner';
import Bounds2 from '#mox/Bounds2';
import { clamp } from '#mox/scalars';
import Vector2 from '#mox/Vector2';
import type { ReadOnlyProperty } from '#pulvo/ReadOnlyProperty';
import Quantity from '#sims/common/Quantity';
import MRPHConstants from '#sims/morphen/common/MRPHConstants';
import type ThermalBody from '#sims/morphen/common/model/ThermalBody';
import ChunkSurroundings from '#sims/morphen/intro/model/ChunkSurroundings';
import type { Touchable } from '#sims/morphen/intro/model/TemperatureAndColorSensor';
import morphen from '#sims/morphen/morphen';

export type BurnerID = 'leftBurner' | 'rightBurner';

const WIDTH = 0.09;
const HEIGHT = 0.07;
const FLAME_HEIGHT = 0.025;
const MAX_POWER = 3000;

// Nothing gets colder than the ice, or hotter than the flame.
const ICE: Touchable = { id: 'ice', temperature: MRPHConstants.ZERO_CELSIUS };
const FLAME: Touchable = { id: 'flame', temperature: MRPHConstants.ZERO_CELSIUS + 200 };

// The cone above the bowl that holds the largest flame or heap of ice. The weakest have this share of its size.
const CONE = { foot: 0.013, radius: 0.032, height: 0.059 };
const SMALLEST = 0.4;

class Burner {
  readonly id: BurnerID;
  /** Of the stand. */
  readonly bounds: Bounds2;
  readonly chunks: ChunkSurroundings;

  /** Negative for ice. */
  readonly powerProperty = new Quantity(0, {
    label: burnerString,
    unit: 'W',
    range: [-MAX_POWER, MAX_POWER],
    step: 100,
    signed: true,
  });

  constructor(id: BurnerID, x: number, energyChunksVisibleProperty: ReadOnlyProperty<boolean>) {
    this.id = id;
    this.bounds = new Bounds2(x - WIDTH / 2, 0, x + WIDTH / 2, HEIGHT);
    this.chunks = new ChunkSurroundings(energyChunksVisibleProperty, () => new Vector2(x, FLAME_HEIGHT));
  }

  /** Returns the joules that the load has got. */
  heat(load: ThermalBody, dt: number): number {
    const least = Math.min(0, load.energyAt(ICE.temperature) - load.energy);
    const most = Math.max(0, load.energyAt(FLAME.temperature) - load.energy);
    const heat = clamp(this.powerProperty.value * dt, least, most);
    load.energy += heat;
    return heat;
  }

  /** The flame or the ice, if it reaches this point. */
  findAt({ x, y }: Vector2): Touchable | null {
    const power = this.powerProperty.value;
    const size = SMALLEST + (1 - SMALLEST) * Math.abs(power / MAX_POWER);
    const height = (y - CONE.foot) / (size * CONE.height);
    const distance = Math.abs(x - this.bounds.centerX) / (size * CONE.radius);
    if (power === 0 || height < 0 || distance + height > 1) {
      return null;
    }
    return power > 0 ? FLAME : ICE;
  }

  reset(): void {
    this.powerProperty.reset();
    this.chunks.reset();
  }
}

morphen.register('Burner', Burner);
export default Burner;
