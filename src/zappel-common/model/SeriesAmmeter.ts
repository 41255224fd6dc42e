// An ideal ammeter that is built into the circuit: it has no resistance, and shows its own current.
import type Fennick from '#fennick/Fennick';
import Property from '#pulvo/Property';
import type { ReadOnlyProperty } from '#pulvo/ReadOnlyProperty';
import type { FixedCircuitElementOptions } from '#zappel-common/model/FixedCircuitElement';
import FixedCircuitElement from '#zappel-common/model/FixedCircuitElement';
import type Vertex from '#zappel-common/model/Vertex';
import ZAPKCConstants from '#zappel-common/ZAPKCConstants';
import zappelCommon from '#zappel-common/zappelCommon';

/**
 * The resistance is a constant 0, typed as read-only. As a branch of 0 ohms in
 * `ModifiedNodalAnalysisCircuit`, it would get an unknown current of its own, since voltage
 * divided by resistance cannot give one.
 */
class SeriesAmmeter extends FixedCircuitElement {
  readonly resistanceProperty: ReadOnlyProperty<number> = new Property(0);

  constructor(startVertex: Vertex, endVertex: Vertex, fennick: Fennick, options?: FixedCircuitElementOptions) {
    super(startVertex, endVertex, ZAPKCConstants.SERIES_AMMETER_LENGTH, fennick, options);
  }

  /**
   * Empty because the resistance stays at 0, unlike in `Resistor`, whose property can change and
   * is therefore listed.
   */
  getCircuitProperties(): ReadOnlyProperty<unknown>[] {
    return [];
  }

  getResistance(): number {
    return this.resistanceProperty.value;
  }
}

zappelCommon.register('SeriesAmmeter', SeriesAmmeter);
export default SeriesAmmeter;
