// A resistor, or a household object that acts as one.
import type Fennick from '#fennick/Fennick';
import NumberProperty from '#pulvo/NumberProperty';
import type { ReadOnlyProperty } from '#pulvo/ReadOnlyProperty';
import type { IntrinsicState } from '#zappel-common/model/CircuitElement';
import type { FixedCircuitElementOptions } from '#zappel-common/model/FixedCircuitElement';
import FixedCircuitElement from '#zappel-common/model/FixedCircuitElement';
import ResistorType from '#zappel-common/model/ResistorType';
import type Vertex from '#zappel-common/model/Vertex';
import ZAPKCConstants from '#zappel-common/ZAPKCConstants';
import zappelCommon from '#zappel-common/zappelCommon';

/**
 * The type given at construction settles how the element behaves: whether it is metallic, whether
 * its resistance may be edited and how many decimals it has. The resistance is held apart from the
 * type, in a property that `getResistance` reads and `getCircuitProperties` hands out.
 * `isMetallic` is left out of the options because the constructor derives it.
 */
export interface ResistorOptions extends Omit<FixedCircuitElementOptions, 'isMetallic'> {
  resistance?: number;
  resistorType?: ResistorType;
  resistorLength?: number;
}

class Resistor extends FixedCircuitElement {
  readonly resistorType: ResistorType;
  readonly numberOfDecimalPlaces: number = 0;
  readonly resistanceProperty: NumberProperty;

  constructor(
    startVertex: Vertex,
    endVertex: Vertex,
    fennick: Fennick,
    {
      resistance = ZAPKCConstants.DEFAULT_RESISTANCE,
      resistorType = ResistorType.RESISTOR,
      resistorLength = ZAPKCConstants.RESISTOR_LENGTH,
      ...options
    }: ResistorOptions = {},
  ) {
    // The order of the spread matters: `isFlammable` is a default that the options may override,
    // while `isMetallic` comes last, so that the type decides. A `COIN` is metallic, a `PENCIL` is
    // not.
    super(startVertex, endVertex, resistorLength, fennick, {
      isFlammable: true,
      ...options,
      isMetallic: ResistorType.isMetallic(resistorType),
    });
    this.resistorType = resistorType;
    this.numberOfDecimalPlaces = resistorType === ResistorType.RESISTOR ? 1 : 0;
    this.resistanceProperty = new NumberProperty(resistance);
  }

  /**
   * This only answers the question: `resistanceProperty` can be set for every type.
   */
  isResistanceEditable(): boolean {
    return this.resistorType === ResistorType.RESISTOR || this.resistorType === ResistorType.HIGH_RESISTANCE_RESISTOR;
  }

  getCircuitProperties(): ReadOnlyProperty<unknown>[] {
    return [this.resistanceProperty];
  }

  getResistance(): number {
    return this.resistanceProperty.value;
  }

  /**
   * The length has no field of its own, so it is read back from `chargePathLength`, where the
   * constructor put it.
   */
  override toIntrinsicStateObject(): IntrinsicState {
    return {
      ...super.toIntrinsicStateObject(),
      resistorType: this.resistorType,
      resistance: this.resistanceProperty.value,
      resistorLength: this.chargePathLength,
    };
  }
}

zappelCommon.register('Resistor', Resistor);
export default Resistor;
