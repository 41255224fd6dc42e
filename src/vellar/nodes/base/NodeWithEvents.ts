// The named events of a node. Most nodes never have a listener, so their lists are made with the first one.
import Events from '#pulvo/Events';
import Accessibility from '#vellar/accessibility/Accessibility';
import type Instance from '#vellar/display/Instance';
import type { Hints } from '#vellar/nodes/base/NodeWithRendering';
import type Node from '#vellar/nodes/Node';
import vellar from '#vellar/vellar';

/** The events of all kinds of nodes, with their arguments. Each comes after its change. */
export interface NodeEvents {
  childInserted: [child: Node, index: number];
  childRemoved: [child: Node, index: number];
  childrenReordered: [first: number, last: number];
  /** Once for each operation, after the three above. */
  childrenChanged: [];

  // These come when the bounds are next read. The last three are watched: the display reads them in every frame.
  selfBounds: [];
  childBounds: [];
  localBounds: [];
  bounds: [];
  localBoundsOverride: [isOverridden: boolean];

  transform: [];
  visibility: [];
  opacity: [];
  pickability: [];
  inputEnabled: [];
  clip: [];

  hint: [name: keyof Hints];
  rendererBitmask: [];
  rendererSummary: [];
  addedInstance: [instance: Instance];
  removedInstance: [instance: Instance];

  accessibleContent: [];
  accessibleOrder: [];
  accessibleDisplays: [];
  focusHighlightChanged: [];

  // Of painted kinds.
  selfBoundsValid: [];
  boundsMethod: [];
  text: [oldText: string, newText: string];
  mipmap: [];
}

export type NodeListener<Name extends keyof NodeEvents> = (...values: NodeEvents[Name]) => void;

abstract class NodeWithEvents extends Accessibility {
  private _events: Events<NodeEvents> | null = null;

  on<Name extends keyof NodeEvents>(name: Name, listener: NodeListener<Name>): void {
    this.ownEvents().on(name, listener);
    this.countListener(name, 1);
  }

  /** Static listeners are called after the others. */
  onStatic<Name extends keyof NodeEvents>(name: Name, listener: NodeListener<Name>): void {
    this.ownEvents().onStatic(name, listener);
    this.countListener(name, 1);
  }

  /** The index that the listener had, or -1. */
  off<Name extends keyof NodeEvents>(name: Name, listener: NodeListener<Name>): number {
    const index = this._events?.off(name, listener) ?? -1;
    this.countListener(name, index < 0 ? 0 : -1);
    return index;
  }

  offStatic<Name extends keyof NodeEvents>(name: Name, listener: NodeListener<Name>): number {
    const index = this._events?.offStatic(name, listener) ?? -1;
    this.countListener(name, index < 0 ? 0 : -1);
    return index;
  }

  hasListener<Name extends keyof NodeEvents>(name: Name, listener: NodeListener<Name>): boolean {
    return this._events?.hasListener(name, listener) ?? false;
  }

  hasStaticListener<Name extends keyof NodeEvents>(name: Name, listener: NodeListener<Name>): boolean {
    return this._events?.hasStaticListener(name, listener) ?? false;
  }

  removeAllEventListeners(): void {
    this._events?.removeAllEventListeners();
  }

  trigger<Name extends keyof NodeEvents>(name: Name, ...values: NodeEvents[Name]): void {
    this._events?.trigger(name, ...values);
  }

  declare trigger0: NodeWithEvents['trigger'];
  declare trigger1: NodeWithEvents['trigger'];
  declare trigger2: NodeWithEvents['trigger'];

  /** `change` listeners came, or went if it is negative. Not called by `removeAllEventListeners`. */
  protected abstract countListener(name: keyof NodeEvents, change: number): void;

  private ownEvents(): Events<NodeEvents> {
    this._events ??= new Events();
    return this._events;
  }
}

const { trigger } = NodeWithEvents.prototype;
Object.assign(NodeWithEvents.prototype, { trigger0: trigger, trigger1: trigger, trigger2: trigger });

vellar.register('NodeWithEvents', NodeWithEvents);
export default NodeWithEvents;
