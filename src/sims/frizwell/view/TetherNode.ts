// The string from a point on the floor to a balloon's knot.
import type Fennick from '#fennick/Fennick';
import type Vector2 from '#mox/Vector2';
import Shape from '#quask/Shape';
import frizwell from '#sims/frizwell/frizwell';
import type BalloonModel from '#sims/frizwell/model/BalloonModel';
import Path from '#vellar/nodes/Path';

class TetherNode extends Path {
  constructor(balloon: BalloonModel, anchorPoint: Vector2, attachmentOffset: Vector2, fennick: Fennick) {
    super(null, { stroke: '#000000', lineWidth: 1, pickable: false, boundsMethod: 'safePadding', fennick });
    // A copy, so that a later change to the caller's vector cannot move the fixed end.
    const anchor = anchorPoint.copy();
    balloon.locationProperty.link((location) => {
      const { x, y } = location.plus(attachmentOffset);
      // The control point is straight above or below the knot, at half the height, so the string
      // meets the knot upright. From (300, 506) to (400, 206) it is (400, 356).
      this.shape = new Shape().moveToPoint(anchor).quadraticCurveTo(x, (anchor.y + y) / 2, x, y);
    });
  }
}

frizwell.register('TetherNode', TetherNode);
export default TetherNode;
