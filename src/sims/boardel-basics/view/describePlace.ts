// Tells a screen reader where a point of the scene is: "3.00 meters above the ground, 1.20 meters left of the middle".
import leftPattern from 'string!BOARDEL_BASICS/place.left';
import rightPattern from 'string!BOARDEL_BASICS/place.right';
import type Vector2 from '#mox/Vector2';
import StringUtils from '#qorvcommon/StringUtils';
import format from '#sims/common/format';

const METERS = { unit: 'm', decimals: 2 };

export default function describePlace({ x, y }: Vector2): string {
  return StringUtils.fillIn(x < 0 ? leftPattern : rightPattern, {
    height: format.spoken(y, METERS),
    distance: format.spoken(Math.abs(x), METERS),
  });
}
