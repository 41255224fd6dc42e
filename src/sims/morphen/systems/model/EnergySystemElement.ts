// A link in the chain from source to bulb. It passes on a fixed share of the power that it takes, and loses the rest as
// heat. Its chunks all travel to one point, where that share of them goes on and the others rise.
//
// Its position is how far it has slid from its place in the scene.

import Vector2 from '#mox/Vector2';
import NumberProperty from '#pulvo/NumberProperty';
import ObservableArray from '#pulvo/ObservableArray';
import type { ReadOnlyProperty } from '#pulvo/ReadOnlyProperty';
import type EnergyChunk from '#sims/morphen/common/model/EnergyChunk';
import EnergyType from '#sims/morphen/common/model/EnergyType';
import morphen from '#sims/morphen/morphen';
import PositionableFadableModelElement from '#sims/morphen/systems/model/PositionableFadableModelElement';

/** A straight stretch of a chunk's way, and the form that it has there. */
export interface Leg {
  to: Vector2;
  form: EnergyType;
  /** It drifts off slowly, and is gone at the end. */
  fades?: boolean;
}

export interface Conversion {
  takes: EnergyType;
  passesOn: EnergyType;
  efficiency: number;
}

// In units a second: along the machines, which takes about a second each, and away from them.
const SPEED = 300;
const DRIFT_SPEED = 75;
const FADING_DISTANCE = 45;

const RISE = 130;
// In radians, of the fan in which lost chunks rise.
const RISE_FAN = 1;

// Steps by this share of a range come evenly over all of it.
const GOLDEN_SHARE = 0.618034;

// Ten times 0.1 falls short of 1.
const ROUNDING = 1e-9;

abstract class EnergySystemElement extends PositionableFadableModelElement {
  readonly conversion: Conversion;
  /** The watts that it takes. */
  readonly powerProperty = new NumberProperty(0);
  readonly energyChunkList = new ObservableArray<EnergyChunk>();
  readonly energyChunksVisibleProperty: ReadOnlyProperty<boolean>;

  /** What is left of each chunk's way. */
  private readonly ways = new Map<EnergyChunk, Leg[]>();
  private chunksAdmitted = 0;

  constructor(conversion: Conversion, energyChunksVisibleProperty: ReadOnlyProperty<boolean>) {
    super(Vector2.ZERO, 1);
    this.conversion = conversion;
    this.energyChunksVisibleProperty = energyChunksVisibleProperty;
  }

  /** The watts that it passes on. */
  get usefulPower(): number {
    return this.powerProperty.value * this.conversion.efficiency;
  }

  clearEnergyChunks(): void {
    this.energyChunkList.clear();
    this.ways.clear();
    this.chunksAdmitted = 0;
  }

  reset(): void {
    this.powerProperty.reset();
    this.clearEnergyChunks();
  }

  /** Up to the point where the losses part. `spread` differs from chunk to chunk, between −0.5 and 0.5. */
  protected abstract getWayIn(spread: number): Leg[];

  /** From there. */
  protected abstract getWayOn(spread: number): Leg[];

  /** A chunk has reached the end of its way on. */
  protected handOn(chunk: EnergyChunk): void {
    this.energyChunkList.remove(chunk);
  }

  /** Sends a chunk on its way from where it is. The first gets through, and then one whenever a whole one is due. */
  protected admit(chunk: EnergyChunk): void {
    const count = this.chunksAdmitted++;
    const dueBy = (chunks: number) => Math.floor(chunks * this.conversion.efficiency + ROUNDING);
    const spread = ((0.5 + count * GOLDEN_SHARE) % 1) - 0.5;

    const way = this.getWayIn(spread);
    if (dueBy(count) > dueBy(count - 1)) {
      way.push(...this.getWayOn(spread));
    } else {
      const rise = new Vector2(0, -RISE).rotate(RISE_FAN * spread);
      way.push({ to: way[way.length - 1].to.plus(rise), form: EnergyType.THERMAL, fades: true });
    }
    this.ways.set(chunk, way);
    this.energyChunkList.push(chunk);
  }

  protected moveEnergyChunks(dt: number): void {
    for (const [chunk, way] of this.ways) {
      const [{ to, form, fades }] = way;
      const distance = chunk.moveToward(to, fades ? DRIFT_SPEED : SPEED, dt);
      chunk.energyType = form;
      chunk.opacity = fades ? Math.min(1, distance / FADING_DISTANCE) : 1;
      if (distance === 0) {
        way.shift();
      }
      if (way.length === 0) {
        this.ways.delete(chunk);
        if (fades) {
          this.energyChunkList.remove(chunk);
        } else {
          this.handOn(chunk);
        }
      }
    }
  }
}

morphen.register('EnergySystemElement', EnergySystemElement);
export default EnergySystemElement;
