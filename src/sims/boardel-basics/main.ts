/*
 * Launches the skater simulation with three screens of one class, which differ in their name,
 * picture, flags and `fennick`.
 */
import frictionIcon from 'image!BOARDEL_BASICS/icon-friction-homescreen.png';
import introIcon from 'image!BOARDEL_BASICS/icon-intro-homescreen.png';
import playgroundIcon from 'image!BOARDEL_BASICS/icon-playground-homescreen.png';
import frictionString from 'string!BOARDEL_BASICS/screen.friction';
import introString from 'string!BOARDEL_BASICS/screen.intro';
import playgroundString from 'string!BOARDEL_BASICS/screen.playground';
import Fennick from '#fennick/Fennick';
import BoardelBasicsScreen from '#sims/boardel-basics/BoardelBasicsScreen';
import launch from '#sims/common/launch';

const named = (name: string) => ({ fennick: Fennick.rootFennick.createFennick(name) });

// The flags are draggable tracks, then friction. The third screen has both, so its coefficient
// starts at 0 and not at 0.05. Each picture is given twice, for the home screen and the navigation
// bar.
launch(() => [
  new BoardelBasicsScreen(introString, introIcon, introIcon, false, false, named('introScreen')),
  new BoardelBasicsScreen(frictionString, frictionIcon, frictionIcon, false, true, named('frictionScreen')),
  new BoardelBasicsScreen(playgroundString, playgroundIcon, playgroundIcon, true, true, named('playgroundScreen')),
]);
