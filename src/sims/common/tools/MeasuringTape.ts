// The state of a measuring tape: its two ends in the model's frame, and whether it is in use.
import type Vector2 from '#mox/Vector2';
import BooleanProperty from '#pulvo/BooleanProperty';
import Property from '#pulvo/Property';

class MeasuringTape {
  readonly basePositionProperty: Property<Vector2>;
  readonly tipPositionProperty: Property<Vector2>;
  readonly isActiveProperty: Property<boolean> = new BooleanProperty(false);

  constructor(basePosition: Vector2, tipPosition: Vector2) {
    this.basePositionProperty = new Property(basePosition);
    this.tipPositionProperty = new Property(tipPosition);
  }

  reset(): void {
    this.basePositionProperty.reset();
    this.tipPositionProperty.reset();
    this.isActiveProperty.reset();
  }
}

export default MeasuringTape;
