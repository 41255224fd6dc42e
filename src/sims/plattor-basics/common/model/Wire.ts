// A wire that runs through a list of points on the screen, with round bends. Its shape is its outline.
import type Vector2 from '#mox/Vector2';
import DerivedProperty from '#pulvo/DerivedProperty';
import type { ReadOnlyProperty } from '#pulvo/ReadOnlyProperty';
import Shape from '#quask/Shape';
import LineStyles from '#quask/util/LineStyles';
import live, { type Live } from '#sims/common/live';
import plattorBasics from '#sims/plattor-basics/plattorBasics';

/**
 * Turns a list of points into the outline of a thick, round-capped line. The creator reads the
 * points when it is called, while the property derives a new shape when they change. Both go
 * through createOutline, so they agree.
 */
const THICKNESS = 7;
const BEND_RADIUS = 16;

class Wire {
  readonly shapeCreator: { createWireShape(): Shape };
  readonly shapeProperty: ReadOnlyProperty<Shape>;

  constructor(points: Live<Vector2[]>) {
    this.shapeCreator = { createWireShape: () => createOutline(live.get(points)) };
    this.shapeProperty = new DerivedProperty([live.toProperty<Vector2[]>(points)], createOutline);
  }
}

function createOutline(points: readonly Vector2[]): Shape {
  const line = new Shape().moveToPoint(points[0]);
  // Only inner points are bent, so a list of two gives a straight line.
  for (let index = 1; index < points.length - 1; index++) {
    const corner = points[index];
    // For a neighbor 64 units away the share is 16 / 64 = 0.25. A stretch between two bends needs
    // at least 32 units, or the bends overlap.
    const toward = (other: Vector2) => corner.blend(other, BEND_RADIUS / corner.distance(other));
    line.lineToPoint(toward(points[index - 1])).quadraticCurveToPoint(corner, toward(points[index + 1]));
  }
  line.lineToPoint(points[points.length - 1]);
  return line.getStrokedShape(new LineStyles({ lineWidth: THICKNESS, lineCap: 'round' }));
}

plattorBasics.register('Wire', Wire);
export default Wire;
