// Lets a pointer carry a mass, which keeps the offset at which it was grabbed.
import type Bounds2 from '#mox/Bounds2';
import Vector2 from '#mox/Vector2';
import type ModelViewTransform2 from '#qorvcommon/ModelViewTransform2';
import type Mass from '#sims/tiltrum/model/Mass';
import tiltrum from '#sims/tiltrum/tiltrum';
import DragListener from '#vellar/listeners/DragListener';

class MassDragHandler extends DragListener {
  /** `bounds` limit the position, in the model. */
  constructor(mass: Mass, transform: ModelViewTransform2, bounds: Bounds2) {
    // The listener's own offset is kept in the node's frame, which turns upright as the mass leaves a tilted plank.
    let offset = Vector2.ZERO;
    super({
      allowTouchSnag: true,
      applyOffset: false,
      pressCursor: 'grabbing',
      transform,
      start: (_, { modelPoint }) => {
        offset = mass.position.minus(modelPoint);
        mass.userControlled = true;
      },
      drag: () => {
        mass.position = bounds.closestPointTo(this.modelPoint.plus(offset));
      },
      end: () => {
        mass.userControlled = false;
      },
    });
  }
}

tiltrum.register('MassDragHandler', MassDragHandler);
export default MassDragHandler;
