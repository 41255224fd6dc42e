// A cube of iron or brick. It is seen from the upper right, and its position lies halfway between front and back.

import Bounds2 from '#mox/Bounds2';
import Shape from '#quask/Shape';
import MRPHConstants from '#sims/morphen/common/MRPHConstants';
import type EnergyChunk from '#sims/morphen/common/model/EnergyChunk';
import EnergyChunkContainerSlice from '#sims/morphen/common/model/EnergyChunkContainerSlice';
import RectangularThermalMovableModelElement, {
  type ElementOptions,
} from '#sims/morphen/intro/model/RectangularThermalMovableModelElement';
import morphen from '#sims/morphen/morphen';

const SIZE = 0.05;

// All chunks lie in one slice, a little behind the middle. In several they would hide each other, and not be counted.
const SLICE_Z = -0.008;
const SLICE_OVERHANG = 0.004;

// The chunks leave the foot of the front to the block's name.
const LABEL_HEIGHT = 0.005;

const { Z_TO_Y_OFFSET_MULTIPLIER } = MRPHConstants;

class Block extends RectangularThermalMovableModelElement {
  constructor(options: ElementOptions) {
    const square = new Bounds2(-SIZE / 2, 0, SIZE / 2, SIZE);
    super(options, { solids: [square], projectedShape: project(square) });
    const bounds = this.bounds.withMinY(LABEL_HEIGHT).dilatedX(SLICE_OVERHANG);
    this.slices.push(new EnergyChunkContainerSlice(bounds, SLICE_Z, this.positionProperty));
    this.addInitialEnergyChunks();
  }

  override get thermalContactArea(): Bounds2 {
    return this.bounds;
  }

  override addEnergyChunk(chunk: EnergyChunk): void {
    this.addEnergyChunkToSlice(chunk, this.slices[0]);
  }
}

function project(square: Bounds2): Shape {
  const shift = (Z_TO_Y_OFFSET_MULTIPLIER * SIZE) / 2;
  const front = square.shifted(-shift, -shift);
  const back = square.shifted(shift, shift);
  return new Shape()
    .moveTo(front.minX, front.minY)
    .lineTo(front.maxX, front.minY)
    .lineTo(back.maxX, back.minY)
    .lineTo(back.maxX, back.maxY)
    .lineTo(back.minX, back.maxY)
    .lineTo(front.minX, front.maxY)
    .close();
}

morphen.register('Block', Block);
export default Block;
