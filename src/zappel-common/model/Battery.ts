// An ideal source in series with an internal resistance, which all batteries of a circuit share. Its end is its plus.
import type Fennick from '#fennick/Fennick';
import NumberProperty from '#pulvo/NumberProperty';
import type { ReadOnlyProperty } from '#pulvo/ReadOnlyProperty';
import BatteryType from '#zappel-common/model/BatteryType';
import type { IntrinsicState } from '#zappel-common/model/CircuitElement';
import type { FixedCircuitElementOptions } from '#zappel-common/model/FixedCircuitElement';
import FixedCircuitElement from '#zappel-common/model/FixedCircuitElement';
import type Vertex from '#zappel-common/model/Vertex';
import ZAPKCConstants from '#zappel-common/ZAPKCConstants';
import zappelCommon from '#zappel-common/zappelCommon';

/**
 * What is not named here goes on to the superclass.
 */
export interface BatteryOptions extends FixedCircuitElementOptions {
  voltage?: number;
  /** The side of its plus when it was made. */
  initialOrientation?: 'left' | 'right';
}

class Battery extends FixedCircuitElement {
  static readonly DEFAULT_VOLTAGE = 9;

  readonly batteryType: BatteryType;
  readonly initialOrientation: 'left' | 'right';
  /**
   * Set anew by the constructor: 1 for a normal battery, 0 for one of high voltage.
   */
  readonly numberOfDecimalPlaces: number = 0;
  /** The rise from its start to its end. */
  readonly voltageProperty: NumberProperty;
  /**
   * Handed in and only read here. As the batteries of a circuit share it, one change reaches them
   * all.
   */
  readonly internalResistanceProperty: ReadOnlyProperty<number>;

  constructor(
    startVertex: Vertex,
    endVertex: Vertex,
    internalResistanceProperty: ReadOnlyProperty<number>,
    batteryType: BatteryType,
    fennick: Fennick,
    { voltage = Battery.DEFAULT_VOLTAGE, initialOrientation = 'right', ...options }: BatteryOptions = {},
  ) {
    // The caller's options come last, so they can override the flammability.
    super(startVertex, endVertex, ZAPKCConstants.BATTERY_LENGTH, fennick, { isFlammable: true, ...options });
    this.batteryType = batteryType;
    this.initialOrientation = initialOrientation;
    this.numberOfDecimalPlaces = batteryType === BatteryType.NORMAL ? 1 : 0;
    this.voltageProperty = new NumberProperty(voltage);
    this.internalResistanceProperty = internalResistanceProperty;
  }

  /**
   * The circuit solves anew whenever one of these changes. The internal resistance is left out
   * because the circuit already listens to it once; listed here, it would cause a further solve
   * for each battery.
   */
  getCircuitProperties(): ReadOnlyProperty<unknown>[] {
    return [this.voltageProperty];
  }

  /**
   * Read at each call and never kept, so that a solve sees the present value. It is 0 by default.
   */
  getResistance(): number {
    return this.internalResistanceProperty.value;
  }

  /**
   * Extends the superclass's record by what belongs to this battery alone. The shared resistance
   * is therefore not added.
   */
  override toIntrinsicStateObject(): IntrinsicState {
    return { ...super.toIntrinsicStateObject(), batteryType: this.batteryType, voltage: this.voltageProperty.value };
  }
}

zappelCommon.register('Battery', Battery);
export default Battery;
