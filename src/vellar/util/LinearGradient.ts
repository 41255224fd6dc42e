// A gradient along the line from a start point (ratio 0) to an end point (ratio 1).
import type Matrix3 from '#mox/Matrix3';
import Vector2 from '#mox/Vector2';
import type SVGBlock from '#vellar/display/SVGBlock';
import SVGLinearGradient from '#vellar/display/SVGLinearGradient';
import Gradient from '#vellar/util/Gradient';
import vellar from '#vellar/vellar';

class LinearGradient extends Gradient {
  readonly isLinearGradient = true;
  readonly start: Vector2;
  readonly end: Vector2;

  constructor(start: Vector2, end: Vector2);
  constructor(x1: number, y1: number, x2: number, y2: number);
  constructor(...values: [Vector2, Vector2] | [number, number, number, number]) {
    super();
    [this.start, this.end] =
      values.length === 2 ? values : [new Vector2(values[0], values[1]), new Vector2(values[2], values[3])];
  }

  override createCanvasGradient(): CanvasGradient {
    const { start, end } = this.transformMatrix ? this.getAxisUnder(this.transformMatrix) : this;
    return vellar.scratchContext.createLinearGradient(start.x, start.y, end.x, end.y);
  }

  override createSVGPaint(svgBlock: SVGBlock): SVGLinearGradient {
    return new SVGLinearGradient(svgBlock, this);
  }

  override toString(): string {
    const geometry = [this.start.x, this.start.y, this.end.x, this.end.y].join(', ');
    return `new vellar.LinearGradient( ${geometry} )${this.describeStops(Gradient.colorToString)}`;
  }

  /** A matrix may slant the bands of equal color, so the end slides along its band until the axis is square to them. */
  private getAxisUnder(matrix: Matrix3): { start: Vector2; end: Vector2 } {
    const start = matrix.timesVector2(this.start);
    const end = matrix.timesVector2(this.end);
    const band = matrix.timesRelativeVector2(new Vector2(this.start.y - this.end.y, this.end.x - this.start.x));
    const slide = start.minus(end).dot(band) / (band.dot(band) || 1);
    return { start, end: end.plus(band.timesScalar(slide)) };
  }
}

vellar.register('LinearGradient', LinearGradient);
export default LinearGradient;
