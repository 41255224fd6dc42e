/*
 * Starts the simulation with one screen, built when launch calls the function.
 */
import Fennick from '#fennick/Fennick';
import launch from '#sims/common/launch';
import ZapfootScreen from '#sims/zapfoot/ZapfootScreen';

launch(() => [new ZapfootScreen(Fennick.rootFennick.createFennick('zapfootScreen'))]);
