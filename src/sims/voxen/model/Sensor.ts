// A probe that reads one quantity at its place, and disturbs nothing.
import Vector2 from '#mox/Vector2';
import BooleanProperty from '#pulvo/BooleanProperty';
import Property from '#pulvo/Property';

class Sensor<Reading> {
  readonly positionProperty = new Property(Vector2.ZERO);
  /** It is out of the toolbox. */
  readonly isActiveProperty: Property<boolean> = new BooleanProperty(false);
  /** Null where there is nothing to read, and in the toolbox. */
  readonly readingProperty = new Property<Reading | null>(null);

  private readonly measure: (position: Vector2) => Reading | null;

  constructor(measure: (position: Vector2) => Reading | null) {
    this.measure = measure;
    this.positionProperty.lazyLink(() => this.update());
    this.isActiveProperty.lazyLink(() => this.update());
  }

  get position(): Vector2 {
    return this.positionProperty.value;
  }

  update(): void {
    this.readingProperty.value = this.isActiveProperty.value ? this.measure(this.position) : null;
  }

  reset(): void {
    this.isActiveProperty.reset();
    this.positionProperty.reset();
  }
}

export default Sensor;
