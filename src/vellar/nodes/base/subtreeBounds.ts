// The bounds that no node keeps: each call walks the subtree.
import type Bounds2 from '#mox/Bounds2';
import type Matrix3 from '#mox/Matrix3';
import type Node from '#vellar/nodes/Node';

/** Widens `result` by the content of every node of the subtree under `matrix`, which maps the node's local frame. */
export function includeExactBounds(node: Node, matrix: Matrix3, result: Bounds2): Bounds2 {
  if (!node.getSelfBounds().isEmpty()) {
    result.includeBounds(node.getTransformedSelfBounds(matrix));
  }
  for (const child of node._children) {
    includeExactBounds(child, matrix.timesMatrix(child.getMatrix()), result);
  }
  return result;
}

/** Widens `result` by all that the subtree may paint, under `parentMatrix`, which maps the node's parent frame. */
export function includeSafeVisibleBounds(node: Node, parentMatrix: Matrix3, result: Bounds2): Bounds2 {
  if (!node._visible) {
    return result;
  }
  const matrix = parentMatrix.timesMatrix(node.getMatrix());
  if (!node.getSelfBounds().isEmpty()) {
    result.includeBounds(node.getTransformedSafeSelfBounds(matrix));
  }
  for (const child of node._children) {
    includeSafeVisibleBounds(child, matrix, result);
  }
  return result;
}

export function visibleLocalBounds(node: Node): Bounds2 {
  const result = node.getSelfBounds().copy();
  for (const child of node._children) {
    if (child._visible) {
      result.includeBounds(child.getVisibleBounds());
    }
  }
  return result;
}
