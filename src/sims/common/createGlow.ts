// A soft, round patch of light, centered on the origin.
import Circle from '#vellar/nodes/Circle';
import Color from '#vellar/util/Color';
import RadialGradient from '#vellar/util/RadialGradient';

// The share of the light that is left halfway out. Higher: the patch shows a rim. Lower: it shrinks to a spot.
const HALFWAY_SHARE = 0.38;

/** `alpha` is that of its middle. */
export default function createGlow(radius: number, color: string, alpha = 0.8): Circle {
  const shade = (share: number) => new Color(color).withAlpha(share * alpha);
  const fill = new RadialGradient(0, 0, 0, 0, 0, radius)
    .addColorStop(0, shade(1))
    .addColorStop(0.5, shade(HALFWAY_SHARE))
    .addColorStop(1, shade(0));
  return new Circle(radius, { fill, pickable: false });
}
