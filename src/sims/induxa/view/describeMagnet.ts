// Tells a student who cannot see it where the magnet is, from the nearer coil.
import besideString from 'string!INDUXA/beside';
import inLineString from 'string!INDUXA/inLine';
import insideString from 'string!INDUXA/inside';
import leftString from 'string!INDUXA/left';
import leftOfString from 'string!INDUXA/leftOf';
import rightString from 'string!INDUXA/right';
import rightOfString from 'string!INDUXA/rightOf';
import pattern from 'string!INDUXA/spokenMagnet';
import tooHighString from 'string!INDUXA/tooHigh';
import tooLowString from 'string!INDUXA/tooLow';
import StringUtils from '#qorvcommon/StringUtils';
import type InduxaModel from '#sims/induxa/model/InduxaModel';

/**
 * Which coil is nearer is judged by height alone. The place is judged by the magnet's center, not
 * its ends.
 */
export default function describeMagnet({ magnet, coils }: InduxaModel): string {
  const { x, y } = magnet.position;
  const [{ loops, barriers }] = coils.sort((a, b) => Math.abs(a.position.y - y) - Math.abs(b.position.y - y));
  const [top, bottom] = barriers;
  // Since y grows downward, a smaller y is higher. The gap runs from the lower edge of the top
  // barrier to the upper edge of the bottom one, and a center exactly on either edge is still in
  // line.
  const height = y < top.maxY ? tooHighString : y > bottom.minY ? tooLowString : inLineString;
  const within = height === inLineString ? insideString : besideString;
  // Level with a barrier's edge already counts as outside.
  const place = x <= top.minX ? leftOfString : x >= top.maxX ? rightOfString : within;
  return StringUtils.fillIn(pattern, { place, loops, height, side: magnet.flipped ? rightString : leftString });
}
