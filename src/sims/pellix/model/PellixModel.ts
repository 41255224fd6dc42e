// The force between two charged spheres: F = k·|q₁q₂|/r², apart for like charges and together for unlike ones. The
// charge is fixed evenly on each sphere, so nothing is induced. Charges are in the unit that the screen shows.
import charge1String from 'string!PELLIX/charge1';
import charge2String from 'string!PELLIX/charge2';
import Quantity from '#sims/common/Quantity';
import BenchModel, { type LengthUnit, type Pair } from '#sims/quadrix/model/BenchModel';
import QDRXConstants from '#sims/quadrix/QDRXConstants';

interface Scale {
  lengthUnit?: LengthUnit;
  chargeUnit: { symbol: string; coulombs: number };
  greatestCharge: number;
  firstCharges: Pair<number>;
}

const SCALES = {
  macro: {
    chargeUnit: { symbol: 'µC', coulombs: 1e-6 },
    greatestCharge: 12,
    firstCharges: [6, 3],
  },
  atomic: {
    lengthUnit: { meters: 1e-10, format: { unit: 'pm', scale: 100 } },
    chargeUnit: { symbol: 'e', coulombs: QDRXConstants.coulombsPerAtomicUnit },
    greatestCharge: 4,
    firstCharges: [2, -1],
  },
} satisfies Record<string, Scale>;

class PellixModel extends BenchModel {
  constructor(scale: keyof typeof SCALES) {
    const { lengthUnit, chargeUnit, greatestCharge, firstCharges }: Scale = SCALES[scale];
    const charge = {
      unit: chargeUnit.symbol,
      range: [-greatestCharge, greatestCharge],
      step: 1,
      signed: true,
    } as const;
    super({
      unit: lengthUnit,
      quantities: [
        new Quantity(firstCharges[0], { ...charge, label: charge1String }),
        new Quantity(firstCharges[1], { ...charge, label: charge2String }),
      ],
      strength: (charge1, charge2) => -QDRXConstants.k * charge1 * charge2 * chargeUnit.coulombs ** 2,
    });
  }
}

export default PellixModel;
