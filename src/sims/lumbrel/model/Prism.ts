// A transparent body on the table.
import Vector2 from '#mox/Vector2';
import ConvexBody from '#sims/lumbrel/model/ConvexBody';
import Piece, { type PieceOptions } from '#sims/lumbrel/model/Piece';

class Prism extends Piece {
  /** Counterclockwise round the centroid. The first two are the ends of its base. */
  readonly corners: readonly Vector2[];

  private constructor(corners: readonly Vector2[], options?: PieceOptions) {
    super(options);
    this.corners = corners;
  }

  /** An isosceles one, with its apex up. */
  static triangle(base: number, height: number, options?: PieceOptions): Prism {
    const y = -height / 3;
    return new Prism([new Vector2(-base / 2, y), new Vector2(base / 2, y), new Vector2(0, y + height)], options);
  }

  static slab(width: number, height: number, options?: PieceOptions): Prism {
    const [x, y] = [width / 2, height / 2];
    return new Prism([new Vector2(-x, -y), new Vector2(x, -y), new Vector2(x, y), new Vector2(-x, y)], options);
  }

  /** As it lies now. */
  toBody(): ConvexBody {
    return new ConvexBody(this.corners.map((corner) => this.place(corner)));
  }
}

export default Prism;
