// A text in the simulation's font, which shrinks where it would be too wide for a panel.

import RipploConstants from '#sims/ripplo/common/RipploConstants';
import ripplo from '#sims/ripplo/ripplo';
import Text, { type TextOptions } from '#vellar/nodes/Text';

class RipploText extends Text {
  constructor(text: string, options?: TextOptions) {
    super(text, { font: RipploConstants.DEFAULT_FONT, maxWidth: 120, ...options });
  }
}

ripplo.register('RipploText', RipploText);
export default RipploText;
