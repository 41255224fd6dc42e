// What the voltmeter and the ammeter have in common: a body that is taken out of a toolbox and laid on the table.
// Their views find out what the probes touch, and write the readings.
import type Fennick from '#fennick/Fennick';
import type Bounds2 from '#mox/Bounds2';
import Vector2 from '#mox/Vector2';
import BooleanProperty from '#pulvo/BooleanProperty';
import Emitter from '#pulvo/Emitter';
import Property from '#pulvo/Property';
import zappelCommon from '#zappel-common/zappelCommon';

class Meter {
  /** Whether it is out of its toolbox. */
  readonly visibleProperty: BooleanProperty;
  readonly bodyPositionProperty: Property<Vector2>;
  /** The probes come along with the body until it is first put down. */
  readonly draggingProbesWithBodyProperty: BooleanProperty;
  readonly droppedEmitter = new Emitter<[globalBodyBounds: Bounds2]>();

  constructor(fennick: Fennick) {
    this.visibleProperty = new BooleanProperty(false, { fennick: fennick.createFennick('visibleProperty') });
    this.bodyPositionProperty = new Property(Vector2.ZERO, { fennick: fennick.createFennick('bodyPositionProperty') });
    this.draggingProbesWithBodyProperty = new BooleanProperty(true, {
      fennick: fennick.createFennick('draggingProbesWithBodyProperty'),
    });
  }

  reset(): void {
    this.visibleProperty.reset();
    this.bodyPositionProperty.reset();
    this.draggingProbesWithBodyProperty.reset();
  }
}

zappelCommon.register('Meter', Meter);
export default Meter;
