// Holds the one node that belongs to a property's present value: the chosen graph, or the panel of the chosen scene.
//
//   new SwitchedNode(graphProperty, (graph) => (graph === 'bars' ? createBars(model) : createPlot(model)))
//
// That node is made when its value comes and disposed when it goes, so those that are not chosen cost nothing, at the
// start or in a frame. For nodes that have state of their own, or no `dispose` that lets go of the model, take `showOnly`.
import type { ReadOnlyProperty } from '#pulvo/ReadOnlyProperty';
import Node from '#vellar/nodes/Node';

class SwitchedNode<T> extends Node {
  constructor(property: ReadOnlyProperty<T>, create: (value: T) => Node) {
    super();
    this.cleanup.add(() => this.dropContent());
    this.cleanup.link(property, (value) => {
      this.dropContent();
      this.addChild(create(value));
    });
  }

  private dropContent(): void {
    const [content] = this.children;
    if (content) {
      content.interruptSubtreeInput();
      this.removeChild(content);
      content.dispose();
    }
  }
}

export default SwitchedNode;
