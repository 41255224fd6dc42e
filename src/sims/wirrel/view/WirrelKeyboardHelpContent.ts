// The keys of the sliders, beside the basic actions.
import type Fennick from '#fennick/Fennick';
import wirrel from '#sims/wirrel/wirrel';
import HBox from '#vellar/nodes/HBox';
import GeneralNavigationHelpContent from '#vellar-qorv/keyboard/help/GeneralNavigationHelpContent';
import SliderControlsHelpContent from '#vellar-qorv/keyboard/help/SliderControlsHelpContent';

/**
 * Sets two blocks of keyboard help side by side, 35 apart and aligned at their tops: first the
 * keys for the sliders, then those for general navigation. The slider block is told to leave out
 * the smaller steps.
 */
class WirrelKeyboardHelpContent extends HBox {
  constructor(fennick: Fennick) {
    super({
      children: [new SliderControlsHelpContent({ withSmallerSteps: false }), new GeneralNavigationHelpContent()],
      align: 'top',
      spacing: 35,
      maxWidth: 650,
      fennick,
    });
  }
}

wirrel.register('WirrelKeyboardHelpContent', WirrelKeyboardHelpContent);
export default WirrelKeyboardHelpContent;
