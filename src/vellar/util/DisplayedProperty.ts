// True while a node is shown in a display, along any of its trails. It changes when the display updates, not at the
// moment the scene does.
import BooleanProperty from '#pulvo/BooleanProperty';
import type { PropertyOptions } from '#pulvo/Property';
import type Display from '#vellar/display/Display';
import type Instance from '#vellar/display/Instance';
import type Node from '#vellar/nodes/Node';
import vellar from '#vellar/vellar';

/**
 * Tracks whether a node is displayed by listening to the visibility of its instances on top of the
 * node's own instance events. Instances present at construction are hooked up at once, later ones
 * as they are announced. Each signal asks the node again, so no count is kept here that could
 * drift.
 */
class DisplayedProperty extends BooleanProperty {
  readonly node: Node;
  readonly display: Display;

  constructor(node: Node, display: Display, options?: PropertyOptions<boolean>) {
    super(false, options);
    this.node = node;
    this.display = display;
    // The handlers are arrow fields, already set once super returns, and one identity serves both
    // adding and removing.
    node.onStatic('addedInstance', this.addedInstance);
    node.onStatic('removedInstance', this.removedInstance);
    node._instances.forEach(this.addedInstance);
  }

  readonly updateValue = (): void => {
    this.value = this.node.wasDisplayed(this.display);
  };

  override dispose(): void {
    // Each call also recomputes the value, so this comes before the base class is disposed.
    this.node._instances.forEach(this.removedInstance);
    this.node.offStatic('addedInstance', this.addedInstance);
    this.node.offStatic('removedInstance', this.removedInstance);
    super.dispose();
  }

  private readonly addedInstance = (instance: Instance): void => {
    instance.onStatic('visibility', this.updateValue);
    this.updateValue();
  };

  private readonly removedInstance = (instance: Instance): void => {
    instance.offStatic('visibility', this.updateValue);
    this.updateValue();
  };
}

vellar.register('DisplayedProperty', DisplayedProperty);
export default DisplayedProperty;
