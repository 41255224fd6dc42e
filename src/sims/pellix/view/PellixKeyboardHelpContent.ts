// The keys of the spheres and of the sliders, beside the basic actions.
import KeyboardHelp from '#sims/common/KeyboardHelp';
import pellix from '#sims/pellix/pellix';

class PellixKeyboardHelpContent extends KeyboardHelp {
  constructor() {
    super(['dragging', 'sliders']);
  }
}

pellix.register('PellixKeyboardHelpContent', PellixKeyboardHelpContent);
export default PellixKeyboardHelpContent;
