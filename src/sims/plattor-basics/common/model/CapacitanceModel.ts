// The circuit and its three bar meters.
import BooleanProperty from '#pulvo/BooleanProperty';
import type { ReadOnlyProperty } from '#pulvo/ReadOnlyProperty';
import BarMeter from '#sims/plattor-basics/common/model/meter/BarMeter';
import ParallelCircuit from '#sims/plattor-basics/common/model/ParallelCircuit';
import plattorBasics from '#sims/plattor-basics/plattorBasics';

/**
 * Builds one circuit and wraps three of its capacitor's derived values in meters. Only the circuit
 * is stepped, since the meters hold references to its properties and so have nothing to advance
 * themselves.
 */
class CapacitanceModel {
  readonly circuit = new ParallelCircuit();
  /**
   * Fields are initialized from top to bottom, so the circuit has to stand above the meters, whose
   * values and createMeter call read it.
   */
  readonly capacitanceMeter = this.createMeter(this.circuit.capacitor.capacitanceProperty);
  readonly plateChargeMeter = this.createMeter(this.circuit.capacitor.plateChargeProperty);
  readonly storedEnergyMeter = this.createMeter(this.circuit.capacitor.storedEnergyProperty);

  step(dt: number): void {
    this.circuit.step(dt);
  }

  reset(): void {
    for (const part of [this.circuit, this.capacitanceMeter, this.plateChargeMeter, this.storedEnergyMeter]) {
      part.reset();
    }
  }

  private createMeter(valueProperty: ReadOnlyProperty<number>): BarMeter {
    return new BarMeter(this.circuit, new BooleanProperty(true), valueProperty);
  }
}

plattorBasics.register('CapacitanceModel', CapacitanceModel);
export default CapacitanceModel;
