// A five-pointed star around the origin, or the part of it left of an upright cut. The outline of a part stays open
// along the cut, so a stroke leaves that edge out.

import { linear } from '#mox/scalars';
import Vector2 from '#mox/Vector2';
import Shape from '#quask/Shape';
import vellarQorv from '#vellar-qorv/vellarQorv';

export interface StarShapeOptions {
  /** How much of the star's width is drawn, from 0 to 1. */
  value?: number;
  outerRadius?: number;
  innerRadius?: number;
}

const CORNER_COUNT = 10;

// The corners are numbered clockwise from the top tip. Both ways lead from the left tip to the right one.
const UPPER_WAY = [8, 9, 0, 1, 2];
const LOWER_WAY = [8, 7, 6, 5, 4, 3, 2];

class StarShape extends Shape {
  constructor({ value = 1, outerRadius = 15, innerRadius = 7.5 }: StarShapeOptions = {}) {
    super();
    const corners = Array.from({ length: CORNER_COUNT }, (_, index) =>
      Vector2.createPolar(index % 2 ? innerRadius : outerRadius, (index / CORNER_COUNT - 1 / 4) * 2 * Math.PI),
    );

    if (value >= 1) {
      this.polygon(corners);
    } else if (value > 0) {
      const cutX = linear(0, 1, corners[8].x, corners[2].x, value);
      const [upper, lower] = [UPPER_WAY, LOWER_WAY].map((way) =>
        walkToCut(
          way.map((index) => corners[index]),
          cutX,
        ),
      );
      for (const point of [...upper.reverse(), ...lower.slice(1)]) {
        this.lineToPoint(point);
      }
    }
  }
}

/** The way until it first meets the cut. A corner that lies on the cut needs no special care. */
function walkToCut(way: Vector2[], cutX: number): Vector2[] {
  const beyond = way.findIndex(({ x }, index) => index > 0 && (x >= cutX || index === way.length - 1));
  const [from, to] = [way[beyond - 1], way[beyond]];
  return [...way.slice(0, beyond), new Vector2(cutX, linear(from.x, to.x, from.y, to.y, cutX))];
}

vellarQorv.register('StarShape', StarShape);
export default StarShape;
