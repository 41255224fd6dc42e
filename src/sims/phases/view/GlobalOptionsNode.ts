// What the Options dialog shows on all three pages: the projector option.
import OptionsDialog from '#garrow/OptionsDialog';
import ProjectorOption, { type ProjectorOptionOptions } from '#sims/common/ProjectorOption';
import phases from '#sims/phases/phases';
import CNDColorProfile from '#sims/phases/view/CNDColorProfile';
import VBox from '#vellar/nodes/VBox';

/**
 * A column with a single child. That child gets the shared color profile, so it acts on whatever
 * takes its colors from there. `projector` is handed on as it comes, even when undefined.
 */
class GlobalOptionsNode extends VBox {
  constructor(projector?: ProjectorOptionOptions) {
    super({
      spacing: OptionsDialog.DEFAULT_SPACING,
      align: 'left',
      children: [new ProjectorOption(CNDColorProfile, projector)],
    });
  }
}

phases.register('GlobalOptionsNode', GlobalOptionsNode);
export default GlobalOptionsNode;
