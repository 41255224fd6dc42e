// Shows a way in which the book can be moved. It points right from the origin; turn it for another direction.
import grindle from '#sims/grindle/grindle';
import FocusHighlightPath from '#vellar/accessibility/FocusHighlightPath';
import ArrowNode, { type ArrowNodeOptions } from '#vellar-qorv/ArrowNode';

export interface CueArrowOptions extends ArrowNodeOptions {
  arrowLength?: number;
}

class CueArrow extends ArrowNode {
  constructor(providedOptions?: CueArrowOptions) {
    const options = {
      headHeight: 32,
      headWidth: 30,
      tailWidth: 15,
      stroke: 'black',
      fill: FocusHighlightPath.INNER_FOCUS_COLOR,
      lineWidth: 2,
      arrowLength: 70,
      ...providedOptions,
    };
    super(0, 0, options.arrowLength, 0, options);
  }
}

grindle.register('CueArrow', CueArrow);
export default CueArrow;
