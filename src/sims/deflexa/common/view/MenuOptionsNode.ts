// The content of the Options dialog.
import projectorModeString from 'string!DEFLEXA/options.projectorMode';
import OptionsDialog from '#garrow/OptionsDialog';
import ProjectorOption from '#sims/common/ProjectorOption';
import DFXGlobals from '#sims/deflexa/common/DFXGlobals';
import colors from '#sims/deflexa/common/view/colors';
import deflexa from '#sims/deflexa/deflexa';
import VBox from '#vellar/nodes/VBox';

/**
 * The option gets the color profile together with the property that holds the choice. Views take
 * their colors as properties of this same profile, so a new color belongs there, with a value for
 * the projector as well.
 */
class MenuOptionsNode extends VBox {
  constructor() {
    super({
      align: 'left',
      spacing: OptionsDialog.DEFAULT_SPACING,
      children: [
        new ProjectorOption(colors, { property: DFXGlobals.projectorModeProperty, label: projectorModeString }),
      ],
    });
  }
}

deflexa.register('MenuOptionsNode', MenuOptionsNode);
export default MenuOptionsNode;
