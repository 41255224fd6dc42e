// Bricks of 5 kg, one upon the other.
import brickString from 'string!TILTRUM/brick';
import bricksPattern from 'string!TILTRUM/bricks';
import Vector2 from '#mox/Vector2';
import StringUtils from '#qorvcommon/StringUtils';
import Mass from '#sims/tiltrum/model/Mass';
import tiltrum from '#sims/tiltrum/tiltrum';

class BrickStack extends Mass {
  static readonly BRICK_MASS = 5;
  static readonly BRICK_HEIGHT = 0.09;

  readonly name: string;
  readonly count: number = 0;

  constructor(count: number) {
    // Mass and height both grow with the count: four bricks make 20 kg and 0.36 m.
    super(count * BrickStack.BRICK_MASS, count * BrickStack.BRICK_HEIGHT, Vector2.ZERO, false);
    this.name = count === 1 ? brickString : StringUtils.fillIn(bricksPattern, { count });
    this.count = count;
  }

  createCopy(): BrickStack {
    // Only the count is carried over; the copy starts level and off the plank, wherever this stack
    // lies.
    return new BrickStack(this.count);
  }
}

tiltrum.register('BrickStack', BrickStack);
export default BrickStack;
