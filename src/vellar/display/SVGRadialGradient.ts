// The definition of a radial gradient in one SVG block: its larger circle and its focal point.
import type SVGBlock from '#vellar/display/SVGBlock';
import SVGGradient from '#vellar/display/SVGGradient';
import type RadialGradient from '#vellar/util/RadialGradient';
import vellar from '#vellar/vellar';

class SVGRadialGradient extends SVGGradient {
  constructor(svgBlock: SVGBlock, gradient: RadialGradient) {
    const { largePoint: center, maxRadius, focalPoint: focus } = gradient;
    super(svgBlock, gradient, 'radialGradient', { cx: center.x, cy: center.y, r: maxRadius, fx: focus.x, fy: focus.y });
  }
}

vellar.register('SVGRadialGradient', SVGRadialGradient);
export default SVGRadialGradient;
