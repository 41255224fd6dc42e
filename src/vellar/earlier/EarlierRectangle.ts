// The rectangle of the earlier generations. Its options are applied after its arguments, so `cornerRadius` always
// counts, and `setRect` without radii makes the corners sharp.
import Bounds2 from '#mox/Bounds2';
import type Matrix3 from '#mox/Matrix3';
import EarlierPaintable from '#vellar/earlier/EarlierPaintable';
import Rectangle, { type Box, type RectangleOptions } from '#vellar/nodes/Rectangle';
import vellar from '#vellar/vellar';

type Sharp = [options?: RectangleOptions];
type Rounded = [cornerXRadius: number, cornerYRadius: number, options?: RectangleOptions];
type AfterBox = Sharp | Rounded;

class EarlierRectangle extends EarlierPaintable.mixin(Rectangle) {
  constructor(...values: [options: RectangleOptions] | [bounds: Bounds2, ...AfterBox] | [...Box, ...AfterBox]) {
    super();
    const [first, ...others] = values;
    if (first instanceof Bounds2) {
      this.applyArguments([first.minX, first.minY, first.width, first.height], others as AfterBox);
    } else if (typeof first === 'number') {
      this.applyArguments(values.slice(0, 4) as Box, values.slice(4) as AfterBox);
    } else {
      this.mutate(first);
    }
  }

  static override rect(...values: [...Box, ...Sharp]): EarlierRectangle {
    return new EarlierRectangle(...values);
  }

  static override roundedRect(...values: [...Box, ...Rounded]): EarlierRectangle {
    return new EarlierRectangle(...values);
  }

  static override bounds(...values: [bounds: Bounds2, ...Sharp]): EarlierRectangle {
    return new EarlierRectangle(...values);
  }

  static override roundedBounds(...values: [bounds: Bounds2, ...Rounded]): EarlierRectangle {
    return new EarlierRectangle(...values);
  }

  /** A radius that is not given becomes 0, and counts as a change even if it was. */
  override setRect(x: number, y: number, width: number, height: number, xRadius?: number, yRadius?: number): this {
    super.setRect(x, y, width, height, xRadius || 0, yRadius || 0);
    if (xRadius === undefined || yRadius === undefined) {
      this.geometryChanged('markDirtyRectangle');
    }
    return this;
  }

  /** The box around the turned box, which is too large where the corners are round. */
  override getTransformedSelfBounds(matrix: Matrix3): Bounds2 {
    return this.selfBounds.transformed(matrix);
  }

  getBasicConstructor(lines: string): string {
    const numbers = [this.rectX, this.rectY, this.rectWidth, this.rectHeight, this.cornerXRadius, this.cornerYRadius];
    return `new vellar.Rectangle( ${numbers.join(', ')}, {${lines}} )`;
  }

  /** The number of arguments tells the form, not their types. */
  private applyArguments(box: Box, rest: AfterBox): void {
    const [xRadius, yRadius, options] = (rest.length < 2 ? [0, 0, ...rest] : rest) as Rounded;
    this.setRect(...box, xRadius, yRadius).mutate(options);
  }
}

vellar.register('EarlierRectangle', EarlierRectangle);
export default EarlierRectangle;
