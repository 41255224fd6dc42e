// The definition of a linear gradient in one SVG block.
import type SVGBlock from '#vellar/display/SVGBlock';
import SVGGradient from '#vellar/display/SVGGradient';
import type LinearGradient from '#vellar/util/LinearGradient';
import vellar from '#vellar/vellar';

/**
 * Hands the gradient's start and end points to the base class as the x1, y1, x2 and y2 attributes
 * of a linearGradient element, and leaves the rest to it.
 */
class SVGLinearGradient extends SVGGradient {
  constructor(svgBlock: SVGBlock, gradient: LinearGradient) {
    const { start, end } = gradient;
    super(svgBlock, gradient, 'linearGradient', { x1: start.x, y1: start.y, x2: end.x, y2: end.y });
  }
}

vellar.register('SVGLinearGradient', SVGLinearGradient);
export default SVGLinearGradient;
