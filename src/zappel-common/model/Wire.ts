// The one element that stretches. Its resistance is its length times the resistivity, and follows both once a step,
// so that a drag costs one solve a frame however many moves arrive.
import type Fennick from '#fennick/Fennick';
import NumberProperty from '#pulvo/NumberProperty';
import type { ReadOnlyProperty } from '#pulvo/ReadOnlyProperty';
import type { CircuitElementOptions } from '#zappel-common/model/CircuitElement';
import CircuitElement from '#zappel-common/model/CircuitElement';
import type Vertex from '#zappel-common/model/Vertex';
import ZAPKCConstants from '#zappel-common/ZAPKCConstants';
import zappelCommon from '#zappel-common/zappelCommon';

export interface WireOptions extends CircuitElementOptions {
  /** A lead of a box that hides a circuit. */
  wireStub?: boolean;
}

const METERS_PER_UNIT = 0.015273409966500692;

// Distances are divided by the path's length, so it is never 0.
const SHORTEST_PATH = 1e-6;

class Wire extends CircuitElement {
  readonly wireStub: boolean;
  readonly resistivityProperty: ReadOnlyProperty<number>;
  /** In meters. */
  readonly lengthProperty = new NumberProperty(0);
  readonly resistanceProperty = new NumberProperty(ZAPKCConstants.MINIMUM_RESISTANCE);

  wireDirty = true;

  readonly markWireDirty = () => {
    this.wireDirty = true;
  };

  constructor(
    startVertex: Vertex,
    endVertex: Vertex,
    resistivityProperty: ReadOnlyProperty<number>,
    fennick: Fennick,
    options?: WireOptions,
  ) {
    super(startVertex, endVertex, SHORTEST_PATH, fennick, { isMetallic: true, ...options });
    this.wireStub = options?.wireStub ?? false;
    this.resistivityProperty = resistivityProperty;
    this.vertexMovedEmitter.addListener(this.markWireDirty);
    resistivityProperty.lazyLink(this.markWireDirty);
    this.update();
  }

  update(): void {
    if (!this.wireDirty) {
      return;
    }
    this.wireDirty = false;
    const distance = this.startPositionProperty.value.distance(this.endPositionProperty.value);
    const length = distance * METERS_PER_UNIT;
    this.chargePathLength = Math.max(distance, SHORTEST_PATH);
    this.lengthProperty.set(length);
    this.resistanceProperty.set(Math.max(length * this.resistivityProperty.value, ZAPKCConstants.MINIMUM_RESISTANCE));
  }

  getCircuitProperties(): ReadOnlyProperty<unknown>[] {
    return [this.resistanceProperty];
  }

  getResistance(): number {
    return this.resistanceProperty.value;
  }

  override dispose(): void {
    this.vertexMovedEmitter.removeListener(this.markWireDirty);
    this.resistivityProperty.unlink(this.markWireDirty);
    super.dispose();
  }
}

zappelCommon.register('Wire', Wire);
export default Wire;
