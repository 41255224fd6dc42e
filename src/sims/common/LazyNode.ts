// Shows its content only while a property has one value, like `showOnly`, and makes it when that value first comes:
//
//   new LazyNode(model.hasSecondProperty, true, () => new PendulumNode(model.second))
//
// What is hidden at first then costs nothing at the start. Until it is made it has no bounds, so it places itself.
// Unlike that of a `SwitchedNode`, the content is kept from then on; so this is for what lives as long as its screen.
import type { ReadOnlyProperty } from '#pulvo/ReadOnlyProperty';
import showOnly from '#sims/common/showOnly';
import Node from '#vellar/nodes/Node';

class LazyNode<T> extends Node {
  constructor(property: ReadOnlyProperty<T>, value: NoInfer<T>, create: () => Node) {
    super();
    showOnly(property, value, this);
    property.link((current) => {
      if (current === value && !this.hasChildren()) {
        this.addChild(create());
      }
    });
  }
}

export default LazyNode;
