// A rich text is built anew at every change, so the nodes that it is made of come from pools. This gives them back.
import type Node from '#vellar/nodes/Node';

interface Piece extends Node {
  /** Forgets what it was used for, and goes back to its pool. */
  clean(): void;
}

/** Removes all children, and cleans those that are pooled. */
export function releaseChildren(parent: Node): void {
  const children = parent.getChildren();
  parent.removeAllChildren();
  for (const child of children.filter(isPiece)) {
    child.clean();
  }
}

function isPiece(node: Node): node is Piece {
  return 'clean' in node;
}
