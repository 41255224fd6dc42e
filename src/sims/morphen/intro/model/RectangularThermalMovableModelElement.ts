// What blocks and beakers have in common: a place on the table, a temperature, and the chunks that show their energy.

import Bounds2 from '#mox/Bounds2';
import Matrix3 from '#mox/Matrix3';
import type Random from '#mox/Random';
import Vector2 from '#mox/Vector2';
import BooleanProperty from '#pulvo/BooleanProperty';
import Property from '#pulvo/Property';
import type { ReadOnlyProperty } from '#pulvo/ReadOnlyProperty';
import type Shape from '#quask/Shape';
import MRPHConstants from '#sims/morphen/common/MRPHConstants';
import EnergyChunk from '#sims/morphen/common/model/EnergyChunk';
import type EnergyChunkContainerSlice from '#sims/morphen/common/model/EnergyChunkContainerSlice';
import EnergyChunkDistributor from '#sims/morphen/common/model/EnergyChunkDistributor';
import EnergyType from '#sims/morphen/common/model/EnergyType';
import type { Material } from '#sims/morphen/common/model/HeatTransferConstants';
import ThermalBody from '#sims/morphen/common/model/ThermalBody';
import type Burner from '#sims/morphen/intro/model/Burner';
import morphen from '#sims/morphen/morphen';

export interface ElementOptions {
  id: Material;
  /** Of the middle of its bottom, on the table. */
  x: number;
  mass: number;
  specificHeat: number;
  energyChunksVisibleProperty: ReadOnlyProperty<boolean>;
  random: Random;
}

/** Around the origin. */
interface Form {
  /** What cannot pass through other things. */
  solids: readonly Bounds2[];
  /** The outline in perspective. */
  projectedShape: Shape;
}

export type Support = RectangularThermalMovableModelElement | Burner | 'table';

const { ENERGY_TO_NUM_CHUNKS_MAPPER, SIM_TIME_PER_TICK_NORMAL, Z_TO_Y_OFFSET_MULTIPLIER } = MRPHConstants;

const MOST_SETTLING_STEPS = 500;

// Seconds for which chunks go on spreading after a change. They need about one.
const DISTRIBUTION_TIME = 2;

// In m/s. Faster, and nobody sees where a chunk came from.
const APPROACH_SPEED = 0.07;
const FADE_IN_TIME = 0.3;

abstract class RectangularThermalMovableModelElement extends ThermalBody {
  /** The middle of its bottom. */
  readonly positionProperty: Property<Vector2>;
  readonly userControlledProperty = new BooleanProperty(false);
  /** What it stands on or lies in; null while it is held or falls. */
  readonly supportProperty = new Property<Support | null>('table');
  fallSpeed = 0;

  /** Its outline, without perspective. */
  readonly bounds = Bounds2.NOTHING.copy();
  readonly relativePositionTestingBoundsList: readonly Bounds2[];
  readonly untranslatedProjectedShape: Shape;

  readonly slices: EnergyChunkContainerSlice[] = [];
  /** They count as its own already, but have not reached a slice. */
  readonly approachingEnergyChunks = new Set<EnergyChunk>();
  readonly energyChunksVisibleProperty: ReadOnlyProperty<boolean>;

  protected readonly random: Random;

  private relativeCompositeBounds: Bounds2 | null = null;
  private latestProjectedShape: Shape;
  private latestProjectedShapePosition = Vector2.ZERO;
  private readonly translationMatrix = new Matrix3();
  private distributionCountdown = 0;

  constructor(options: ElementOptions, { solids, projectedShape }: Form) {
    super(options.id, options.mass * options.specificHeat);
    this.energyChunksVisibleProperty = options.energyChunksVisibleProperty;
    this.random = options.random;
    this.relativePositionTestingBoundsList = solids;
    this.untranslatedProjectedShape = projectedShape;
    this.latestProjectedShape = projectedShape;

    this.positionProperty = new Property(new Vector2(options.x, 0));
    this.positionProperty.link((position, oldPosition) => {
      this.getCompositeBoundsForPosition(position, this.bounds);
      for (const chunk of this.approachingEnergyChunks) {
        chunk.translate(position.x - oldPosition!.x, position.y - oldPosition!.y);
      }
    });
  }

  /** The part of it that holds its energy and exchanges heat. */
  abstract get thermalContactArea(): Bounds2;

  get position(): Vector2 {
    return this.positionProperty.value;
  }

  getBounds(): Bounds2 {
    return this.bounds;
  }

  getCompositeBoundsForPosition({ x, y }: Vector2, result = Bounds2.NOTHING.copy()): Bounds2 {
    this.relativeCompositeBounds ??= this.relativePositionTestingBoundsList.reduce((all, part) => all.union(part));
    return result.set(this.relativeCompositeBounds).shift(x, y);
  }

  getProjectedShape(): Shape {
    const { position } = this;
    if (!position.equals(this.latestProjectedShapePosition)) {
      this.translationMatrix.setToTranslation(position.x, position.y);
      this.latestProjectedShape = this.untranslatedProjectedShape.transformed(this.translationMatrix);
      this.latestProjectedShapePosition = position;
    }
    return this.latestProjectedShape;
  }

  /** It falls, or waits until it can. */
  get isLoose(): boolean {
    return !this.supportProperty.value && !this.userControlledProperty.value;
  }

