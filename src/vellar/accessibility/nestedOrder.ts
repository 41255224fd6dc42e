// A subtree's accessible content in reading order, worked out from the nodes alone. For inspection.
import type Node from '#vellar/nodes/Node';
import Trail from '#vellar/util/Trail';

export interface NestedOrderEntry {
  trail: Trail;
  children: NestedOrderEntry[];
}

/** Ordered nodes come first, and only where they are descendants of the node that lists them. */
export default function nestedOrder(root: Node): NestedOrderEntry[] {
  return entriesAt([root], [], false);
}

/** `listed` holds the entries of all orders along the path. */
function entriesAt(path: Node[], listed: readonly Node[], cameByOrder: boolean): NestedOrderEntry[] {
  const node = path[path.length - 1];
  if (listed.filter((other) => other === node).length > Number(cameByOrder)) {
    return [];
  }
  const ordered = node.accessibleOrder?.filter((entry) => entry !== null) ?? [];
  const visit = (steps: Node[], byOrder: boolean) => entriesAt([...path, ...steps], [...listed, ...ordered], byOrder);
  const children = [
    ...ordered.flatMap((entry) => node.getLeafTrailsTo(entry)).flatMap((trail) => visit(trail.nodes.slice(1), true)),
    ...node._children.flatMap((child) => visit([child], false)),
  ];
  return node.accessibleContent ? [{ trail: new Trail(path), children }] : children;
}
