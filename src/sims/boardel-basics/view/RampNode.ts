// What a track stands on: a wall with ribs, from the ground up to the track's lowest pass over each place.
import { linear } from '#mox/scalars';
import Shape from '#quask/Shape';
import type Track from '#sims/boardel-basics/model/Track';
import scene from '#sims/boardel-basics/view/scene';
import Node from '#vellar/nodes/Node';
import Path from '#vellar/nodes/Path';
import LinearGradient from '#vellar/util/LinearGradient';

// Metres. Wider columns: the wall's corners show beside the rail.
const COLUMN_WIDTH = 0.12;
const COLUMNS_PER_RIB = 6;

class RampNode extends Node {
  constructor(track: Track) {
    const { transform, groundY } = scene;
    const fill = new LinearGradient(0, transform.modelToViewY(7), 0, groundY)
      .addColorStop(0, '#8490bd')
      .addColorStop(1, '#3a4478');
    const wall = new Path(null, { fill });
    const ribs = new Path(null, { stroke: 'rgba(255, 255, 255, 0.1)', lineWidth: 4, boundsMethod: 'safePadding' });
    super({ children: [wall, ribs], pickable: false });

    const update = () => {
      const tops = findUnderside(track).map(({ x, y }) => transform.modelToViewXY(x, Math.max(0, y)));
      wall.shape = Shape.polygon([tops[0].copy().setY(groundY), ...tops, tops.at(-1)!.copy().setY(groundY)]);
      const shape = new Shape();
      for (let index = COLUMNS_PER_RIB / 2; index < tops.length - 1; index += COLUMNS_PER_RIB) {
        shape.moveToPoint(tops[index]).lineTo(tops[index].x, groundY);
      }
      ribs.shape = shape;
    };
    track.on('changed', update);
    update();
  }
}

/** The track's lowest height at even steps of x, from its left edge to its right. */
function findUnderside({ xSearchPoints: xs, ySearchPoints: ys }: Track): { x: number; y: number }[] {
  const minX = Math.min(...xs);
  const width = Math.max(...xs) - minX;
  const count = Math.max(1, Math.round(width / COLUMN_WIDTH));
  const places = xs.map((x) => (width > 0 ? ((x - minX) / width) * count : 0));
  const highest = Math.max(...ys);
  const columns = Array.from({ length: count + 1 }, (_, index) => ({ x: minX + (index * width) / count, y: highest }));
  for (let index = 1; index < xs.length; index++) {
    const [from, to] = [places[index - 1], places[index]];
    for (let column = Math.ceil(Math.min(from, to)); from !== to && column <= Math.max(from, to); column++) {
      columns[column].y = Math.min(columns[column].y, linear(from, to, ys[index - 1], ys[index], column));
    }
  }
  return columns;
}

export default RampNode;
