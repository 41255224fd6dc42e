// Shows nodes only while a property has one value: the picture and the panel of one scene out of several.
import type { ReadOnlyProperty } from '#pulvo/ReadOnlyProperty';
import type Node from '#vellar/nodes/Node';

/** A drag on a node that goes is broken off: another finger can change the scene in the middle of it. */
export default function showOnly<T>(property: ReadOnlyProperty<T>, value: NoInfer<T>, ...nodes: Node[]): void {
  property.link((current) => {
    for (const node of nodes) {
      if (current !== value) {
        node.interruptSubtreeInput();
      }
      node.visible = current === value;
    }
  });
}
