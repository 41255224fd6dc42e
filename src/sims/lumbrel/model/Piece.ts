// A thing that lies on the screen, or waits in the toolbox: a prism, the lamp, the protractor.
import { toRadians } from '#mox/scalars';
import Vector2 from '#mox/Vector2';
import BooleanProperty from '#pulvo/BooleanProperty';
import NumberProperty from '#pulvo/NumberProperty';
import Property from '#pulvo/Property';

export interface PieceOptions {
  /** One that is given a position is out from the start. */
  position?: Vector2;
  angle?: number;
}

class Piece {
  readonly isOutProperty: BooleanProperty;
  /** Of the point about which it turns. */
  readonly positionProperty: Property<Vector2>;
  /** In degrees, counterclockwise. */
  readonly angleProperty: NumberProperty;

  constructor({ position, angle = 0 }: PieceOptions = {}) {
    this.isOutProperty = new BooleanProperty(position !== undefined);
    this.positionProperty = new Property(position ?? Vector2.ZERO);
    this.angleProperty = new NumberProperty(angle);
  }

  /** Where a point of its own frame lies. */
  place(point: Vector2): Vector2 {
    return point.rotated(toRadians(this.angleProperty.value)).add(this.positionProperty.value);
  }

  reset(): void {
    this.isOutProperty.reset();
    this.positionProperty.reset();
    this.angleProperty.reset();
  }
}

export default Piece;
