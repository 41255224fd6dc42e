// A node that follows the position and the opacity of an element. Faded out, it is not drawn and takes no input.

import type ModelViewTransform2 from '#qorvcommon/ModelViewTransform2';
import morphen from '#sims/morphen/morphen';
import type PositionableFadableModelElement from '#sims/morphen/systems/model/PositionableFadableModelElement';
import Node from '#vellar/nodes/Node';

class MoveFadeModelElementNode extends Node {
  constructor({ positionProperty, opacityProperty }: PositionableFadableModelElement, transform: ModelViewTransform2) {
    super();
    positionProperty.link((position) => this.setTranslation(transform.modelToViewPosition(position)));
    opacityProperty.link((opacity) => {
      this.opacity = opacity;
      this.visible = opacity > 0;
    });
  }
}

morphen.register('MoveFadeModelElementNode', MoveFadeModelElementNode);
export default MoveFadeModelElementNode;
