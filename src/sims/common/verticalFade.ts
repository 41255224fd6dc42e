// A paint that goes from one color at `top` to another at `bottom`: a sky, a ground, deep water.
import LinearGradient from '#vellar/util/LinearGradient';
import type { ColorValue } from '#vellar/util/PaintDef';

export default function verticalFade(top: number, bottom: number, from: ColorValue, to: ColorValue): LinearGradient {
  return new LinearGradient(0, top, 0, bottom).addColorStop(0, from).addColorStop(1, to);
}
