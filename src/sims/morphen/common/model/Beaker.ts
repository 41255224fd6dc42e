// A glass with a fluid. Only the fluid holds energy; it rises around blocks, and does not get hotter than it boils.

import Bounds2 from '#mox/Bounds2';
import { clamp } from '#mox/scalars';
import BooleanProperty from '#pulvo/BooleanProperty';
import NumberProperty from '#pulvo/NumberProperty';
import Shape from '#quask/Shape';
import MRPHConstants from '#sims/morphen/common/MRPHConstants';
import type EnergyChunk from '#sims/morphen/common/model/EnergyChunk';
import EnergyChunkContainerSlice from '#sims/morphen/common/model/EnergyChunkContainerSlice';
import RectangularThermalMovableModelElement, {
  type ElementOptions,
} from '#sims/morphen/intro/model/RectangularThermalMovableModelElement';
import morphen from '#sims/morphen/morphen';

export interface BeakerOptions extends ElementOptions {
  /** In kelvins. By default it is out of any flame's reach. */
  boilingPoint?: number;
}

const WIDTH = 0.08;
const HEIGHT = 0.12;
const GLASS = 0.002;
const SLICE_COUNT = 6;

// Of the fluid, for a block that is all under.
const RISE = 0.025;

// The level depends on how deep the blocks are in, and that on the level. Each round at least halves the error.
const LEVEL_ROUNDS = 12;

const { INITIAL_FLUID_LEVEL, Z_TO_Y_OFFSET_MULTIPLIER } = MRPHConstants;
const DEPTH_SPAN = Math.abs(WIDTH * Z_TO_Y_OFFSET_MULTIPLIER);

class Beaker extends RectangularThermalMovableModelElement {
  readonly width = WIDTH;
  readonly height = HEIGHT;
  readonly fluidHeightProperty = new NumberProperty(HEIGHT * INITIAL_FLUID_LEVEL);
  readonly isBoilingProperty = new BooleanProperty(false);

  private readonly boilingPoint: number = 0;
  private readonly fluidBounds = Bounds2.NOTHING.copy();

  constructor(options: BeakerOptions) {
    const outline = new Bounds2(-WIDTH / 2, 0, WIDTH / 2, HEIGHT);
    super(options, {
      solids: [outline.withMaxX(outline.minX + GLASS), outline.withMaxY(GLASS), outline.withMinX(outline.maxX - GLASS)],
      projectedShape: Shape.bounds(outline.dilatedY(DEPTH_SPAN / 2)),
    });
    this.boilingPoint = options.boilingPoint ?? Infinity;
    this.addEnergyChunkSlices();
    this.addInitialEnergyChunks();

    this.fluidHeightProperty.lazyLink((height) => {
      for (const { bounds } of this.slices) {
        bounds.setMaxY(bounds.minY + height);
      }
      this.resetECDistributionCountdown();
    });
  }

  override get thermalContactArea(): Bounds2 {
    return this.fluidBounds.set(this.bounds).setMaxY(this.bounds.minY + this.fluidHeightProperty.value);
  }

  /** Where a block inside comes to lie. */
  get floorY(): number {
    return this.bounds.minY + GLASS;
  }

  /** The share of a block's height that is in the fluid. */
  getImmersion(block: Bounds2, fluidHeight = this.fluidHeightProperty.value): number {
    const { minX, maxX, minY } = this.bounds;
    const isInside = block.centerX > minX && block.centerX < maxX && block.minY > minY;
    return isInside ? clamp((minY + fluidHeight - block.minY) / block.height, 0, 1) : 0;
  }

  updateFluidLevel(blocks: readonly RectangularThermalMovableModelElement[]): void {
    const restingHeight = this.fluidHeightProperty.initialValue;
    let height = restingHeight;
    for (let round = 0; round < LEVEL_ROUNDS; round++) {
      height = blocks.reduce((sum, { bounds }) => sum + RISE * this.getImmersion(bounds, height), restingHeight);
    }
    this.fluidHeightProperty.value = height;
  }

  /** What would make it hotter than it boils leaves as steam. Returns those joules. */
  boil(): number {
    const steam = Math.max(0, this.energy - this.energyAt(this.boilingPoint));
    this.energy -= steam;
    this.isBoilingProperty.value = steam > 0;
    return steam;
  }

  /** From the front to the back, they fill the round glass. */
  addEnergyChunkSlices(): void {
    const { x, y } = this.position;
    for (let index = 0; index < SLICE_COUNT; index++) {
      const depth = (index + 1) / (SLICE_COUNT + 1);
      const width = (1 - (2 * depth - 1) ** 2) * WIDTH;
      const bounds = Bounds2.rect(x - width / 2, y + (depth - 0.5) * DEPTH_SPAN, width, HEIGHT * INITIAL_FLUID_LEVEL);
      this.slices.push(new EnergyChunkContainerSlice(bounds, -depth * WIDTH, this.positionProperty));
    }
  }

  getSliceBounds(): Bounds2 {
    return this.slices.reduce((all, { bounds }) => all.union(bounds), Bounds2.NOTHING);
  }

  /** Its slices are in perspective already. */
  override getDrawnRise(): number {
    return 0;
  }

  override addEnergyChunk(chunk: EnergyChunk): void {
    this.addEnergyChunkToNextSlice(chunk);
  }

  /** The slice is drawn by lot, each with a chance in proportion to its area. */
  addEnergyChunkToNextSlice(chunk: EnergyChunk): void {
    const totalArea = this.slices.reduce((sum, { area }) => sum + area, 0);
    const lot = this.random.nextDouble();
    let areaSoFar = 0;
    const slice = this.slices.find(({ area }) => {
      areaSoFar += area;
      return areaSoFar / totalArea >= lot;
    });
    this.addEnergyChunkToSlice(chunk, slice ?? this.slices[0]);
  }

  override reset(): void {
    this.fluidHeightProperty.reset();
    this.isBoilingProperty.reset();
    super.reset();
  }

  protected override getInitialChunkArea(): Bounds2 {
    return this.getSliceBounds().shiftedX(this.bounds.width / 8);
  }
}

morphen.register('Beaker', Beaker);
export default Beaker;
