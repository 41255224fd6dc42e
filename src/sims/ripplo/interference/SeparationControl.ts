// Sets the distance between the two sources of the scene that is shown.

import QuantityControl from '#sims/common/QuantityControl';
import SwitchedNode from '#sims/common/SwitchedNode';
import type Scene from '#sims/ripplo/common/model/Scene';
import type InterferenceModel from '#sims/ripplo/interference/InterferenceModel';
import ripplo from '#sims/ripplo/ripplo';

class SeparationControl extends SwitchedNode<Scene> {
  constructor(model: InterferenceModel) {
    super(model.sceneProperty, (scene) => new QuantityControl(scene.separationProperty));
  }
}

ripplo.register('SeparationControl', SeparationControl);
export default SeparationControl;
