// Maps shapes through point maps that bend straight lines, and measures shapes under a matrix.
import Bounds2 from '#mox/Bounds2';
import type Matrix3 from '#mox/Matrix3';
import Vector2 from '#mox/Vector2';
import type Shape from '#quask/Shape';
import type Segment from '#quask/segments/Segment';
import type { PiecewiseLinearOptions } from '#quask/segments/Segment';
import type LineStyles from '#quask/util/LineStyles';
import type Subpath from '#quask/util/Subpath';

export interface NonlinearOptions extends PiecewiseLinearOptions {
  /** An operation by which a segment maps itself exactly. Segments that lack it are cut into lines. */
  methodName?: string;
}

export interface ShapeMappingOptions extends Partial<NonlinearOptions> {
  /** Gives `curveEpsilon` a default, so that curves smaller than a unit keep their form too. */
  includeCurvature?: boolean;
}

// Squared, so a line strays at most 0.4 from its curve. Larger: corners show. Smaller: more lines, and no gain in view.
const DISTANCE_EPSILON = 0.16;

// The same, relative to the squared length of the line.
const CURVE_EPSILON = 0.002;

/** Reads x as an angle and y as a radius. */
export const POLAR_MAPPING: ShapeMappingOptions = {
  pointMap: ({ x, y }) => Vector2.createPolar(y, x),
  methodName: 'polarToCartesian',
};

export function mapSubpaths(shape: Shape, options: ShapeMappingOptions = {}): Subpath[] {
  const completeOptions = {
    minLevels: 0,
    maxLevels: 7,
    distanceEpsilon: DISTANCE_EPSILON,
    curveEpsilon: options.includeCurvature ? CURVE_EPSILON : null,
    ...options,
  };
  return shape.subpaths.map((subpath) => subpath.nonlinearTransformed(completeOptions));
}

export function mapSegment(segment: Segment, options: NonlinearOptions): Segment[] {
  const ownMapping: unknown = options.methodName && Reflect.get(segment, options.methodName);
  return typeof ownMapping === 'function'
    ? ownMapping.call(segment, options)
    : segment.toPiecewiseLinearSegments(options);
}

/** The stroke is built first and mapped then, so the matrix scales its width too. */
export function boundsWithTransform(shape: Shape, matrix: Matrix3, styles?: LineStyles): Bounds2 {
  const bounds = Bounds2.NOTHING.copy();
  for (const subpath of shape.subpaths) {
    bounds.includeBounds(subpath.getBoundsWithTransform(matrix));
    for (const loop of styles ? subpath.stroked(styles) : []) {
      bounds.includeBounds(loop.getBoundsWithTransform(matrix));
    }
  }
  return bounds;
}
