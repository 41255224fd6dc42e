// A property that holds the color of a paint, made brighter or darker, and follows the paint as it changes.
// A button derives all its shades from one base color this way. Change the paint or the factor, never the value.
import Property, { type PropertyOptions } from '#pulvo/Property';
import PaintObserver from '#vellar/display/PaintObserver';
import type Color from '#vellar/util/Color';
import PaintDef, { type PaintValue } from '#vellar/util/PaintDef';
import vellar from '#vellar/vellar';

export interface PaintColorPropertyOptions extends PropertyOptions<Color> {
  /** From -1 (black) through 0 (the paint's own color, the default) to 1 (white). */
  luminanceFactor?: number;
}

class PaintColorProperty extends Property<Color> {
  private _luminanceFactor = 0;
  private readonly paintObserver = new PaintObserver(() => this.invalidatePaint());

  constructor(paint: PaintValue, options: PaintColorPropertyOptions = {}) {
    const { luminanceFactor = 0, ...propertyOptions } = options;
    super(PaintDef.toColor(paint), { useDeepEquality: true, ...propertyOptions });
    this._luminanceFactor = luminanceFactor;
    this.setPaint(paint);
  }

  setPaint(paint: PaintValue): this {
    this.paintObserver.setPrimary(paint);
    return this;
  }

  getPaint(): PaintValue {
    return this.paintObserver.primary;
  }

  get paint(): PaintValue {
    return this.getPaint();
  }

  set paint(paint: PaintValue) {
    this.setPaint(paint);
  }

  setLuminanceFactor(factor: number): this {
    if (factor !== this._luminanceFactor) {
      this._luminanceFactor = factor;
      this.invalidatePaint();
    }
    return this;
  }

  getLuminanceFactor(): number {
    return this._luminanceFactor;
  }

  get luminanceFactor(): number {
    return this.getLuminanceFactor();
  }

  set luminanceFactor(factor: number) {
    this.setLuminanceFactor(factor);
  }

  /** Computes the value anew. Listeners hear of it only if the color differs. */
  invalidatePaint(): void {
    this.value = PaintDef.toColor(this.getPaint()).colorUtilsBrightness(this._luminanceFactor);
  }

  override dispose(): void {
    this.setPaint(null);
    super.dispose();
  }
}

vellar.register('PaintColorProperty', PaintColorProperty);
export default PaintColorProperty;
