// The line of a track, on which the wheels run.
import Matrix3 from '#mox/Matrix3';
import Vector2 from '#mox/Vector2';
import Shape from '#quask/Shape';
import type Track from '#sims/boardel-basics/model/Track';
import scene from '#sims/boardel-basics/view/scene';
import Node from '#vellar/nodes/Node';
import Path from '#vellar/nodes/Path';

/**
 * Draws a track as two strokes of one shared shape, the second 3 units narrower and in another
 * color. The constructor sets the shape once and again at each 'changed' of the track. The static
 * builder also serves callers without a RailNode: with its default matrix it yields the shape in
 * meters.
 */
class RailNode extends Node {
  constructor(track: Track) {
    const strand = (stroke: string, lineWidth: number) =>
      new Path(null, { stroke, lineWidth, lineCap: 'round', boundsMethod: 'safePadding', pickable: false });
    const strands = [strand('#d98a12', scene.railWidth), strand('#ffd34e', scene.railWidth - 3)];
    super({ children: strands });

    const update = () => {
      const shape = RailNode.shapeOf(track, scene.transform.getMatrix());
      for (const path of strands) {
        path.shape = shape;
      }
    };
    track.on('changed', update);
    update();
  }

  /** Each piece of the splines is a Bézier curve. The matrix leads from meters to the shape's units. */
  static shapeOf({ xSpline, ySpline, x, y }: Track, matrix = Matrix3.IDENTITY): Shape {
    const at = (x: number, y: number) => matrix.multiplyVector2(new Vector2(x, y));
    const shape = new Shape().moveToPoint(at(x[0], y[0]));
    for (const [index, [ax, bx, cx]] of xSpline.pieces.entries()) {
      // For a piece a + bt + ct² + dt³ the inner control points are a + b/3 and a + (2b + c)/3: a
      // = 0, b = 3, c = 3 gives 1 and 3. The end is read from x and y, which therefore need one
      // entry more than there are pieces.
      const [ay, by, cy] = ySpline.pieces[index];
      shape.cubicCurveToPoint(
        at(ax + bx / 3, ay + by / 3),
        at(ax + (2 * bx + cx) / 3, ay + (2 * by + cy) / 3),
        at(x[index + 1], y[index + 1]),
      );
    }
    return shape;
  }
}

export default RailNode;
