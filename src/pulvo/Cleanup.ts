// What an object has to undo when it is disposed. Each entry is noted by the call that makes it necessary, so the two
// cannot drift apart. Every node has one, and empties it in its `dispose`:
//
//   this.cleanup.link(valueProperty, () => this.placeThumb());
import type Emitter from '#pulvo/Emitter';
import pulvo from '#pulvo/pulvo';
import type { PropertyListener, ReadOnlyProperty } from '#pulvo/ReadOnlyProperty';
import type Node from '#vellar/nodes/Node';
import type { NodeEvents, NodeListener } from '#vellar/nodes/Node';

class Cleanup {
  private readonly actions: (() => void)[] = [];

  add(action: () => void): void {
    this.actions.push(action);
  }

  /** Returns what it is given, so that it can wrap a `new`. */
  own<T extends { dispose(): void }>(disposable: T): T {
    this.add(() => disposable.dispose());
    return disposable;
  }

  link<T>(property: ReadOnlyProperty<T>, listener: PropertyListener<T>): void {
    this.add(() => property.unlink(listener));
    property.link(listener);
  }

  lazyLink<T>(property: ReadOnlyProperty<T>, listener: PropertyListener<T>): void {
    this.add(() => property.unlink(listener));
    property.lazyLink(listener);
  }

  listen<A extends unknown[]>(emitter: Emitter<A>, listener: NoInfer<(...values: A) => void>): void {
    this.add(() => emitter.removeListener(listener));
    emitter.addListener(listener);
  }

  /** Listens to an event of a node. */
  on<Name extends keyof NodeEvents>(node: Node, name: Name, listener: NodeListener<Name>): void {
    this.add(() => node.off(name, listener));
    node.on(name, listener);
  }

  /** Undoes the latest entry first, as it may depend on earlier ones. The list is then empty, and can be used again. */
  dispose(): void {
    while (this.actions.length > 0) {
      this.actions.pop()!();
    }
  }
}

pulvo.register('Cleanup', Cleanup);
export default Cleanup;
