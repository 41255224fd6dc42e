// Spreads the chunks of a thing over its slices. Place number k lies at the fractions of 0.5 + k times two steps that
// never come back to the same point, so however many places are taken, they cover the thing evenly.

import type Bounds2 from '#mox/Bounds2';
import type Random from '#mox/Random';
import Vector2 from '#mox/Vector2';
import MRPHConstants from '#sims/morphen/common/MRPHConstants';
import type EnergyChunkContainerSlice from '#sims/morphen/common/model/EnergyChunkContainerSlice';
import morphen from '#sims/morphen/morphen';

const X_STEP = 0.7549;
const Y_STEP = 0.5698;

// Of a slice. Fewer: the gaps of a full beaker are missed.
const PLACE_COUNT = 128;

// Of the way to its place, in a normal tick.
const SHARE = 0.1;
const LEAST_MOVE = 1e-5;

const { CHUNK_SIZE, SIM_TIME_PER_TICK_NORMAL } = MRPHConstants;

const EnergyChunkDistributor = {
  generateRandomLocation({ minX, minY, width, height }: Bounds2, random: Random): Vector2 {
    return new Vector2(minX + width * random.nextDouble(), minY + height * random.nextDouble());
  },

  getPlace({ bounds }: EnergyChunkContainerSlice, number: number): Vector2 {
    return new Vector2(
      placeAlong(bounds.minX, bounds.width, X_STEP * number),
      placeAlong(bounds.minY, bounds.height, Y_STEP * number),
    );
  },

  /**
   * The lowest number whose place in the slice no other chunk covers, or in a crowd the one with most room. Slices lie
   * behind each other and differ in width, so a number of its own would not keep a chunk in sight.
   */
  findFreePlaceNumber(slice: EnergyChunkContainerSlice, takenPlaces: readonly Vector2[]): number {
    let best = { number: 0, room: 0 };
    for (let number = 0; number < PLACE_COUNT && best.room < CHUNK_SIZE; number++) {
      const place = EnergyChunkDistributor.getPlace(slice, number);
      if (takenPlaces.every((taken) => taken.distance(place) > best.room)) {
        best = { number, room: Math.min(...takenPlaces.map((taken) => taken.distance(place))) };
      }
    }
    return best.number;
  },

  /** Moves each chunk toward its place, and returns whether any has moved. */
  updatePositions(slices: readonly EnergyChunkContainerSlice[], dt: number): boolean {
    const share = 1 - (1 - SHARE) ** (dt / SIM_TIME_PER_TICK_NORMAL);
    let hasMoved = false;
    for (const { bounds, energyChunkList } of slices) {
      for (const chunk of energyChunkList.getArray()) {
        const dx = share * (placeAlong(bounds.minX, bounds.width, X_STEP * chunk.placeNumber) - chunk.position.x);
        const dy = share * (placeAlong(bounds.minY, bounds.height, Y_STEP * chunk.placeNumber) - chunk.position.y);
        if (Math.hypot(dx, dy) >= LEAST_MOVE) {
          chunk.translate(dx, dy);
          hasMoved = true;
        }
      }
    }
    return hasMoved;
  },
};

function placeAlong(start: number, length: number, turns: number): number {
  return start + CHUNK_SIZE / 2 + (length - CHUNK_SIZE) * ((0.5 + turns) % 1);
}

morphen.register('EnergyChunkDistributor', EnergyChunkDistributor);
export default EnergyChunkDistributor;
