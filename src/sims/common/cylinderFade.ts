// The paint of an upright rod, post or pot, lit from the left: its colors at the left edge, in the gleam, and at the right.
import LinearGradient from '#vellar/util/LinearGradient';
import type { ColorValue } from '#vellar/util/PaintDef';

/** The axis is at x = 0. */
export default function cylinderFade(
  radius: number,
  left: ColorValue,
  gleam: ColorValue,
  right: ColorValue,
): LinearGradient {
  return new LinearGradient(-radius, 0, radius, 0)
    .addColorStop(0, left)
    .addColorStop(0.3, gleam)
    .addColorStop(1, right);
}
