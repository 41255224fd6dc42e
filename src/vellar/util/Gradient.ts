// A paint that runs through a list of color stops. Its kinds say where in the plane the stops lie.
import type Matrix3 from '#mox/Matrix3';
import Color from '#vellar/util/Color';
import Paint from '#vellar/util/Paint';
import type { ColorValue } from '#vellar/util/PaintDef';
import { currentValue, isProperty } from '#vellar/util/paintValues';
import vellar from '#vellar/vellar';

export interface ColorStop {
  /** From 0 at the gradient's start to 1 at its end. */
  readonly ratio: number;
  /** As it was given, so that a property goes on being followed. Null is transparent. */
  readonly color: ColorValue;
}

abstract class Gradient extends Paint {
  override readonly isGradient = true;
  readonly stops: ColorStop[] = [];

  private canvasGradient: CanvasGradient | null = null;
  private colorStopsDirty = false;
  /** The color texts that `canvasGradient` was made with. */
  private lastColorStopValues: string[] = [];
  /** A property can change while nobody watches it, as under a node that is only ever exported as an image. */
  private hasPropertyStop = false;

  /** The present color of a stop as CSS text. */
  static colorToString(color: ColorValue): string {
    const value = currentValue(color);
    return value instanceof Color ? value.toCSS() : (value ?? 'transparent');
  }

  /** 0 without stops. */
  get lastStopRatio(): number {
    return this.stops.at(-1)?.ratio ?? 0;
  }

  /** A gradient with this one's geometry and no stops. */
  abstract createCanvasGradient(): CanvasGradient;

  /** Ratios must not fall. Two stops at one ratio make a sharp edge. */
  addColorStop(ratio: number, color: ColorValue): this {
    if (ratio < this.lastStopRatio) {
      throw new Error('Color stops not specified in the order of increasing ratios');
    }
    this.stops.push({ ratio, color });
    this.hasPropertyStop ||= isProperty(color);
    return this;
  }

  override setTransformMatrix(matrix: Matrix3 | null): this {
    this.canvasGradient = null;
    return super.setTransformMatrix(matrix);
  }

  /** The stops with the ratios that the offsets of an SVG gradient need. */
  getSVGStops(): readonly ColorStop[] {
    return this.stops;
  }

  /** Has the next `getCanvasStyle` look whether the stops have changed. */
  invalidateCanvasGradient(): void {
    this.colorStopsDirty = true;
  }

  haveCanvasColorStopsChanged(): boolean {
    for (let index = 0; index < this.stops.length; index++) {
      if (Gradient.colorToString(this.stops[index].color) !== this.lastColorStopValues[index]) {
        return true;
      }
    }
    return false;
  }

  /** One object serves every canvas, and is made anew only when a stop's color text has changed. */
  override getCanvasStyle(): CanvasGradient {
    const mayBeStale = this.colorStopsDirty || this.hasPropertyStop;
    if (!this.canvasGradient || (mayBeStale && this.haveCanvasColorStopsChanged())) {
      this.canvasGradient = this.buildCanvasGradient();
    }
    this.colorStopsDirty = false;
    return this.canvasGradient;
  }

  /** The debug text of the calls that add the stops. */
  protected describeStops(describeColor: (color: ColorValue) => string): string {
    return this.stops.map(({ ratio, color }) => `.addColorStop( ${ratio}, '${describeColor(color)}' )`).join('');
  }

  private buildCanvasGradient(): CanvasGradient {
    const gradient = this.createCanvasGradient();
    const texts = this.stops.map(({ color }) => Gradient.colorToString(color));
    for (const [index, { ratio }] of this.stops.entries()) {
      gradient.addColorStop(ratio, texts[index]);
    }
    this.lastColorStopValues = texts;
    return gradient;
  }
}

vellar.register('Gradient', Gradient);
export default Gradient;
