// The content of the Options dialog. It ties the color profile to the projector mode.
import ProjectorOption from '#sims/common/ProjectorOption';
import pellix from '#sims/pellix/pellix';
import PellixColorProfile from '#sims/pellix/view/PellixColorProfile';
import PellixGlobals from '#sims/pellix/view/PellixGlobals';

class PellixGlobalOptionsNode extends ProjectorOption {
  constructor() {
    super(PellixColorProfile, { property: PellixGlobals.projectorModeProperty });
  }
}

pellix.register('PellixGlobalOptionsNode', PellixGlobalOptionsNode);
export default PellixGlobalOptionsNode;
