/*
 * Starts the page by giving `launch` two functions, one for the screen and one for the keyboard
 * help, each with its own child of the root fennick.
 */
import Fennick from '#fennick/Fennick';
import launch from '#sims/common/launch';
import WirrelKeyboardHelpContent from '#sims/wirrel/view/WirrelKeyboardHelpContent';
import WirrelScreen from '#sims/wirrel/WirrelScreen';

const { rootFennick } = Fennick;

launch(() => [new WirrelScreen(rootFennick.createFennick('wirrelScreen'))], {
  keyboardHelpNode: () => new WirrelKeyboardHelpContent(rootFennick.createFennick('keyboardHelpContent')),
});
