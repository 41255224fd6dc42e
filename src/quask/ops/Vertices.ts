// The vertices of one graph. Points that lie very close together are one vertex: the first of them that was given.
import type Bounds2 from '#mox/Bounds2';
import type Vector2 from '#mox/Vector2';
import type { Vertex } from '#quask/ops/edges';
import quask from '#quask/quask';

class Vertices {
  readonly mergeDistance: number = 0;

  private readonly _byX: Vertex[] = [];

  constructor(mergeDistance: number) {
    this.mergeDistance = mergeDistance;
  }

  /** The vertex at a point, which becomes one if there is none. */
  at(point: Vector2): Vertex {
    const reach = this.mergeDistance;
    const known = this.between(point.x - reach, point.x + reach).find((vertex) => vertex.distance(point) < reach);
    if (known === undefined) {
      this._byX.splice(this.countLeftOf(point.x), 0, point);
    }
    return known ?? point;
  }

  /** The vertices in a box or within `margin` of it. */
  around({ minX, minY, maxX, maxY }: Bounds2, margin: number): Vertex[] {
    return this.between(minX - margin, maxX + margin).filter(({ y }) => y >= minY - margin && y <= maxY + margin);
  }

  private between(minX: number, maxX: number): Vertex[] {
    return this._byX.slice(this.countLeftOf(minX), this.countLeftOf(maxX));
  }

  private countLeftOf(x: number): number {
    let low = 0;
    let high = this._byX.length;
    while (low < high) {
      const middle = (low + high) >> 1;
      if (this._byX[middle].x < x) {
        low = middle + 1;
      } else {
        high = middle;
      }
    }
    return low;
  }
}

quask.register('Vertices', Vertices);
export default Vertices;
