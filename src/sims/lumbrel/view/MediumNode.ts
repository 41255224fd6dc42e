// A medium in its color. Its gray edge is the boundary.
import type { ReadOnlyProperty } from '#pulvo/ReadOnlyProperty';
import type ModelViewTransform2 from '#qorvcommon/ModelViewTransform2';
import lumbrel from '#sims/lumbrel/lumbrel';
import type Medium from '#sims/lumbrel/model/Medium';
import Node from '#vellar/nodes/Node';
import Path from '#vellar/nodes/Path';

/**
 * Draws the medium's shape, mapped into the view, as a path that takes no pointer input. The shape
 * is read once, at construction; afterwards only the fill follows the property, so a later medium
 * must have the same shape.
 */
class MediumNode extends Node {
  constructor(modelViewTransform: ModelViewTransform2, mediumProperty: ReadOnlyProperty<Medium>) {
    const path = new Path(modelViewTransform.modelToViewShape(mediumProperty.value.shape), { stroke: 'gray' });
    super({ children: [path], pickable: false });
    mediumProperty.link(({ color }) => path.setFill(color));
  }
}

lumbrel.register('MediumNode', MediumNode);
export default MediumNode;
