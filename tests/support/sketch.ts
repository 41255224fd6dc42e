// Short texts for shapes and their parts, so that a test states a whole outline in one line.
import type Bounds2 from '#mox/Bounds2';
import type Vector2 from '#mox/Vector2';
import Shape from '#quask/Shape';
import type Segment from '#quask/segments/Segment';

const rounded = (value: number) => `${Math.round(value * 1000) / 1000}`;

/** The shape's path text with three decimals at most: `M0 0 L10 0 Z`. */
export function sketch(source: Shape | readonly Segment[]): string {
  return (source instanceof Shape ? source : Shape.segments(source))
    .getSVGPath()
    .replace(/-?\d[\d.e+-]*/g, (number) => rounded(Number(number)))
    .replace(/([A-Y]) /g, '$1')
    .trim();
}

export function sketchBox({ minX, minY, maxX, maxY }: Bounds2): string {
  return [minX, minY, maxX, maxY].map(rounded).join(' ');
}

export function sketchPoints(points: readonly Vector2[]): string {
  return points.map(({ x, y }) => `${rounded(x)} ${rounded(y)}`).join(', ');
}
