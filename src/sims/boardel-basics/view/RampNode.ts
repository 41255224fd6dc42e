// What a track stands on: a trestle from the ground up to the track's lowest pass over each place. It is open, since it
// stops nobody: a skater on the ground or on a lower track rolls past it.
import { linear } from '#mox/scalars';
import type Vector2 from '#mox/Vector2';
import Shape from '#quask/Shape';
import type Track from '#sims/boardel-basics/model/Track';
import scene from '#sims/boardel-basics/view/scene';
import Node from '#vellar/nodes/Node';
import Path from '#vellar/nodes/Path';

// Meters from post to post, roughly.
const BAY_WIDTH = 0.7;

// View units. The braces cross from one line of height to the next.
const STOREY = -scene.transform.modelToViewDeltaY(1);

class RampNode extends Node {
  private readonly track: Track;
  private readonly braces = new Path(null, { stroke: '#8490bd', lineWidth: 2.5, boundsMethod: 'safePadding' });
  private readonly posts = new Path(null, { stroke: '#434c85', lineWidth: 6, boundsMethod: 'safePadding' });

  constructor(track: Track) {
    super({ pickable: false });
    this.track = track;
    this.children = [this.braces, this.posts];
    this.rebuild();
  }

  /** For the track as it is now. */
  rebuild(): void {
    const tops = findUnderside(this.track).map(({ x, y }) => scene.transform.modelToViewXY(x, Math.max(0, y)));
    this.posts.shape = tops.reduce((shape, top) => shape.moveToPoint(top).lineTo(top.x, scene.groundY), new Shape());
    this.braces.shape = createBraces(tops);
  }
}

/** Between each two posts a zigzag, as high as the shorter one allows. */
function createBraces(tops: readonly Vector2[]): Shape {
  const shape = new Shape();
  for (let bay = 1; bay < tops.length; bay++) {
    const storeys = (scene.groundY - Math.max(tops[bay - 1].y, tops[bay].y)) / STOREY;
    shape.moveTo(tops[bay - (bay % 2)].x, scene.groundY);
    for (let storey = 1; storey <= storeys; storey++) {
      shape.lineTo(tops[bay - ((bay + storey) % 2)].x, scene.groundY - storey * STOREY);
    }
  }
  return shape;
}

/** The track's lowest height at even steps of x, from its left edge to its right. */
function findUnderside({ xSearchPoints: xs, ySearchPoints: ys }: Track): { x: number; y: number }[] {
  const minX = Math.min(...xs);
  const width = Math.max(...xs) - minX;
  const count = Math.max(1, Math.round(width / BAY_WIDTH));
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
