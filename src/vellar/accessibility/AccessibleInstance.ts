// One place in a display's parallel document: a node with accessible content, reached along one accessible trail. Such
// a trail steps to effective children, so it follows accessible orders. The instance keeps its children's elements
// in order, and hides its own while a node between it and its parent cannot be shown. `AccessibilityTree` makes and
// removes instances.
import arrayRemove from '#qorv-core/arrayRemove';
import Poolable from '#qorv-core/Poolable';
import platform from '#qorv-core/platform';
import AccessibilityUtil from '#vellar/accessibility/AccessibilityUtil';
import AccessiblePeer from '#vellar/accessibility/AccessiblePeer';
import Associations from '#vellar/accessibility/Associations';
import Focus from '#vellar/accessibility/Focus';
import type Display from '#vellar/display/Display';
import type Node from '#vellar/nodes/Node';
import Trail from '#vellar/util/Trail';
import vellar from '#vellar/vellar';

export interface FakeAccessibleInstance {
  node: Node | null;
  children: FakeAccessibleInstance[];
}

let nextId = 1;

class AccessibleInstance {
  /** The instance keeps the trail. The root has no parent, and an empty trail. */
  declare static createFromPool: (
    parent: AccessibleInstance | null,
    display: Display,
    trail: Trail,
  ) => AccessibleInstance;
  declare freeToPool: () => void;

  readonly id = nextId++;
  parent: AccessibleInstance | null = null;
  display: Display = null!;
  trail: Trail = null!;

  /** Null for the root. */
  node: Node | null = null;

  /** In reading order. */
  children: AccessibleInstance[] = [];
  peer: AccessiblePeer = null!;

  /** The nodes of the trail below the parent's. */
  relativeNodes: Node[] = [];
  disposed = false;

  private readonly displaysListener = () => this.checkAccessibleDisplayVisibility();

  initializeAccessibleInstance(parent: AccessibleInstance | null, display: Display, trail: Trail): this {
    this.parent = parent;
    this.display = display;
    this.trail = trail;
    this.disposed = false;
    if (!parent) {
      const primarySibling = Object.assign(document.createElement('div'), { className: 'accessibility' });
      this.peer = AccessiblePeer.createFromPool(this, { primarySibling });
      return this;
    }

    this.node = trail.lastNode();
    this.peer = AccessiblePeer.createFromPool(this);
    this.node.addAccessibleInstance(this);
    this.peer.update();
    updateReferrers(this.node);

    this.relativeNodes = trail.nodes.slice(parent.trail.length);
    for (const node of this.relativeNodes) {
      node.onStatic('accessibleDisplays', this.displaysListener);
    }
    this.updateVisibility();
    vellarLog?.AccessibleInstance?.(`made ${this}`);
    return this;
  }

  get isRootInstance(): boolean {
    return this.parent === null;
  }

  // ---- Children

  /** Takes new children, which are in reading order among themselves. */
  addConsecutiveInstances(instances: readonly AccessibleInstance[]): void {
    const hadChildren = this.children.length > 0;
    for (const instance of instances) {
      this.children.push(instance);
      if (!hadChildren) {
        AccessibilityUtil.insertElements(this.peer.primarySibling, instance.peer.topLevelElements);
      }
    }
    if (hadChildren && instances.length > 0) {
      this.sortChildren();
    }
  }

  /** Disposes the children whose trails begin with this one. */
  removeInstancesForTrail(trail: Trail): void {
    for (const child of this.children.filter((child) => child.trail.isExtensionOf(trail, true))) {
      arrayRemove(this.children, child);
      child.dispose();
    }
  }

  removeSubtree(trail: Trail): void {
    this.removeInstancesForTrail(trail);
  }

  removeAllChildren(): void {
    while (this.children.length > 0) {
      this.children.pop()!.dispose();
    }
  }

  findChildWithTrail(trail: Trail): AccessibleInstance | null {
    return trail.lastNode().accessibleInstances.find((it) => it.parent === this && it.trail.equals(trail)) ?? null;
  }

  /** The children that lie at or below the end of a trail from the display's root, in reading order. */
  getChildOrdering(trail: Trail): AccessibleInstance[] {
    const last = trail.lastNode();
    if (last.accessibleContent && last !== this.node) {
      const child = this.findChildWithTrail(trail);
      return child ? [child] : [];
    }
    return AccessibleInstance.collectBelow(trail, () => this.getChildOrdering(trail));
  }

