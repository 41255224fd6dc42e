// The square on which the waves are drawn.

import RipploConstants from '#sims/ripplo/common/RipploConstants';
import ripplo from '#sims/ripplo/ripplo';
import Rectangle, { type RectangleOptions } from '#vellar/nodes/Rectangle';

/**
 * A square with its corner at the origin. Options are spread after the gray fill, so a caller can
 * choose another fill.
 */
class WaveAreaNode extends Rectangle {
  constructor(options?: RectangleOptions) {
    super(0, 0, RipploConstants.WAVE_AREA_WIDTH, RipploConstants.WAVE_AREA_WIDTH, { fill: '#4c4c4c', ...options });
  }
}

ripplo.register('WaveAreaNode', WaveAreaNode);
export default WaveAreaNode;
