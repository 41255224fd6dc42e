// The resistance of an even wire at constant temperature: R = ρL/A. With ρ in Ω·mm²/m, L in m and A in mm², as tables of
// wires have them, R comes out in ohms.
import areaString from 'string!WIRREL/area';
import lengthString from 'string!WIRREL/length';
import resistivityString from 'string!WIRREL/resistivity';
import Fennick from '#fennick/Fennick';
import Range from '#mox/Range';
import DerivedProperty from '#pulvo/DerivedProperty';
import type { NumberFormat } from '#sims/common/format';
import Quantity from '#sims/common/Quantity';
import wirrel from '#sims/wirrel/wirrel';

class WirrelModel {
  static readonly RESISTANCE_FORMAT: NumberFormat = { unit: 'Ω', digits: 3 };

  readonly resistivityProperty = new Quantity(0.6, {
    label: resistivityString,
    unit: 'Ω·mm²/m',
    range: [0.02, 1.2],
    step: 0.01,
  });
  readonly lengthProperty = new Quantity(1, { label: lengthString, unit: 'm', range: [0.2, 2], step: 0.05 });
  readonly areaProperty = new Quantity(0.4, { label: areaString, unit: 'mm²', range: [0.2, 2], step: 0.05 });

  readonly resistanceProperty: DerivedProperty<number>;
  /** All that the three sliders can make of it. */
  readonly resistanceRange: Range;

  constructor(fennick = Fennick.optional) {
    const factors = [this.resistivityProperty, this.lengthProperty, this.areaProperty] as const;
    this.resistanceProperty = new DerivedProperty(factors, resistanceOf, {
      fennick: fennick.createFennick('resistanceProperty'),
    });
    const [resistivity, length, area] = factors.map(({ range }) => range);
    this.resistanceRange = new Range(
      resistanceOf(resistivity.min, length.min, area.max),
      resistanceOf(resistivity.max, length.max, area.min),
    );
  }

  reset(): void {
    this.resistivityProperty.reset();
    this.lengthProperty.reset();
    this.areaProperty.reset();
  }
}

function resistanceOf(resistivity: number, length: number, area: number): number {
  return (resistivity * length) / area;
}

wirrel.register('WirrelModel', WirrelModel);
export default WirrelModel;
