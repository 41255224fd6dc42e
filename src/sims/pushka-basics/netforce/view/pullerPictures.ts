// The pullers in each pose. All stand on the middle of their picture's lower edge, and pull with the cart on their right.

import leftLargeCheering from 'image!PUSHKA_BASICS/left-large-cheering.svg';
import leftLargePulling from 'image!PUSHKA_BASICS/left-large-pulling.svg';
import leftLargeStanding from 'image!PUSHKA_BASICS/left-large-standing.svg';
import leftMediumCheering from 'image!PUSHKA_BASICS/left-medium-cheering.svg';
import leftMediumPulling from 'image!PUSHKA_BASICS/left-medium-pulling.svg';
import leftMediumStanding from 'image!PUSHKA_BASICS/left-medium-standing.svg';
import leftSmallCheering from 'image!PUSHKA_BASICS/left-small-cheering.svg';
import leftSmallPulling from 'image!PUSHKA_BASICS/left-small-pulling.svg';
import leftSmallStanding from 'image!PUSHKA_BASICS/left-small-standing.svg';
import rightLargeCheering from 'image!PUSHKA_BASICS/right-large-cheering.svg';
import rightLargePulling from 'image!PUSHKA_BASICS/right-large-pulling.svg';
import rightLargeStanding from 'image!PUSHKA_BASICS/right-large-standing.svg';
import rightMediumCheering from 'image!PUSHKA_BASICS/right-medium-cheering.svg';
import rightMediumPulling from 'image!PUSHKA_BASICS/right-medium-pulling.svg';
import rightMediumStanding from 'image!PUSHKA_BASICS/right-medium-standing.svg';
import rightSmallCheering from 'image!PUSHKA_BASICS/right-small-cheering.svg';
import rightSmallPulling from 'image!PUSHKA_BASICS/right-small-pulling.svg';
import rightSmallStanding from 'image!PUSHKA_BASICS/right-small-standing.svg';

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
