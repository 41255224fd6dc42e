// The belt from the bicycle to the generator.

import type ModelViewTransform2 from '#qorvcommon/ModelViewTransform2';
import morphen from '#sims/morphen/morphen';
import type Belt from '#sims/morphen/systems/model/Belt';
import Path, { type PathOptions } from '#vellar/nodes/Path';

class BeltNode extends Path {
  constructor(belt: Belt, transform: ModelViewTransform2, options?: PathOptions) {
    // The shape is taken once, so the belt is not redrawn if its pulleys change. The options are
    // spread last and win over these defaults: the screen's line width of 5 replaces the 4.
    super(transform.modelToViewShape(belt.beltShape), { stroke: 'black', lineWidth: 4, ...options });
    belt.isVisibleProperty.link((isVisible) => this.setVisible(isVisible));
  }
}

morphen.register('BeltNode', BeltNode);
export default BeltNode;
