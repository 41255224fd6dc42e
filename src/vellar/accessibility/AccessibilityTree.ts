// Keeps the accessible instances of all displays in step with the scene, at once and not in the next frame. A change
// looks upwards for every way by which a display reaches the changed node, and then works downwards from each.
//
// A node's effective parent is the node whose accessible order lists it; without one, its parents are.
import arrayDifference from '#qorv-core/arrayDifference';
import AccessibleInstance from '#vellar/accessibility/AccessibleInstance';
import type { AccessibleOrder } from '#vellar/accessibility/accessibleOptions';
import keepFocus from '#vellar/accessibility/keepFocus';
import PartialAccessibleTrail from '#vellar/accessibility/PartialAccessibleTrail';
import type Display from '#vellar/display/Display';
import type Node from '#vellar/nodes/Node';
import Trail from '#vellar/util/Trail';
import vellar from '#vellar/vellar';

const AccessibilityTree = {
  /** After the child was linked. A child that an order has placed stays where it is. */
  addChild(parent: Node, child: Node): void {
    if (!child.accessibleParent) {
      keepFocus(() => addTree(parent, child));
    }
  },

  /** Before the child is unlinked. */
  removeChild(parent: Node, child: Node): void {
    if (!child.accessibleParent) {
      keepFocus(() => removeTree(parent, child));
    }
  },

  childrenOrderChange(node: Node): void {
    keepFocus(() => reorder(node));
  },

  /** The node holds the new order already. Nodes that both orders list keep their instances. */
  accessibleOrderChange(node: Node, oldOrder: AccessibleOrder | null, newOrder: AccessibleOrder | null): void {
    vellarLog?.AccessibilityTree?.(`${node} has the order ${AccessibilityTree.debugOrder(newOrder)}`);
    const entering: Node[] = [];
    const leaving = arrayDifference(nodesOf(oldOrder), nodesOf(newOrder), [], entering);

    keepFocus(() => {
      for (const entry of leaving) {
        takeOut(entry);
        entry.setAccessibleParent(null);
      }
      for (const entry of entering) {
        assert?.(!entry.accessibleParent, `${entry} is in an accessible order already: take it out of that one first`);
        takeOut(entry);
        entry.setAccessibleParent(node);
      }
      for (const entry of [...leaving, ...entering]) {
        putIn(entry);
      }
      reorder(node);
    });
  },

  /** Gives the node and its subtree new instances, and so new elements. */
  accessibleContentChange(node: Node): void {
    keepFocus(() => {
      takeOut(node);
      putIn(node);
      rootInstancesAt(node).forEach(rebuildInstanceTree);
    });
  },

  rebuildInstanceTree,
  addTree,
  removeTree,
  reorder,
  createTree,
  findAccessibleTrails,
  recursiveAccessibleTrailSearch,

  // Places to check a scene while it is debugged.
  auditAccessibleDisplays(_node: Node): void {},
  auditNodeForAccessibleCycles(_node: Node): void {},

  /** "[4,null,9]": the ids of the entries. */
  debugOrder(order: AccessibleOrder | null): string {
    return order ? `[${order.map((node) => node?.id ?? 'null')}]` : 'null';
  },
};

function rebuildInstanceTree(root: AccessibleInstance): void {
  keepFocus(() => {
    root.removeAllChildren();
    root.addConsecutiveInstances(createTree(new Trail(root.display.rootNode), root.display, root));
  });
}

function addTree(parent: Node, child: Node, ways = findAccessibleTrails(parent)): void {
  for (const { accessibleInstance: instance, fullTrail } of ways) {
    instance.addConsecutiveInstances(createTree(fullTrail.copy().addDescendant(child), instance.display, instance));
  }
}

function removeTree(parent: Node, child: Node, ways = findAccessibleTrails(parent)): void {
  for (const { accessibleInstance, fullTrail } of ways) {
    accessibleInstance.removeInstancesForTrail(fullTrail.copy().addDescendant(child));
  }
}

function reorder(node: Node, ways = findAccessibleTrails(node)): void {
  for (const { accessibleInstance } of ways) {
    accessibleInstance.sortChildren();
  }
}

/** Makes the instances that are missing at and below the trail's end. Returns those that `parent` has yet to take. */
function createTree(trail: Trail, display: Display, parent: AccessibleInstance): AccessibleInstance[] {
  const createBelow = (owner: AccessibleInstance) =>
    AccessibleInstance.collectBelow(trail, () => createTree(trail, display, owner));
  if (!trail.lastNode().accessibleContent) {
    return createBelow(parent);
  }
  const existing = parent.findChildWithTrail(trail);
  const instance = existing ?? AccessibleInstance.createFromPool(parent, display, trail.copy());
  instance.addConsecutiveInstances(createBelow(instance));
  return existing ? [] : [instance];
}

function findAccessibleTrails(node: Node): PartialAccessibleTrail[] {
  const ways: PartialAccessibleTrail[] = [];
  recursiveAccessibleTrailSearch(ways, new Trail(node));
  return ways;
}

function recursiveAccessibleTrailSearch(ways: PartialAccessibleTrail[], trail: Trail): void {
  const top = trail.rootNode();
  const hasContent = top.accessibleContent;
  for (const instance of hasContent ? top.accessibleInstances : rootInstancesAt(top)) {
    ways.push(new PartialAccessibleTrail(instance, trail.copy(), !hasContent));
  }
  for (const parent of hasContent ? [] : effectiveParentsOf(top)) {
    recursiveAccessibleTrailSearch(ways, trail.addAncestor(parent));
    trail.removeAncestor();
  }
}

function takeOut(node: Node): void {
  for (const parent of effectiveParentsOf(node)) {
    removeTree(parent, node);
  }
}

function putIn(node: Node): void {
  for (const parent of effectiveParentsOf(node)) {
    addTree(parent, node);
  }
}

function effectiveParentsOf(node: Node): readonly Node[] {
  return node.accessibleParent ? [node.accessibleParent] : node._parents;
}

function rootInstancesAt(node: Node): AccessibleInstance[] {
  return node._rootedDisplays.flatMap((display) => display._rootAccessibleInstance ?? []);
}

function nodesOf(order: AccessibleOrder | null): Node[] {
  return order?.filter((entry) => entry !== null) ?? [];
}

vellar.register('AccessibilityTree', AccessibilityTree);
export default AccessibilityTree;
