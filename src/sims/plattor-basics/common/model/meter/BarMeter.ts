// One number of the circuit, and whether it is shown.
import type Property from '#pulvo/Property';
import type { ReadOnlyProperty } from '#pulvo/ReadOnlyProperty';
import type ParallelCircuit from '#sims/plattor-basics/common/model/ParallelCircuit';
import plattorBasics from '#sims/plattor-basics/plattorBasics';

class BarMeter {
  readonly circuit: ParallelCircuit;
  readonly visibleProperty: Property<boolean>;
  readonly valueProperty: ReadOnlyProperty<number>;

  constructor(circuit: ParallelCircuit, visibleProperty: Property<boolean>, valueProperty: ReadOnlyProperty<number>) {
    this.circuit = circuit;
    this.visibleProperty = visibleProperty;
    this.valueProperty = valueProperty;
  }

  /** The value belongs to the circuit, and stays. */
  reset(): void {
    this.visibleProperty.reset();
  }
}

plattorBasics.register('BarMeter', BarMeter);
export default BarMeter;
