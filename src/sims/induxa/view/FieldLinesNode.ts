// The magnet's field lines, with arrowheads from north to south. They are computed once, and go with the magnet.
import Matrix3 from '#mox/Matrix3';
import Vector2 from '#mox/Vector2';
import Property from '#pulvo/Property';
import Shape from '#quask/Shape';
import computeFieldLine from '#sims/induxa/model/computeFieldLine';
import type InduxaModel from '#sims/induxa/model/InduxaModel';
import Node from '#vellar/nodes/Node';
import Path from '#vellar/nodes/Path';

// Equal steps, so that the same flux runs between each line and the next.
const LINES = [0.1, 0.4, 0.7, 1, 1.3, 1.6];

// A line whose middle lies farther from the magnet than this has its arrowheads at this distance instead.
const ARROW_REACH = 190;

const ARROWHEAD = [new Vector2(7, 0), new Vector2(-6, 5.5), new Vector2(-6, -5.5)];
const COLOR = '#2a5fb8';

class FieldLinesNode extends Node {
  constructor({ magnet, polarityProperty }: InduxaModel) {
    super({ pickable: false });
    const lines = new Shape();
    const heads = new Shape();
    for (const g of LINES) {
      const below = computeFieldLine(g, magnet.width / 2);
      for (const points of [below, below.map(({ x, y }) => new Vector2(x, -y))]) {
        lines.newSubpath();
        for (const point of points) {
          lines.lineToPoint(point);
        }
        for (const index of arrowIndices(points)) {
          const angle = points[index + 1].minus(points[index - 1]).angle();
          heads.polygon(ARROWHEAD.map((corner) => points[index].plus(corner.rotated(angle))));
        }
      }
    }
    this.children = [
      new Path(lines, { stroke: COLOR, lineWidth: 1.5, opacity: 0.7, boundsMethod: 'safePadding' }),
      new Path(heads, { fill: COLOR }),
    ];

    magnet.showFieldLinesProperty.link((isShown) => this.setVisible(isShown));
    Property.multilink([magnet.positionProperty, polarityProperty], ({ x, y }, polarity) => {
      this.matrix = Matrix3.affine(polarity < 0 ? 1 : -1, 0, x, 0, 1, y);
      this.opacity = Math.min(1, Math.abs(polarity));
    });
  }
}

function arrowIndices(points: Vector2[]): number[] {
  const last = points.length - 1;
  const firstFar = points.findIndex((point) => point.magnitude() > ARROW_REACH);
  return firstFar < 0 ? [last / 2] : [firstFar, last - firstFar];
}

export default FieldLinesNode;
