// A gradient through the circles between a start circle (ratio 0) and an end circle (ratio 1), as a canvas has it.
// SVG knows one circle and a focal point instead, so the gradient is also kept in that form.
import type Matrix3 from '#mox/Matrix3';
import Vector2 from '#mox/Vector2';
import type SVGBlock from '#vellar/display/SVGBlock';
import SVGRadialGradient from '#vellar/display/SVGRadialGradient';
import Gradient, { type ColorStop } from '#vellar/util/Gradient';
import { currentValue } from '#vellar/util/paintValues';
import vellar from '#vellar/vellar';

class RadialGradient extends Gradient {
  readonly isRadialGradient = true;
  readonly start: Vector2;
  readonly end: Vector2;
  readonly startRadius: number = 0;
  readonly endRadius: number = 0;

  readonly startIsLarger: boolean;
  /** The center of the larger circle. */
  readonly largePoint: Vector2;
  /** Where the circles shrink to a point. Equal circles never do: then it is `largePoint`. */
  readonly focalPoint: Vector2;
  readonly maxRadius: number = 0;
  readonly minRadius: number = 0;

  constructor(x0: number, y0: number, r0: number, x1: number, y1: number, r1: number) {
    super();
    this.start = new Vector2(x0, y0);
    this.end = new Vector2(x1, y1);
    this.startRadius = r0;
    this.endRadius = r1;

    this.startIsLarger = r0 > r1;
    this.largePoint = this.startIsLarger ? this.start : this.end;
    this.focalPoint = r0 === r1 ? this.largePoint : this.start.blend(this.end, r0 / (r0 - r1));
    this.maxRadius = Math.max(r0, r1);
    this.minRadius = Math.min(r0, r1);
  }

  override createCanvasGradient(): CanvasGradient {
    const { start, end } = this;
    return vellar.scratchContext.createRadialGradient(start.x, start.y, this.startRadius, end.x, end.y, this.endRadius);
  }

  /** A matrix may make ellipses of the circles, which a canvas gradient does not know. */
  override getContextMatrix(): Matrix3 | null {
    return this.transformMatrix;
  }

  override createSVGPaint(svgBlock: SVGBlock): SVGRadialGradient {
    return new SVGRadialGradient(svgBlock, this);
  }

  /** An SVG offset is the radius of the stop's circle as a fraction of `maxRadius`, and offsets must rise. */
  override getSVGStops(): ColorStop[] {
    const innerOffset = this.minRadius > 0 ? this.minRadius / this.maxRadius : 0;
    const stops = this.stops.map(({ ratio, color }) => {
      const outward = this.startIsLarger ? 1 - ratio : ratio;
      return { ratio: innerOffset + outward * (1 - innerOffset), color };
    });
    return this.startIsLarger ? stops.reverse() : stops;
  }

  override toString(): string {
    const geometry = [this.start.x, this.start.y, this.startRadius, this.end.x, this.end.y, this.endRadius].join(', ');
    const stops = this.describeStops((color) => String(currentValue(color) ?? 'transparent'));
    return `new vellar.RadialGradient( ${geometry} )${stops}`;
  }
}

vellar.register('RadialGradient', RadialGradient);
export default RadialGradient;
