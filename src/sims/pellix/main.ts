/*
 * Starts the simulation with the macro screen first and the atomic one second, each with its own
 * branch of the root Fennick. The screens, the options and the keyboard help are passed as
 * functions, so launch decides when they are built.
 */
import Fennick from '#fennick/Fennick';
import launch from '#sims/common/launch';
import PellixAtomicScreen from '#sims/pellix/PellixAtomicScreen';
import PellixMacroScreen from '#sims/pellix/PellixMacroScreen';
import PellixGlobalOptionsNode from '#sims/pellix/view/PellixGlobalOptionsNode';
import PellixKeyboardHelpContent from '#sims/pellix/view/PellixKeyboardHelpContent';

const { rootFennick } = Fennick;

launch(
  () => [
    new PellixMacroScreen(rootFennick.createFennick('macroScreen')),
    new PellixAtomicScreen(rootFennick.createFennick('atomicScreen')),
  ],
  { optionsNode: () => new PellixGlobalOptionsNode(), keyboardHelpNode: () => new PellixKeyboardHelpContent() },
);
