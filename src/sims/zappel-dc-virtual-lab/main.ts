/*
 * Launches a page with the lab screen as its only screen.
 */
import launch from '#sims/common/launch';
import LabScreen from '#sims/zappel-dc/lab/LabScreen';

launch(() => [new LabScreen()]);
