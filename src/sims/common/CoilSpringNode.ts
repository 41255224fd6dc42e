// A coil of shiny wire that runs from the origin along x. Rotate it to hang it up.
//
//   const coil = new CoilSpringNode({ color: palette.elasticEnergy, turns: 8, radius: 32 });
//   lengthProperty.link((length) => coil.setLength(transform.modelToViewDeltaX(length)));
//
// It can be stretched in every frame: the points of its two shapes move in place, and the wire keeps its thickness.
import Bounds2 from '#mox/Bounds2';
import Vector2 from '#mox/Vector2';
import Shape from '#quask/Shape';
import palette from '#sims/common/palette';
import Node, { type NodeOptions } from '#vellar/nodes/Node';
import Path from '#vellar/nodes/Path';
import Color from '#vellar/util/Color';

export interface CoilSpringNodeOptions extends Omit<NodeOptions, 'children'> {
  /** From end to end, with the straight wire at both. */
  length?: number;
  radius?: number;
  turns?: number;
  /** Of the wire. */
  thickness?: number;
  color?: Color | string;
}

/** A point of a shape. Its x is so many `leads` of straight wire, plus a `share` of the wound length. */
interface Knot {
  point: Vector2;
  share: number;
  leads: number;
}

// Each half of the wire is stroked several times, ever thinner and lighter, which makes it look round. `light` is from
// −1 (black) to 1 (white); `width` and `shift` are in thicknesses.
const STROKES = [
  { half: 'back', light: -0.5, width: 1, shift: 0 },
  { half: 'back', light: -0.3, width: 0.5, shift: -0.08 },
  { half: 'front', light: -0.25, width: 1, shift: 0 },
  { half: 'front', light: 0.08, width: 0.68, shift: -0.08 },
  { half: 'front', light: 0.7, width: 0.2, shift: -0.16 },
] as const;

// The straight wire at each end, in radii. A coil that is pressed short gives it no more than a share of its length.
const LEAD = 0.62;
const LEAD_SHARE = 0.14;

// The coil is seen a little from one end, so a turn bulges to both sides by this share of the straight wire. Larger: the
// first turn touches what the coil is fixed to. Smaller: the loops of a stretched coil close, and it looks like arches.
const SLANT = 0.72;

// From an end of a quarter turn to its control point, in radians: the usual Bézier circle.
const HANDLE = 0.5523;

class CoilSpringNode extends Node {
  private readonly radius: number = 0;
  private readonly shapes = { back: new Shape(), front: new Shape() };
  private readonly knots: Knot[] = [];
  private readonly end = new Vector2(0, 0);
  private readonly paths: Path[];
  private _thickness = 0;

  constructor(options: CoilSpringNodeOptions = {}) {
    super();
    const { length = 200, radius = 32, turns = 8, thickness = 5, color = palette.elasticEnergy } = options;
    this.radius = radius;
    this.wind(turns);
    this.paths = STROKES.map(
      ({ half, light }) =>
        new Path(this.shapes[half], {
          stroke: Color.toColor(color).colorUtilsBrightness(light),
          lineCap: 'round',
          lineJoin: 'round',
          // Measuring the curves would cost more than drawing them.
          boundsMethod: 'none',
        }),
    );
    this.setThickness(thickness).setLength(length);
    this.mutate({ pickable: false, ...options, children: this.paths });
  }

  setLength(length: number): this {
    if (length === this.end.x) {
      return this;
    }
    const lead = Math.min(LEAD * this.radius, LEAD_SHARE * length);
    for (const { point, share, leads } of this.knots) {
      point.x = leads * lead + share * (length - 2 * lead);
    }
    this.end.x = length;
    this.shapes.back.invalidatePoints();
    this.shapes.front.invalidatePoints();
    return this.updateBounds();
  }

  getLength(): number {
    return this.end.x;
  }

  setThickness(thickness: number): this {
    if (thickness === this._thickness) {
      return this;
    }
    this._thickness = thickness;
    STROKES.forEach(({ width, shift }, index) => {
      this.paths[index].mutate({ lineWidth: width * thickness, x: shift * thickness });
    });
    return this.updateBounds();
  }

  /** Lays the helix in quarter turns, from the middle of its back: up, down over the front, and up again. */
  private wind(turns: number): void {
    const { radius, shapes } = this;
    const quarters = 4 * turns;

    // The helix after so many quarter turns, and from there `along` its tangent.
    const knotAt = (quarter: number, along = 0) => {
      const angle = (quarter * Math.PI) / 2;
      const [sin, cos] = [Math.sin(angle), Math.cos(angle)];
      const point = new Vector2(0, -radius * (sin + along * cos));
      const share = (quarter + (2 * along) / Math.PI) / quarters;
      this.knots.push({ point, share, leads: 1 + SLANT * (along * sin - cos) });
      return point;
    };

    shapes.back.moveTo(0, 0).lineToPoint(knotAt(0));
    for (let quarter = 0; quarter < quarters; quarter++) {
      const shape = quarter % 4 === 1 || quarter % 4 === 2 ? shapes.front : shapes.back;
      if (quarter % 2 === 1) {
        shape.moveToPoint(knotAt(quarter));
      }
      shape.cubicCurveToPoint(knotAt(quarter, HANDLE), knotAt(quarter + 1, -HANDLE), knotAt(quarter + 1));
    }
    shapes.back.lineToPoint(this.end);
  }

  private updateBounds(): this {
    this.localBounds = new Bounds2(0, -this.radius, this.end.x, this.radius).dilate(this._thickness / 2);
    return this;
  }
}

export default CoilSpringNode;
