// A node that follows the position and the opacity of an element. One that fades out takes no more input: a drag on it
// would go on unseen.

import type ModelViewTransform2 from '#qorvcommon/ModelViewTransform2';
import morphen from '#sims/morphen/morphen';
import type PositionableFadableModelElement from '#sims/morphen/systems/model/PositionableFadableModelElement';
import Node from '#vellar/nodes/Node';

class MoveFadeModelElementNode extends Node {
  constructor({ positionProperty, opacityProperty }: PositionableFadableModelElement, transform: ModelViewTransform2) {
    super();
    positionProperty.link((position) => this.setTranslation(transform.modelToViewPosition(position)));
    opacityProperty.link((opacity, before) => {
      const isLeaving = opacity < (before ?? 0);
      this.mutate({
        opacity,
        visible: opacity > 0,
        pickable: isLeaving ? false : null,
        accessibleVisible: !isLeaving,
      });
      if (isLeaving) {
        this.interruptSubtreeInput();
      }
    });
  }
}

morphen.register('MoveFadeModelElementNode', MoveFadeModelElementNode);
export default MoveFadeModelElementNode;
