// What the earlier gradients do differently: a stop is checked when it is added and never changes, and the gradient
// itself makes its SVG definition.
import type SVGBlock from '#vellar/display/SVGBlock';
import Color from '#vellar/util/Color';
import type Gradient from '#vellar/util/Gradient';

// biome-ignore lint/suspicious/noExplicitAny: the compiler takes no other constructor for a mixin.
type GradientClass = abstract new (...values: any[]) => Gradient;

export default function withColorStops<Base extends GradientClass>(Base: Base) {
  abstract class WithColorStops extends Base {
    /** Keeps a copy of the color. After an error the gradient is as it was. */
    override addColorStop(ratio: number, color: string | Color): this {
      if (!(ratio <= 1)) {
        throw new RangeError(`The ratio of a color stop must be between 0 and 1: ${ratio}`);
      }
      super.addColorStop(ratio, new Color(color));
      this.invalidateCanvasGradient();
      return this;
    }

    /** A new element, which does not follow the gradient. */
    getSVGDefinition(): SVGElement {
      // A definition turns to its block only when a color changes, and is disposed before one can.
      const paint = this.createSVGPaint(null as unknown as SVGBlock);
      paint.dispose();
      return paint.definition;
    }
  }
  return WithColorStops;
}
