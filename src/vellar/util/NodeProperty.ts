// One attribute of a node as a property: it follows the node's event, and setting it sets the attribute.
import Property, { type PropertyOptions } from '#pulvo/Property';
import type Node from '#vellar/nodes/Node';
import type { NodeEvents } from '#vellar/nodes/Node';
import vellar from '#vellar/vellar';

class NodeProperty<N extends Node, Attribute extends keyof N> extends Property<N[Attribute]> {
  /** Null after `dispose`. */
  node: N | null;

  /** The event with which the node announces a change of the attribute. */
  readonly trigger: keyof NodeEvents;
  readonly attribute: Attribute;

  private readonly changeListener: () => void;

  constructor(node: N, trigger: keyof NodeEvents, attribute: Attribute, options?: PropertyOptions<N[Attribute]>) {
    super(node[attribute], options);
    this.node = node;
    this.trigger = trigger;
    this.attribute = attribute;
    this.changeListener = () => this.set(node[attribute]);
    node.onStatic(trigger, this.changeListener);
  }

  override dispose(): void {
    this.node?.offStatic(this.trigger, this.changeListener);
    super.dispose();
    this.node = null;
  }

  protected override setValueAndNotifyListeners(value: N[Attribute]): void {
    if (this.node) {
      this.node[this.attribute] = value;
    }
    // The node's event has usually brought the value back by now, and the listeners have heard of it.
    const current = this.node ? this.node[this.attribute] : value;
    if (!this.equalsValue(current)) {
      super.setValueAndNotifyListeners(current);
    }
  }
}

vellar.register('NodeProperty', NodeProperty);
export default NodeProperty;
