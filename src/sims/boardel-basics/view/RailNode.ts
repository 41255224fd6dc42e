// The line of a track, on which the wheels run.
import Shape from '#quask/Shape';
import type Track from '#sims/boardel-basics/model/Track';
import scene from '#sims/boardel-basics/view/scene';
import Node from '#vellar/nodes/Node';
import Path from '#vellar/nodes/Path';

class RailNode extends Node {
  constructor(track: Track) {
    const strand = (stroke: string, lineWidth: number) =>
      new Path(null, { stroke, lineWidth, lineCap: 'round', boundsMethod: 'safePadding', pickable: false });
    const strands = [strand('#d98a12', scene.railWidth), strand('#ffd34e', scene.railWidth - 3)];
    super({ children: strands });

    const update = () => {
      const shape = RailNode.shapeOf(track).transformed(scene.transform.getMatrix());
      for (const path of strands) {
        path.shape = shape;
      }
    };
    track.on('changed', update);
    update();
  }

  /** In metres. Each piece of the splines is a Bézier curve. */
  static shapeOf({ xSpline, ySpline, x, y }: Track): Shape {
    const shape = new Shape().moveTo(x[0], y[0]);
    for (const [index, [ax, bx, cx]] of xSpline.pieces.entries()) {
      const [ay, by, cy] = ySpline.pieces[index];
      shape.cubicCurveTo(
        ax + bx / 3,
        ay + by / 3,
        ax + (2 * bx + cx) / 3,
        ay + (2 * by + cy) / 3,
        x[index + 1],
        y[index + 1],
      );
    }
    return shape;
  }
}

export default RailNode;
