// The trails that lead to or from a node, and the nodes that are linked with it.
import type Node from '#vellar/nodes/Node';
import Trail, { type NodePredicate } from '#vellar/util/Trail';

/**
 * The node itself may be a start: a predicate that accepts everything also yields the trail of the
 * node alone.
 */
export function trailsFromAncestors(node: Node, isStart: NodePredicate): Trail[] {
  const trails: Trail[] = [];
  Trail.appendAncestorTrailsWithPredicate(trails, new Trail(node), isStart);
  return trails;
}

export function trailsToDescendants(node: Node, isEnd: NodePredicate): Trail[] {
  const trails: Trail[] = [];
  Trail.appendDescendantTrailsWithPredicate(trails, new Trail(node), isEnd);
  return trails;
}

/**
 * Follows one parent at each step, without looking for other paths. It ends at a root because
 * adding children refuses circles.
 */
export function trailAlongFirstParents(node: Node): Trail {
  const trail = new Trail(node);
  for (let ancestor = node.getParent(); ancestor !== null; ancestor = ancestor.getParent()) {
    trail.addAncestor(ancestor);
  }
  return trail;
}

/**
 * Going both up and down also reaches siblings and other roots.
 */
export function connectedNodes(node: Node): Node[] {
  return reachableNodes(node, (visited) => [...visited._children, ...visited._parents]);
}

export function subtreeNodes(node: Node): Node[] {
  return reachableNodes(node, (visited) => visited._children);
}

/**
 * Starts from all connected nodes, not just the subtree: a parent left out would never be counted
 * down, and its child would be missing from the result.
 */
export function topologicallySortedNodes(node: Node): Node[] {
  const nodes = connectedNodes(node);
  const parentsToCome = new Map(nodes.map((each) => [each, each._parents.length]));
  const ready = nodes.filter((each) => !each.hasParent());
  const sorted: Node[] = [];
  for (let next = ready.pop(); next; next = ready.pop()) {
    sorted.push(next);
    for (const child of next._children) {
      // S under both A and B starts at 2, drops to 1 after B, and is ready only after A.
      const count = parentsToCome.get(child)! - 1;
      parentsToCome.set(child, count);
      if (count === 0) {
        ready.push(child);
      }
    }
  }
  return sorted;
}

/** Depth first, the last neighbor first, each node once. */
function reachableNodes(start: Node, neighborsOf: (node: Node) => readonly Node[]): Node[] {
  const found = new Set<Node>();
  const stack = [start];
  for (let node = stack.pop(); node; node = stack.pop()) {
    // A shared node can be on the stack several times; only its first visit counts, and the set
    // keeps that order.
    if (!found.has(node)) {
      found.add(node);
      for (const neighbor of neighborsOf(node)) {
        stack.push(neighbor);
      }
    }
  }
  return [...found];
}
