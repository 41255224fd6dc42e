/*
 * Launches the three screens, with the prisms in the middle, and gives each its own child of the
 * root Fennick under a distinct name.
 */
import Fennick from '#fennick/Fennick';
import launch from '#sims/common/launch';
import IntroScreen from '#sims/lumbrel/IntroScreen';
import MoreToolsScreen from '#sims/lumbrel/MoreToolsScreen';
import PrismsScreen from '#sims/lumbrel/PrismsScreen';

launch(() => [
  new IntroScreen(Fennick.rootFennick.createFennick('introScreen')),
  new PrismsScreen(Fennick.rootFennick.createFennick('prismsScreen')),
  new MoreToolsScreen(Fennick.rootFennick.createFennick('moreToolsScreen')),
]);
