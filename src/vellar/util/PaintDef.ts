// What a fill or a stroke can be, and the one color that stands for any of these.
import Property from '#pulvo/Property';
import Color from '#vellar/util/Color';
import Gradient from '#vellar/util/Gradient';
import Paint from '#vellar/util/Paint';
import { type ColorProperty, isProperty } from '#vellar/util/paintValues';
import vellar from '#vellar/vellar';

/** One color: none, a CSS color text, a `Color`, or a property that holds one of these three. */
export type ColorValue = null | string | Color | ColorProperty;

/** A color, a gradient or a pattern. A property never holds a gradient or a pattern. */
export type PaintValue = ColorValue | Paint;

const PaintDef = {
  isPaintDef(value: unknown): value is PaintValue {
    const color: unknown = value instanceof Property ? value.value : value;
    return value instanceof Paint || color === null || typeof color === 'string' || color instanceof Color;
  },

  /** A new color; for a gradient, that of its last stop. A paint without a color gives the shared `TRANSPARENT`. */
  toColor(paint: PaintValue): Color {
    if (typeof paint === 'string' || paint instanceof Color) {
      return new Color(paint);
    }
    if (isProperty(paint)) {
      return PaintDef.toColor(paint.value);
    }
    const lastStop = paint instanceof Gradient ? paint.stops.at(-1) : undefined;
    return lastStop ? PaintDef.toColor(lastStop.color) : Color.TRANSPARENT;
  },
};

vellar.register('PaintDef', PaintDef);
export default PaintDef;
