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
import morphen from '#sims/morphen/morphen';

export type BurnerID = 'leftBurner' | 'rightBurner';

const WIDTH = 0.09;
const HEIGHT = 0.07;
const FLAME_HEIGHT = 0.025;
const MAX_POWER = 3000;

const COLDEST = MRPHConstants.ZERO_CELSIUS;
const HOTTEST = MRPHConstants.ZERO_CELSIUS + 200;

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
    const least = Math.min(0, load.energyAt(COLDEST) - load.energy);
    const most = Math.max(0, load.energyAt(HOTTEST) - load.energy);
    const heat = clamp(this.powerProperty.value * dt, least, most);
    load.energy += heat;
    return heat;
  }

  reset(): void {
    this.powerProperty.reset();
    this.chunks.reset();
  }
}

morphen.register('Burner', Burner);
export default Burner;