  isStackedUpon(other: RectangularThermalMovableModelElement): boolean {
    return this.supportProperty.value === other;
  }

  /** In its slices. */
  getNumEnergyChunks(): number {
    return this.slices.reduce((count, slice) => count + slice.energyChunkList.length, 0);
  }

  /** With those on their way in. */
  getNumEnergyChunksInElement(): number {
    return this.getNumEnergyChunks() + this.approachingEnergyChunks.size;
  }

  /** How much higher than its position a chunk of this thing is drawn. */
  getDrawnRise(chunk: EnergyChunk): number {
    return -Z_TO_Y_OFFSET_MULTIPLIER * chunk.zPositionProperty.value;
  }

  /** Replaces its chunks by as many as its energy makes, at rest in their places. */
  addInitialEnergyChunks(): void {
    this.approachingEnergyChunks.clear();
    for (const slice of this.slices) {
      slice.energyChunkList.clear();
    }
    const area = this.getInitialChunkArea();
    while (this.getNumEnergyChunks() < ENERGY_TO_NUM_CHUNKS_MAPPER(this.energy)) {
      const position = EnergyChunkDistributor.generateRandomLocation(area, this.random);
      this.addEnergyChunk(new EnergyChunk(EnergyType.THERMAL, position, this.energyChunksVisibleProperty));
    }
    this.clearECDistributionCountdown();
    for (let step = 0; step < MOST_SETTLING_STEPS; step++) {
      if (!EnergyChunkDistributor.updatePositions(this.slices, SIM_TIME_PER_TICK_NORMAL)) {
        break;
      }
    }
  }

  /** Puts it into one of the slices at once. */
  abstract addEnergyChunk(chunk: EnergyChunk): void;

  /** The chunk stays where it was drawn, and has no depth any more. */
  removeEnergyChunk(chunk: EnergyChunk): void {
    this.slices.find(({ energyChunkList }) => energyChunkList.contains(chunk))?.energyChunkList.remove(chunk);
    chunk.translate(0, this.getDrawnRise(chunk));
    chunk.zPositionProperty.value = 0;
  }

  /** The last chunk is never given up. */
  extractEnergyChunkClosestToPoint(point: Vector2): EnergyChunk | null {
    const chunks = this.slices.flatMap(({ energyChunkList }) => energyChunkList.getArray());
    if (chunks.length <= 1) {
      return null;
    }
    const distanceOf = (chunk: EnergyChunk) => chunk.position.plusXY(0, this.getDrawnRise(chunk)).distance(point);
    const closest = chunks.reduce((best, chunk) => (distanceOf(chunk) < distanceOf(best) ? chunk : best));
    this.removeEnergyChunk(closest);
    return closest;
  }

  /** Takes a chunk that is still somewhere else. */
  receiveEnergyChunk(chunk: EnergyChunk): void {
    this.approachingEnergyChunks.add(chunk);
  }

  /** Returns whether any chunk has moved. */
  stepEnergyChunks(dt: number): boolean {
    const isBusy = this.approachingEnergyChunks.size > 0 || this.distributionCountdown > 0;
    for (const chunk of this.approachingEnergyChunks) {
      chunk.opacity = Math.min(1, chunk.opacity + dt / FADE_IN_TIME);
      const entrance = this.thermalContactArea.eroded(MRPHConstants.CHUNK_SIZE).closestPointTo(chunk.position);
      if (chunk.moveToward(entrance, APPROACH_SPEED, dt) === 0 && chunk.opacity === 1) {
        this.approachingEnergyChunks.delete(chunk);
        this.addEnergyChunk(chunk);
      }
    }
    if (this.distributionCountdown > 0) {
      this.distributionCountdown -= dt;
      EnergyChunkDistributor.updatePositions(this.slices, dt);
    }
    return isBusy;
  }

  resetECDistributionCountdown(): void {
    this.distributionCountdown = DISTRIBUTION_TIME;
  }

  clearECDistributionCountdown(): void {
    this.distributionCountdown = 0;
  }

  override reset(): void {
    super.reset();
    this.userControlledProperty.reset();
    this.positionProperty.reset();
    this.supportProperty.reset();
    this.fallSpeed = 0;
    this.addInitialEnergyChunks();
  }

  protected getInitialChunkArea(): Bounds2 {
    return this.thermalContactArea;
  }

  /** The chunk stays where it is drawn, and sets out from there for its place. */
  protected addEnergyChunkToSlice(chunk: EnergyChunk, slice: EnergyChunkContainerSlice): void {
    chunk.zPositionProperty.value = slice.zPosition;
    const rise = this.getDrawnRise(chunk);
    const takenPlaces = this.slices.flatMap((itsSlice) =>
      itsSlice.energyChunkList
        .getArray()
        .map((other) =>
          EnergyChunkDistributor.getPlace(itsSlice, other.placeNumber).addXY(0, this.getDrawnRise(other) - rise),
        ),
    );
    chunk.placeNumber = EnergyChunkDistributor.findFreePlaceNumber(slice, takenPlaces);
    chunk.translate(0, -rise);
    slice.energyChunkList.push(chunk);
    this.resetECDistributionCountdown();
  }
}

morphen.register('RectangularThermalMovableModelElement', RectangularThermalMovableModelElement);
export default RectangularThermalMovableModelElement;
