// Gravity between two even spheres: F = G·m₁m₂/r², in SI units. Both are of one material, so that a radius grows with
// the cube root of the mass, unless the size is held constant.
import mass1String from 'string!TUGGEN/mass1';
import mass2String from 'string!TUGGEN/mass2';
import BooleanProperty from '#pulvo/BooleanProperty';
import DerivedProperty from '#pulvo/DerivedProperty';
import Quantity from '#sims/common/Quantity';
import BenchModel from '#sims/quadrix/model/BenchModel';
import QDRXConstants from '#sims/quadrix/QDRXConstants';

const { G, MASS_RANGE, MASS_DENSITY, CONSTANT_RADIUS } = QDRXConstants;
const MASS = { unit: 'kg', range: MASS_RANGE, step: 10 };

class TuggenModel extends BenchModel {
  readonly constantSizeProperty: BooleanProperty;

  constructor() {
    const constantSizeProperty = new BooleanProperty(false);
    super({
      quantities: [
        new Quantity(500, { ...MASS, label: mass1String }),
        new Quantity(200, { ...MASS, label: mass2String }),
      ],
      strength: (mass1, mass2) => G * mass1 * mass2,
      radiusOf: (massProperty) =>
        new DerivedProperty([massProperty, constantSizeProperty], (mass, isConstant) =>
          isConstant ? CONSTANT_RADIUS : Math.cbrt((3 * mass) / (4 * Math.PI * MASS_DENSITY)),
        ),
    });
    this.constantSizeProperty = constantSizeProperty;
  }

  override reset(): void {
    // First, since a new radius may push a sphere aside.
    this.constantSizeProperty.reset();
    super.reset();
  }
}

export default TuggenModel;
