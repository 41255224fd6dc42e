// The air over the table, which passes its heat on to a room that stays at 20 °C.

import Bounds2 from '#mox/Bounds2';
import type Random from '#mox/Random';
import type { ReadOnlyProperty } from '#pulvo/ReadOnlyProperty';
import MRPHConstants from '#sims/morphen/common/MRPHConstants';
import HeatTransferConstants from '#sims/morphen/common/model/HeatTransferConstants';
import ThermalBody from '#sims/morphen/common/model/ThermalBody';
import ChunkSurroundings from '#sims/morphen/intro/model/ChunkSurroundings';
import morphen from '#sims/morphen/morphen';

const HEAT_CAPACITY = 1200;

// How far above a thing its chunks come and go, and by how much to either side.
const GATE_HEIGHT = 0.11;
const GATE_SPREAD = 0.02;

class Air extends ThermalBody {
  /** Things are kept within it. */
  readonly bounds = new Bounds2(-0.292, 0, 0.292, 0.248);
  readonly chunks: ChunkSurroundings;

  constructor(energyChunksVisibleProperty: ReadOnlyProperty<boolean>, random: Random) {
    super('air', HEAT_CAPACITY);
    this.chunks = new ChunkSurroundings(energyChunksVisibleProperty, (near) =>
      near.plusXY(GATE_SPREAD * (2 * random.nextDouble() - 1), GATE_HEIGHT),
    );
  }

  /** Returns the joules that the room has got. */
  exchangeWithRoom(dt: number): number {
    const conductance = HeatTransferConstants.getAirToSurroundingAirHeatTransferFactor();
    const excess = this.energy - this.energyAt(MRPHConstants.ROOM_TEMPERATURE);
    const heat = -excess * Math.expm1((-conductance * dt) / HEAT_CAPACITY);
    this.energy -= heat;
    return heat;
  }

  override reset(): void {
    super.reset();
    this.chunks.reset();
  }
}

morphen.register('Air', Air);
export default Air;
