// Sets the distance between the two sources of the scene that is shown.

import QuantityControl from '#sims/common/QuantityControl';
import SceneToggleNode from '#sims/ripplo/common/view/SceneToggleNode';
import type InterferenceModel from '#sims/ripplo/interference/InterferenceModel';
import ripplo from '#sims/ripplo/ripplo';

class SeparationControl extends SceneToggleNode {
  constructor(model: InterferenceModel) {
    super(model, (scene) => new QuantityControl(scene.separationProperty));
  }
}

ripplo.register('SeparationControl', SeparationControl);
export default SeparationControl;
