// The ammeter that needs no contact: it reads the current of the element under its probe.
import type Fennick from '#fennick/Fennick';
import Vector2 from '#mox/Vector2';
import Property from '#pulvo/Property';
import Meter from '#zappel-common/model/Meter';
import zappelCommon from '#zappel-common/zappelCommon';

class Ammeter extends Meter {
  /** Null while there is nothing under the probe. */
  readonly currentProperty: Property<number | null>;
  readonly probePositionProperty: Property<Vector2>;

  constructor(fennick: Fennick) {
    super(fennick);
    this.currentProperty = new Property<number | null>(null, {
      units: 'amperes',
      fennick: fennick.createFennick('currentProperty'),
    });
    this.probePositionProperty = new Property(Vector2.ZERO, {
      fennick: fennick.createFennick('probePositionProperty'),
    });
  }

  override reset(): void {
    super.reset();
    this.currentProperty.reset();
    this.probePositionProperty.reset();
  }
}

zappelCommon.register('Ammeter', Ammeter);
export default Ammeter;