  /** Elements that stand in their place are not touched. */
  sortChildren(): void {
    this.children = this.getChildOrdering(new Trail(this.isRootInstance ? this.display.rootNode : this.trail));

    const container = this.peer.primarySibling;
    let next: Element | null = null;
    for (const element of this.children.flatMap((child) => child.peer.topLevelElements).reverse()) {
      if (element.parentNode !== container || element.nextSibling !== next) {
        container.insertBefore(element, next);
      }
      next = element;
    }
  }

  // ---- Visibility

  /** How many of the relative nodes the display may not show. */
  get invisibleCount(): number {
    return this.relativeNodes.filter((node) => !node._accessibleDisplaysInfo.accessibleDisplays.includes(this.display))
      .length;
  }

  checkAccessibleDisplayVisibility(): void {
    if ((this.invisibleCount === 0) !== this.peer.isVisible()) {
      this.updateVisibility();
    }
  }

  updateVisibility(): void {
    this.peer.setVisible(this.invisibleCount === 0);
    if (platform.edge && this.display._parallelDocument) {
      // That browser tells a screen reader of the change only when the whole document is laid out anew.
      const { style } = this.display.accessibleDOMElement;
      style.display = 'none';
      style.display = '';
    }
  }

  isGloballyVisible(): boolean {
    return this.peer.isVisible() && (this.parent?.isGloballyVisible() ?? true);
  }

  dispose(): void {
    vellarLog?.AccessibleInstance?.(`dropped ${this}`);
    const { node, parent, peer } = this;
    if (parent) {
      AccessibilityUtil.removeElements(parent.peer.primarySibling, peer.topLevelElements);
    }
    for (const relativeNode of this.relativeNodes.splice(0)) {
      relativeNode.offStatic('accessibleDisplays', this.displaysListener);
    }
    this.removeAllChildren();
    if (node) {
      node.removeAccessibleInstance(this);
      updateReferrers(node);
    }
    peer.dispose();

    this.parent = this.node = null;
    this.display = this.trail = this.peer = null!;
    this.disposed = true;
    this.freeToPool();
  }

  toString(): string {
    return `${this.id}#{${this.trail}}`;
  }

  /** A place to check the tree while it is debugged. */
  auditRoot(): void {}

  /**
   * Extends the trail by each effective child in turn, and joins what `collect` gives. Children without anything
   * accessible below them, which is most of a scene, are passed over.
   */
  static collectBelow<T>(trail: Trail, collect: () => T[]): T[] {
    return trail
      .lastNode()
      .getEffectiveChildren()
      .flatMap((child, position) => {
        if (child._rendererSummary.isNotAccessible()) {
          return [];
        }
        trail.addDescendant(child, position);
        const found = collect();
        trail.removeDescendant();
        return found;
      });
  }

  /** A trail of the scene graph to the same node as an accessible trail; that trail itself if it is one, or if none is. */
  static guessVisualTrail(trail: Trail, rootNode: Node): Trail {
    trail.reindex();
    const placed = trail.indices.lastIndexOf(-1) + 1;
    const above = placed > 0 && trail.nodes[placed].getUniqueTrailTo(rootNode);
    return above ? new Trail([...above.nodes, ...trail.nodes.slice(placed + 1)]) : trail;
  }

  /** The focus record for the element of an accessible trail. */
  static focusAt(display: Display, trail: Trail): Focus {
    return new Focus(display, AccessibleInstance.guessVisualTrail(trail.copy(), display.rootNode), trail);
  }

  /** For debugging: the tree that a display of this root would have. */
  static createFakeAccessibleTree(rootNode: Node): FakeAccessibleInstance {
    const instancesOf = (node: Node): FakeAccessibleInstance[] => {
      const children = node.getEffectiveChildren().flatMap(instancesOf);
      return node.accessibleContent ? [{ node, children }] : children;
    };
    return { node: null, children: instancesOf(rootNode) };
  }
}

function updateReferrers(node: Node): void {
  for (const kind of Associations.KINDS) {
    kind.updateReferrers(node);
  }
}

Poolable.mixInto(AccessibleInstance, {
  initialize: AccessibleInstance.prototype.initializeAccessibleInstance,
  useDefaultConstruction: true,
});

vellar.register('AccessibleInstance', AccessibleInstance);
export default AccessibleInstance;
