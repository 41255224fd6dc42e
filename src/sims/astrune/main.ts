/*
 * Launches two screens, which are made inside the callback, not on import.
 */
import CartoonScreen from '#sims/astrune/cartoon/CartoonScreen';
import ToScaleScreen from '#sims/astrune/toScale/ToScaleScreen';
import launch from '#sims/common/launch';

launch(() => [new CartoonScreen(), new ToScaleScreen()]);
