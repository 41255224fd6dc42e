// Two square plates with vacuum between them, in SI units: C = ε₀A/d, V = Q/C and U = Q²/2C, without edge effects.
// The charge is the state, so a capacitor that nothing is joined to keeps it while its plates move.
import areaString from 'string!PLATTOR_BASICS/area';
import separationString from 'string!PLATTOR_BASICS/separation';
import Dimension2 from '#mox/Dimension2';
import DerivedProperty from '#pulvo/DerivedProperty';
import NumberProperty from '#pulvo/NumberProperty';
import Quantity from '#sims/common/Quantity';
import plattorBasics from '#sims/plattor-basics/plattorBasics';

const EPSILON_0 = 8.8541878e-12;

class Capacitor {
  readonly plateSeparationProperty = new Quantity(0.002, {
    label: separationString,
    unit: 'mm',
    scale: 1e3,
    range: [0.001, 0.004],
    step: 0.0001,
  });
  readonly plateAreaProperty = new Quantity(0.04, {
    label: areaString,
    unit: 'cm²',
    scale: 1e4,
    range: [0.02, 0.08],
    step: 0.002,
  });

  /** Of the top plate. The bottom plate has the opposite. */
  readonly plateChargeProperty = new NumberProperty(0);

  readonly plateSizeProperty = new DerivedProperty(
    [this.plateAreaProperty],
    (area) => new Dimension2(Math.sqrt(area), Math.sqrt(area)),
  );
  readonly capacitanceProperty = new DerivedProperty(
    [this.plateAreaProperty, this.plateSeparationProperty],
    (area, separation) => (EPSILON_0 * area) / separation,
  );
  /** Of the top plate against the bottom plate. */
  readonly voltageProperty = new DerivedProperty(
    [this.plateChargeProperty, this.capacitanceProperty],
    (charge, capacitance) => charge / capacitance,
  );
  readonly storedEnergyProperty = new DerivedProperty(
    [this.plateChargeProperty, this.capacitanceProperty],
    (charge, capacitance) => charge ** 2 / (2 * capacitance),
  );

  /** The charge is the circuit's to set. */
  reset(): void {
    this.plateSeparationProperty.reset();
    this.plateAreaProperty.reset();
  }
}

plattorBasics.register('Capacitor', Capacitor);
export default Capacitor;
