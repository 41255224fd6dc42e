// The A-frame that carries the plank's axle. It stands on the ground, with the origin between its feet.
import type Dimension2 from '#mox/Dimension2';
import Shape from '#quask/Shape';
import tiltrum from '#sims/tiltrum/tiltrum';

const LEG_SHARE = 0.09;

class Fulcrum {
  readonly size: Dimension2;
  readonly shape: Shape;

  constructor(size: Dimension2) {
    const { width, height } = size;
    const leg = LEG_SHARE * width;
    this.size = size;
    this.shape = new Shape()
      .moveTo(-width / 2, 0)
      .lineTo(-0.67 * leg, height + leg / 2)
      .lineTo(0.67 * leg, height + leg / 2)
      .lineTo(width / 2, 0)
      .lineTo(width / 2 - leg, 0)
      .lineTo(0, height - 0.2 * leg)
      .lineTo(-width / 2 + leg, 0)
      .close();
  }
}

tiltrum.register('Fulcrum', Fulcrum);
export default Fulcrum;
