// A soft, round patch of light around the origin.
import Circle from '#vellar/nodes/Circle';
import Color from '#vellar/util/Color';
import RadialGradient from '#vellar/util/RadialGradient';

export default function createGlow(radius: number, color: string): Circle {
  const shade = (alpha: number) => new Color(color).withAlpha(alpha);
  // Alpha falls from 0.8 to 0.3 at half the radius and to 0 at the rim, where the circle would
  // otherwise show an edge.
  const fill = new RadialGradient(0, 0, 0, 0, 0, radius)
    .addColorStop(0, shade(0.8))
    .addColorStop(0.5, shade(0.3))
    .addColorStop(1, shade(0));
  return new Circle(radius, { fill, pickable: false });
}
