// A source and a resistor in one loop: I = V/R, in volts, amperes and ohms. Cells, wire and meter are ideal, and the
// resistor does not warm up.
import resistanceString from 'string!VOLTIX/resistance';
import voltageString from 'string!VOLTIX/voltage';
import DerivedProperty from '#pulvo/DerivedProperty';
import NumberProperty from '#pulvo/NumberProperty';
import type { NumberFormat } from '#sims/common/format';
import Quantity from '#sims/common/Quantity';
import loop from '#sims/voltix/model/loop';

// View units a second, for each ampere. Much faster, and the arrowheads of the strongest current seem to run backward.
const FLOW_SPEED = 400;

class VoltixModel {
  static readonly CURRENT_FORMAT: NumberFormat = { unit: 'A', digits: 3 };

  readonly voltageProperty = new Quantity(3, { label: voltageString, unit: 'V', range: [0, 9], step: 0.1 });
  readonly resistanceProperty = new Quantity(20, { label: resistanceString, unit: 'Ω', range: [10, 100], step: 1 });
  readonly currentProperty = new DerivedProperty(
    [this.voltageProperty, this.resistanceProperty],
    (voltage, resistance) => voltage / resistance,
  );

  /** How far the arrowheads have come along the loop. It is summed, so they do not jump when the current changes. */
  readonly flowOffsetProperty = new NumberProperty(0);

  step(dt: number): void {
    const distance = FLOW_SPEED * this.currentProperty.value * dt;
    this.flowOffsetProperty.value = (this.flowOffsetProperty.value + distance) % loop.length;
  }

  reset(): void {
    this.voltageProperty.reset();
    this.resistanceProperty.reset();
    this.flowOffsetProperty.reset();
  }
}

export default VoltixModel;
