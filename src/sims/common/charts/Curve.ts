// One curve of a `Plot`: a list of numbers in the axes' units, and the way to draw them.
import type { PaintValue } from '#vellar/util/PaintDef';

export interface CurveOptions {
  color?: PaintValue;
  /** Rich text. A curve with a label stands in the legend. */
  label?: string;
  lineWidth?: number;
  lineDash?: number[];
  /** Shades the area between the curve and y = 0. */
  fill?: PaintValue;
}

// Of a function. Fewer: a steep, narrow well shows corners.
const SAMPLES = 240;

class Curve {
  /** x and y in turn. Only the curve changes them. */
  readonly coordinates: number[] = [];

  private _visible = true;
  private readonly onChange: () => void;

  constructor(onChange: () => void) {
    this.onChange = onChange;
  }

  get visible(): boolean {
    return this._visible;
  }

  set visible(visible: boolean) {
    if (visible !== this._visible) {
      this._visible = visible;
      this.onChange();
    }
  }

  /** A y that is not finite leaves a gap. */
  add(x: number, y: number): this {
    this.coordinates.push(x, y);
    this.onChange();
    return this;
  }

  clear(): this {
    return this.dropPoints(this.coordinates.length / 2);
  }

  setFunction(yOf: (x: number) => number, from: number, to: number): this {
    this.clear();
    for (let index = 0; index <= SAMPLES; index++) {
      const x = from + ((to - from) * index) / SAMPLES;
      this.add(x, yOf(x));
    }
    return this;
  }

  /** Of a curve that runs to the right. The last point before x stays, so that the line still reaches x. */
  dropBefore(x: number): this {
    let count = 0;
    while (this.coordinates[2 * count + 2] <= x) {
      count++;
    }
    return this.dropPoints(count);
  }

  private dropPoints(count: number): this {
    if (count > 0) {
      // On a plain array, `copyWithin` is many times slower.
      this.coordinates.splice(0, 2 * count);
      this.onChange();
    }
    return this;
  }
}

export default Curve;
