// Watches one paint value and calls back when it may look different: it was replaced, a property in it (the paint
// itself, or the color of a gradient's stop) took a new value, or a pattern's picture has loaded. A `Color` is a value
// and is not listened to.
import Gradient from '#vellar/util/Gradient';
import Paint from '#vellar/util/Paint';
import type { PaintValue } from '#vellar/util/PaintDef';
import type Pattern from '#vellar/util/Pattern';
import { type ColorProperty, isProperty } from '#vellar/util/paintValues';
import vellar from '#vellar/vellar';

const NO_PROPERTIES: readonly ColorProperty[] = [];

class PaintObserver {
  /** The watched paint. Change it with `setPrimary`. */
  primary: PaintValue = null;

  private readonly onChange: () => void;
  private properties = NO_PROPERTIES;

  // A notification that is under way still reaches a listener that was unlinked in the middle of it.
  private readonly propertyListener = (_value: unknown, _old: unknown, property: ColorProperty) => {
    if (this.properties.includes(property)) {
      this.notifyChanged();
    }
  };

  constructor(onChange: () => void) {
    this.onChange = onChange;
  }

  /** Calls back once, unless the paint is the one already watched. The callback may call this again. */
  setPrimary(paint: PaintValue): void {
    if (paint === this.primary) {
      return;
    }
    this.clean();
    this.primary = paint;
    this.properties = propertiesIn(paint);
    for (const property of this.properties) {
      property.lazyLink(this.propertyListener);
    }
    if (isPattern(paint)) {
      paint.image.addEventListener('load', this.onChange);
    }
    this.notifyChanged();
  }

  /** Stops watching, without calling back. */
  clean(): void {
    for (const property of this.properties) {
      if (!property.isDisposed) {
        property.unlink(this.propertyListener);
      }
    }
    if (isPattern(this.primary)) {
      this.primary.image.removeEventListener('load', this.onChange);
    }
    this.properties = NO_PROPERTIES;
    this.primary = null;
  }

  private notifyChanged(): void {
    if (this.primary instanceof Gradient) {
      this.primary.invalidateCanvasGradient();
    }
    this.onChange();
  }
}

/** By its marker, so that a page without patterns need not hold the class. */
function isPattern(paint: PaintValue): paint is Pattern {
  return paint instanceof Paint && paint.isPattern;
}

/** Each property once, however many stops share it. */
function propertiesIn(paint: PaintValue): readonly ColorProperty[] {
  if (paint instanceof Gradient) {
    return [...new Set(paint.stops.map((stop) => stop.color).filter(isProperty))];
  }
  return isProperty(paint) ? [paint] : NO_PROPERTIES;
}

vellar.register('PaintObserver', PaintObserver);
export default PaintObserver;
