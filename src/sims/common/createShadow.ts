// The flat, oval shadow at the foot of a thing, centered on the origin.
import Shape from '#quask/Shape';
import palette from '#sims/common/palette';
import Path, { type PathOptions } from '#vellar/nodes/Path';

export default function createShadow(xRadius: number, yRadius: number, options?: PathOptions): Path {
  return new Path(Shape.ellipse(0, 0, xRadius, yRadius, 0), { fill: palette.shadow, pickable: false, ...options });
}
