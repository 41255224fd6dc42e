// Tells a screen reader where something lies on the screen, if the page has no better words for it: "40 percent from the
// left, 25 percent from the top". Both are in the same frame.
import placePattern from 'string!COMMON/drag.placePattern';
import type Bounds2 from '#mox/Bounds2';
import type Vector2 from '#mox/Vector2';
import StringUtils from '#qorvcommon/StringUtils';
import format from '#sims/common/format';

const PERCENT = { unit: '%', scale: 100 };

export default function describePlace({ x, y }: Vector2, { minX, minY, width, height }: Bounds2): string {
  return StringUtils.fillIn(placePattern, {
    x: format.spoken((x - minX) / width, PERCENT),
    y: format.spoken((y - minY) / height, PERCENT),
  });
}
