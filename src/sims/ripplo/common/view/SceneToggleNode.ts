// A node for each scene, of which that of the chosen scene shows.

import type Scene from '#sims/ripplo/common/model/Scene';
import ripplo from '#sims/ripplo/ripplo';
import type WavesModel from '#sims/ripplo/waves/WavesModel';
import ToggleNode, { type ToggleNodeOptions } from '#trell/ToggleNode';
import type Node from '#vellar/nodes/Node';

class SceneToggleNode extends ToggleNode<Scene> {
  constructor(model: WavesModel, createNode: (scene: Scene) => Node, options?: ToggleNodeOptions) {
    const elements = model.scenes.map((scene) => ({ value: scene, node: createNode(scene) }));
    super(model.sceneProperty, elements, options);

    // Another finger can change the scene in the middle of a drag.
    model.sceneProperty.lazyLink(() => this.interruptSubtreeInput());
  }
}

ripplo.register('SceneToggleNode', SceneToggleNode);
export default SceneToggleNode;
