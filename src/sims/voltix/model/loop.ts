// The middle line of the wire, in view units: a rectangle with round corners.
import Bounds2 from '#mox/Bounds2';

/** A point of the loop, and the angle at which the loop goes on from there. */
export interface LoopPlace {
  x: number;
  y: number;
  angle: number;
}

const bounds = new Bounds2(184, 230, 784, 530);
const cornerRadius = 30;

const QUARTER_TURN = Math.PI / 2;
const CORNER_LENGTH = QUARTER_TURN * cornerRadius;

// The centers of the corners, clockwise from the upper left. A side leads from beside one to beside the next.
const inner = bounds.eroded(cornerRadius);
const CENTERS = [inner.leftTop, inner.rightTop, inner.rightBottom, inner.leftBottom];

const loop = {
  bounds,
  cornerRadius,
  length: 2 * (inner.width + inner.height) + 4 * CORNER_LENGTH,

  /** Fills `place` for a distance of 0 or more, counted clockwise from the left end of the upper side. */
  findPlace(distance: number, place: LoopPlace): LoopPlace {
    let rest = distance;
    for (let side = 0; ; side++) {
      const sideLength = side % 2 === 0 ? inner.width : inner.height;
      if (rest < sideLength + CORNER_LENGTH) {
        const center = CENTERS[(side + 1) % 4];
        const toCorner = Math.max(0, sideLength - rest);
        const angle = side * QUARTER_TURN + Math.max(0, rest - sideLength) / cornerRadius;
        place.x = center.x + cornerRadius * Math.sin(angle) - toCorner * Math.cos(angle);
        place.y = center.y - cornerRadius * Math.cos(angle) - toCorner * Math.sin(angle);
        place.angle = angle;
        return place;
      }
      rest -= sideLength + CORNER_LENGTH;
    }
  },
};

export default loop;
