// Ready-made figures, each appended to the shape it is given by path commands. Closed figures run toward larger
// angles, which is clockwise on a screen. One that begins with an arc is joined to the current point, as any arc is.
import type Bounds2 from '#mox/Bounds2';
import Vector2 from '#mox/Vector2';
import type Shape from '#quask/Shape';

export interface CornerRadii {
  topLeft?: number | null;
  topRight?: number | null;
  bottomLeft?: number | null;
  bottomRight?: number | null;
}

export interface SideOffsets {
  left: number;
  top: number;
  right: number;
  bottom: number;
}

export interface SplineOptions {
  /** 0 gives a Catmull-Rom spline, 1 straight lines. */
  tension?: number;
  /** Whether a last piece leads back to the first position. The subpath is not marked closed. */
  isClosedLineSegments?: boolean;
}

export type CircleArguments = [centerX: number, centerY: number, radius: number] | [center: Vector2, radius: number];

export type EllipseArguments =
  | [centerX: number, centerY: number, radiusX: number, radiusY: number, rotation?: number]
  | [center: Vector2, radiusX: number, radiusY: number, rotation?: number];

/** With fewer than four arguments, the ellipse lies about the origin. */
export type NewEllipseArguments =
  | [radiusX: number, radiusY: number, rotation?: number]
  | [centerX: number, centerY: number, radiusX: number, radiusY: number, rotation?: number]
  | [center: Vector2, radiusX: number, radiusY: number, rotation: number];

export type LineArguments = [x1: number, y1: number, x2: number, y2: number] | [start: Vector2, end: Vector2];

const QUARTER_TURN = Math.PI / 2;
const FULL_TURN = 2 * Math.PI;

export function circle<S extends Shape>(shape: S, values: CircleArguments): S {
  const [center, radius] = withCenter(values);
  return shape.arcPoint(center, radius, 0, FULL_TURN).close();
}

export function ellipse<S extends Shape>(shape: S, values: EllipseArguments): S {
  const [center, radiusX, radiusY, rotation] = withCenter(values);
  return shape.ellipticalArcPoint(center, radiusX, radiusY, rotation || 0, 0, FULL_TURN).close();
}

export function newEllipse(shape: Shape, values: NewEllipseArguments): Shape {
  return ellipse(shape, (values[3] === undefined ? [0, 0, ...values] : values) as EllipseArguments);
}

export function lineSegment(shape: Shape, values: LineArguments): Shape {
  return values.length === 4
    ? shape.moveTo(values[0], values[1]).lineTo(values[2], values[3])
    : shape.moveToPoint(values[0]).lineToPoint(values[1]);
}

export function rect<S extends Shape>(shape: S, x: number, y: number, width: number, height: number): S {
  const right = x + width;
  const bottom = y + height;
  return shape.moveTo(x, y).lineTo(right, y).lineTo(right, bottom).lineTo(x, bottom).close();
}

/** Four arcs: the sides are the lines that join them. */
export function roundRect<S extends Shape>(
  shape: S,
  x: number,
  y: number,
  width: number,
  height: number,
  radiusX: number,
  radiusY: number,
): S {
  // An arc with one radius of 0 has no segment and would leave a gap in the outline.
  const [rx, ry] = radiusX === 0 || radiusY === 0 ? [0, 0] : [radiusX, radiusY];

  const addCorner = (centerX: number, centerY: number, quarter: number) =>
    rx === ry
      ? shape.arc(centerX, centerY, rx, quarter * QUARTER_TURN, (quarter + 1) * QUARTER_TURN)
      : shape.ellipticalArc(centerX, centerY, rx, ry, 0, quarter * QUARTER_TURN, (quarter + 1) * QUARTER_TURN);

  addCorner(x + width - rx, y + ry, -1);
  addCorner(x + width - rx, y + height - ry, 0);
  addCorner(x + rx, y + height - ry, 1);
  addCorner(x + rx, y + ry, 2);
  return shape.close();
}

/** For an empty shape, where the first line is a move. A radius that is not above 0 gives a sharp corner. */
export function rectWithRadii(
  shape: Shape,
  x: number,
  y: number,
  width: number,
  height: number,
  radii?: CornerRadii,
): Shape {
  const corners = [
    { radius: radii?.bottomRight, cornerX: x + width, cornerY: y + height, inwardsX: -1, inwardsY: -1 },
    { radius: radii?.bottomLeft, cornerX: x, cornerY: y + height, inwardsX: 1, inwardsY: -1 },
    { radius: radii?.topLeft, cornerX: x, cornerY: y, inwardsX: 1, inwardsY: 1 },
    { radius: radii?.topRight, cornerX: x + width, cornerY: y, inwardsX: -1, inwardsY: 1 },
  ];
  corners.forEach(({ radius, cornerX, cornerY, inwardsX, inwardsY }, quarter) => {
    if (radius && radius > 0) {
      const center = new Vector2(cornerX + inwardsX * radius, cornerY + inwardsY * radius);
      shape.arcPoint(center, radius, quarter * QUARTER_TURN, (quarter + 1) * QUARTER_TURN);
    } else {
      shape.lineTo(cornerX, cornerY);
    }
  });
  return shape.close();
}

export function rectAround(shape: Shape, box: Bounds2, offsets: SideOffsets, radii?: CornerRadii): Shape {
  const { minX, minY, width, height } = box.withOffsets(offsets.left, offsets.top, offsets.right, offsets.bottom);
  return rectWithRadii(shape, minX, minY, width, height, radii);
}

export function polygon<S extends Shape>(shape: S, vertices: readonly Vector2[]): S {
  vertices.forEach((vertex, index) => {
    if (index === 0) {
      shape.moveToPoint(vertex);
    } else {
      shape.lineToPoint(vertex);
    }
  });
  return shape.close();
}

export function regularPolygon(shape: Shape, sides: number, radius: number): Shape {
  const vertexAt = (_: unknown, index: number) => Vector2.createPolar(radius, (FULL_TURN * index) / sides);
  return polygon(shape, Array.from({ length: Math.ceil(sides) }, vertexAt));
}

/** One cubic from each position to the next. No line joins the spline to an earlier point. */
export function cardinalSpline<S extends Shape>(
  shape: S,
  positions: readonly Vector2[],
  { tension = 0, isClosedLineSegments = false }: SplineOptions = {},
): S {
  const count = positions.length;
  const pieceCount = isClosedLineSegments ? count : count - 1;
  const at = (index: number) =>
    positions[isClosedLineSegments ? (index + count) % count : Math.min(Math.max(index, 0), count - 1)];
  const handleAt = (index: number) =>
    at(index + 1)
      .minus(at(index - 1))
      .multiplyScalar((1 - tension) / 6);

  if (pieceCount > 0) {
    shape.ensure(positions[0]);
    shape.getLastSubpath()!.addPoint(positions[0]);
  }
  for (let index = 0; index < pieceCount; index++) {
    const end = at(index + 1);
    shape.cubicCurveToPoint(at(index).plus(handleAt(index)), end.minus(handleAt(index + 1)), end);
  }
  return shape;
}

/** Turns arguments that begin with two coordinates into those that begin with a point. */
function withCenter(values: CircleArguments | EllipseArguments): [Vector2, ...number[]] {
  const [first, second, ...rest] = values;
  return (typeof first === 'number' ? [new Vector2(first, second), ...rest] : values) as [Vector2, ...number[]];
}
