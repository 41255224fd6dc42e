// The pullers in each pose. All stand on the middle of their picture's lower edge, and pull with the cart on their right.

import leftLargeCheering from 'image!PUSHKA_BASICS/left-large-cheering.png';
import leftLargePulling from 'image!PUSHKA_BASICS/left-large-pulling.png';
import leftLargeStanding from 'image!PUSHKA_BASICS/left-large-standing.png';
import leftMediumCheering from 'image!PUSHKA_BASICS/left-medium-cheering.png';
import leftMediumPulling from 'image!PUSHKA_BASICS/left-medium-pulling.png';
import leftMediumStanding from 'image!PUSHKA_BASICS/left-medium-standing.png';
import leftSmallCheering from 'image!PUSHKA_BASICS/left-small-cheering.png';
import leftSmallPulling from 'image!PUSHKA_BASICS/left-small-pulling.png';
import leftSmallStanding from 'image!PUSHKA_BASICS/left-small-standing.png';
import rightLargeCheering from 'image!PUSHKA_BASICS/right-large-cheering.png';
import rightLargePulling from 'image!PUSHKA_BASICS/right-large-pulling.png';
import rightLargeStanding from 'image!PUSHKA_BASICS/right-large-standing.png';
import rightMediumCheering from 'image!PUSHKA_BASICS/right-medium-cheering.png';
import rightMediumPulling from 'image!PUSHKA_BASICS/right-medium-pulling.png';
import rightMediumStanding from 'image!PUSHKA_BASICS/right-medium-standing.png';
import rightSmallCheering from 'image!PUSHKA_BASICS/right-small-cheering.png';
import rightSmallPulling from 'image!PUSHKA_BASICS/right-small-pulling.png';
import rightSmallStanding from 'image!PUSHKA_BASICS/right-small-standing.png';

/**
 * Gives the picture of a puller by team side, then size, then pose, so that `left.small.pulling`
 * is `leftSmallPulling`. Both sides have the same three sizes, and each size the same three poses,
 * so a view can look a picture up with variable keys and needs no case for a gap. A new size or
 * pose has to go into all the branches at once, or such a lookup yields undefined where it is
 * lacking. Nothing but the wording ties a key to its import: two pictures exchanged here would
 * still load, and the puller would show the wrong pose or size.
 */
export default {
  left: {
    small: { standing: leftSmallStanding, pulling: leftSmallPulling, cheering: leftSmallCheering },
    medium: { standing: leftMediumStanding, pulling: leftMediumPulling, cheering: leftMediumCheering },
    large: { standing: leftLargeStanding, pulling: leftLargePulling, cheering: leftLargeCheering },
  },
  right: {
    small: { standing: rightSmallStanding, pulling: rightSmallPulling, cheering: rightSmallCheering },
    medium: { standing: rightMediumStanding, pulling: rightMediumPulling, cheering: rightMediumCheering },
    large: { standing: rightLargeStanding, pulling: rightLargePulling, cheering: rightLargeCheering },
  },
};
