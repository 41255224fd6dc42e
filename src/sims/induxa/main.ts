/*
 * Starts the program with a function that builds its one screen when called.
 */
import Fennick from '#fennick/Fennick';
import launch from '#sims/common/launch';
import InduxaScreen from '#sims/induxa/InduxaScreen';
import '#sims/induxa/induxa-config';

launch(() => [new InduxaScreen(Fennick.rootFennick.createFennick('induxaScreen'))]);
