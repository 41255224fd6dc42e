// The voltmeter: it reads the voltage at its red probe minus that at its black one, and draws no current.
import type Fennick from '#fennick/Fennick';
import Vector2 from '#mox/Vector2';
import Property from '#pulvo/Property';
import Meter from '#zappel-common/model/Meter';
import zappelCommon from '#zappel-common/zappelCommon';

class Voltmeter extends Meter {
  /** Null unless both probes touch one connected part of the circuit. */
  readonly voltageProperty: Property<number | null>;
  /** Those of the tips. */
  readonly redProbePositionProperty: Property<Vector2>;
  readonly blackProbePositionProperty: Property<Vector2>;

  constructor(fennick: Fennick) {
    super(fennick);
    this.voltageProperty = new Property<number | null>(null, {
      units: 'volts',
      fennick: fennick.createFennick('voltageProperty'),
    });
    this.redProbePositionProperty = new Property(Vector2.ZERO, {
      fennick: fennick.createFennick('redProbePositionProperty'),
    });
    this.blackProbePositionProperty = new Property(Vector2.ZERO, {
      fennick: fennick.createFennick('blackProbePositionProperty'),
    });
  }

  override reset(): void {
    super.reset();
    this.voltageProperty.reset();
    this.redProbePositionProperty.reset();
    this.blackProbePositionProperty.reset();
  }
}

zappelCommon.register('Voltmeter', Voltmeter);
export default Voltmeter;
