// A gradient as one SVG block defines it. Geometry, matrix and the list of stops are read once; only the stops'
// colors are followed.
import type SVGBlock from '#vellar/display/SVGBlock';
import type { SVGPaint } from '#vellar/display/SVGBlock';
import SVGGradientStop from '#vellar/display/SVGGradientStop';
import { createSVGElement, type SVGAttributes } from '#vellar/display/svgElements';
import type Gradient from '#vellar/util/Gradient';
import vellar from '#vellar/vellar';

abstract class SVGGradient implements SVGPaint {
  readonly definition: SVGElement;

  private readonly stops: SVGGradientStop[];

  constructor(svgBlock: SVGBlock, gradient: Gradient, name: keyof SVGElementTagNameMap, geometry: SVGAttributes) {
    this.definition = createSVGElement(name, {
      gradientUnits: 'userSpaceOnUse',
      gradientTransform: gradient.transformMatrix?.getSVGTransform(),
      ...geometry,
    });
    this.stops = gradient.getSVGStops().map((stop) => new SVGGradientStop(svgBlock, stop));
    this.definition.append(...this.stops.map((stop) => stop.svgElement));
  }

  dispose(): void {
    for (const stop of this.stops) {
      stop.dispose();
    }
  }
}

vellar.register('SVGGradient', SVGGradient);
export default SVGGradient;
