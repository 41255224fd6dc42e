/*
 * Hands over the one screen in a function, so it isn't built before `launch` calls that.
 */
import launch from '#sims/common/launch';
import STRMScreen from '#sims/strummo/view/STRMScreen';

launch(() => [new STRMScreen()]);
