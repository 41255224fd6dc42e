// A gradient along the line from a start point (ratio 0) to an end point (ratio 1).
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
    return vellar.scratchContext.createLinearGradient(this.start.x, this.start.y, this.end.x, this.end.y);
  }

  override createSVGPaint(svgBlock: SVGBlock): SVGLinearGradient {
    return new SVGLinearGradient(svgBlock, this);
  }

  override toString(): string {
    const geometry = [this.start.x, this.start.y, this.end.x, this.end.y].join(', ');
    return `new vellar.LinearGradient( ${geometry} )${this.describeStops(Gradient.colorToString)}`;
  }
}

vellar.register('LinearGradient', LinearGradient);
export default LinearGradient;
