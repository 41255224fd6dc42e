// A capacitor with a battery on one side and a bulb on the other, in SI units. On the battery Q = CV at once. On the
// bulb Q falls as e^(−t/RC), in slow motion. Wires and battery have no resistance, the bulb's is constant, and the
// voltmeter draws no current.
import batteryVoltageString from 'string!PLATTOR_BASICS/batteryVoltage';
import DerivedProperty from '#pulvo/DerivedProperty';
import Property from '#pulvo/Property';
import Quantity from '#sims/common/Quantity';
import Capacitor from '#sims/plattor-basics/common/model/Capacitor';
import CircuitSwitch from '#sims/plattor-basics/common/model/CircuitSwitch';
import plattorBasics from '#sims/plattor-basics/plattorBasics';

const FULL_VOLTAGE = 12;
const BULB_RESISTANCE = 100;

// Seconds on the screen for one in life. The label by the bulb names it.
const SLOW_MOTION = 1e8;

// Below it the voltmeter shows 0, and the discharge ends.
const LEAST_VOLTAGE = 0.005;

class ParallelCircuit {
  static readonly BULB_RESISTANCE = BULB_RESISTANCE;

  readonly batteryVoltageProperty = new Quantity(9, {
    label: batteryVoltageString,
    unit: 'V',
    range: [-FULL_VOLTAGE, FULL_VOLTAGE],
    step: 0.5,
  });
  readonly capacitor = new Capacitor();
  readonly circuitSwitch = new CircuitSwitch();

  /** Of the bulb, from 0 to 1. */
  readonly brightnessProperty = new DerivedProperty(
    [this.circuitSwitch.connectionProperty, this.capacitor.voltageProperty],
    (connection, voltage) => (connection === 'bulb' ? Math.min(1, Math.abs(voltage) / FULL_VOLTAGE) : 0),
  );

  constructor() {
    const { capacitanceProperty, plateChargeProperty } = this.capacitor;
    Property.multilink(
      [this.circuitSwitch.connectionProperty, this.batteryVoltageProperty, capacitanceProperty],
      (connection, voltage, capacitance) => {
        if (connection === 'battery') {
          plateChargeProperty.value = capacitance * voltage;
        }
      },
    );
  }

  step(dt: number): void {
    if (this.circuitSwitch.connectionProperty.value === 'bulb') {
      const { capacitanceProperty, plateChargeProperty } = this.capacitor;
      const capacitance = capacitanceProperty.value;
      const charge = plateChargeProperty.value * Math.exp(-dt / (SLOW_MOTION * BULB_RESISTANCE * capacitance));
      plateChargeProperty.value = Math.abs(charge / capacitance) < LEAST_VOLTAGE ? 0 : charge;
    }
  }

  reset(): void {
    this.batteryVoltageProperty.reset();
    this.capacitor.reset();
    this.circuitSwitch.reset();
  }
}

plattorBasics.register('ParallelCircuit', ParallelCircuit);
export default ParallelCircuit;
