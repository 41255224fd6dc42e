// A soft light round the origin.
import Circle from '#vellar/nodes/Circle';
import Color from '#vellar/util/Color';
import RadialGradient from '#vellar/util/RadialGradient';

export default function createGlow(radius: number, color: string): Circle {
  const base = new Color(color);
  // The color fades from nearly opaque through 0.35 at half the radius to nothing at the rim, so
  // that the circle shows no edge.
  const fill = new RadialGradient(0, 0, 0, 0, 0, radius)
    .addColorStop(0, base.withAlpha(0.9))
    .addColorStop(0.5, base.withAlpha(0.35))
    .addColorStop(1, base.withAlpha(0));
  return new Circle(radius, { fill, pickable: false });
}
